namespace TessaSort.Board;

/// <summary>Why a level was lost. The names are reported as they stand.</summary>
public enum FailReason
{
    none = 0,
    out_of_space = 1,
    out_of_time = 2,
}
