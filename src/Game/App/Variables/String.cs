namespace TessaSort;

public class String(string defaultValue = "", bool resetToDefaultOnPlay = true) : Variable<string>(defaultValue, resetToDefaultOnPlay, "")
{
    public void ApplyChange(string more) => SetValue(Value + more);

    /// <summary>Only in memory: a persisted text is written the next time it is set.</summary>
    public void ResetToDefault() => Value = DefaultValue;
}
