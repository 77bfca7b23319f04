namespace TessaSort.App;

/// <summary>A clock has shown one time, and then another.</summary>
public sealed class TimekeeperJump
{
    public int From;
    public int To;

    /// <summary>What there was before, by its key.</summary>
    public Dictionary<string, string> Values = [];

    /// <summary>What there was right after it, for a clock that went back.</summary>
    public Dictionary<string, string> Then = [];
}
