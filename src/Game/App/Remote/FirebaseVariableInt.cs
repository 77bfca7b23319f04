namespace TessaSort.App;

/// <summary>Of a larger number, the low 32 bits count.</summary>
public sealed class FirebaseVariableInt(string key, Int value) : FirebaseVariable(key)
{
    public override string GetFallbackValue() => $"{value}";

    public override void SetValue(string text) => value.SetValue(unchecked((int)long.Parse(text)));
}
