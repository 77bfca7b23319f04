namespace TessaSort.App;

/// <summary>Something kept that hangs on the time.</summary>
abstract class TimedValue
{
    public abstract string Text { get; set; }

    /// <summary>The clock was ahead.</summary>
    /// <param name="kept">What there was before that.</param>
    /// <param name="seen">What the clock last showed while it was ahead, in seconds since 1970.</param>
    /// <returns>What there is now.</returns>
    public abstract string GoBack(string kept, int seen, int now);

    /// <summary>The clock was behind.</summary>
    /// <param name="left">What there was before that.</param>
    /// <param name="then">What there was right after it.</param>
    /// <param name="seen">What the clock last showed while it was behind.</param>
    /// <returns>What there is now.</returns>
    public abstract string Return(string left, string then, int seen, int now);
}
