namespace TessaSort.LiveOps;

/// <summary>The places for which a contest pays.</summary>
public enum LiveOpsPositionType
{
    First = 0,
    Second = 1,
    Third = 2,
}
