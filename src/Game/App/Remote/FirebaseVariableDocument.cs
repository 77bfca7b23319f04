using TessaSort.Engine.Storage;

namespace TessaSort.App;

/// <summary>A text that must be readable as its record, so that the last good one also outlives a restart.</summary>
public sealed class FirebaseVariableDocument<T>(DBString value) : FirebaseVariable(value.Key)
{
    public override string GetFallbackValue() => value;

    public override void SetValue(string text)
    {
        if (text == value)
            return;
        if (!string.IsNullOrWhiteSpace(text))
            Json.Read<T>(text);
        value.SetValue(text);
    }
}
