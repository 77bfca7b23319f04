/*
 * A float that also moves by an amount, through SetValue.
 */
namespace TessaSort;

public class Float(float defaultValue = 0, bool resetToDefaultOnPlay = true) : Variable<float>(defaultValue, resetToDefaultOnPlay, 0)
{
    public void ApplyChange(float amount) => SetValue(Value + amount);
}
