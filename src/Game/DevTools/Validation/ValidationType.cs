namespace TessaSort.DevTools;

/// <summary>What the faults of a level mean.</summary>
public enum ValidationType
{
    Error = 0,
    Warning = 1,
}
