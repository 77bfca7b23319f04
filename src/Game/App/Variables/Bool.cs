/*
 * Adds to a bool Variable a reset that goes through SetValue.
 */
namespace TessaSort;

public class Bool(bool defaultValue = false, bool resetToDefaultOnPlay = true) : Variable<bool>(defaultValue, resetToDefaultOnPlay, false)
{
    public void ResetToDefaultValue() => SetValue(DefaultValue);
}
