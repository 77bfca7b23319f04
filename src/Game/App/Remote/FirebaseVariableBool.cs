/*
 * Stores a remote true or false; other text throws before the variable changes.
 */
namespace TessaSort.App;

public sealed class FirebaseVariableBool(string key, Bool value) : FirebaseVariable(key)
{
    public override string GetFallbackValue() => $"{value}";

    public override void SetValue(string text) => value.SetValue(bool.Parse(text));
}
