using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.App;

/// <summary>A text that must be readable as its record, so that the last good one also outlives a restart.</summary>
public sealed class FirebaseVariableDocument<T> : FirebaseVariable
{
    readonly DBString _value;

    public FirebaseVariableDocument(DBString value)
        : base(value.Key)
    {
        _value = value;
        // There are dozens, and all of them are read while the player waits for his first level.
        Json.Prepare<T>(Assets.PathOf(Path.Combine("remote", $"{value.Key}.json")));
    }

    public override string GetFallbackValue() => _value;

    public override void SetValue(string text)
    {
        if (text == _value)
            return;
        if (!string.IsNullOrWhiteSpace(text))
            Json.Read<T>(text);
        _value.SetValue(text);
    }
}
