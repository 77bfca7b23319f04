/*
 * Takes remote text unchecked; the fallback is the default while the variable is empty.
 */
namespace TessaSort.App;

public sealed class FirebaseVariableString(string key, String value, string defaultValue) : FirebaseVariable(key)
{
    public override string GetFallbackValue() => string.IsNullOrEmpty(value) ? defaultValue : value;

    public override void SetValue(string text) => value.SetValue(text);
}
