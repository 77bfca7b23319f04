namespace TessaSort.Analytics;

/// <summary>Why there is no advertisement. Reports have the number.</summary>
public enum AdErrorType
{
    Undefined,
    Unknown,
    Offline,

    /// <summary>Nobody had one.</summary>
    NoFill,
    InternalError,
    InvalidRequest,
    UnableToPrecache,
}
