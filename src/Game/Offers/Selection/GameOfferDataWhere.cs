namespace TessaSort.Offers;

/// <summary>When an offer may open by itself.</summary>
public sealed class GameOfferDataWhere
{
    /// <summary>At these levels, up to the last of them.</summary>
    public int[] AbsoluteLevelComplete = [];

    /// <summary>And later after so many levels; the last number counts from then on.</summary>
    public int[] RelativeLevelCompleteFrequency = [];

    /// <summary>How often at all; below 0 as often as it likes.</summary>
    public int LifeTimeShowCount;
    public int MinDailySessionCount;

    /// <summary>In seconds.</summary>
    public int CooldownTime;
}
