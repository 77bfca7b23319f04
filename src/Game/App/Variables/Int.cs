/*
 * A whole number that moves by an amount, or goes back to DefaultValue, in both cases through
 * SetValue.
 */
namespace TessaSort;

public class Int(int defaultValue = 0, bool resetToDefaultOnPlay = true) : Variable<int>(defaultValue, resetToDefaultOnPlay, 0)
{
    public void ApplyChange(int amount) => SetValue(Value + amount);

    public virtual void SetDefaultValue(int value) => DefaultValue = value;

    public void ResetToDefaultValue() => SetValue(DefaultValue);
}
