namespace TessaSort.Analytics;

/// <summary>How bad it is. Reports have the number.</summary>
public enum ErrorEventType
{
    Undefined,
    Debug,
    Info,
    Warning,
    Error,
    Critical,
}
