namespace TessaSort.Offers;

/// <summary>When an offer may open by itself.</summary>
public sealed class GameOfferDataWhere
{
    /// <summary>At these levels, up to the last of them.</summary>
    public int[] AbsoluteLevelComplete = [];

    /// <summary>After the last of those levels it comes again after so many more; the last number counts from then on.</summary>
    public int[] RelativeLevelCompleteFrequency = [];

    /// <summary>How often it opens by itself in all; below 0 as often as it likes.</summary>
    public int LifeTimeShowCount;
    public int MinDailySessionCount;

    /// <summary>In seconds.</summary>
    public int CooldownTime;
}
