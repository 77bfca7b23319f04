using TessaSort.App;

namespace TessaSort.LiveOps;

/// <summary>The rules of an event that runs on some days of each week. Its own document adds more of them.</summary>
public abstract class GameEventRemoteData : FirebaseJsonData
{
    /// <summary>Without it the event never comes, whatever <see cref="FirebaseJsonData.IsEnabled"/> says.</summary>
    public bool FeatureEnabled;

    /// <summary>A film brings the next multiplier.</summary>
    public bool IsRvMultiplierEnabled;

    /// <summary>A finished stage brings the next multiplier, too.</summary>
    public bool IsMultiplierOnStageCompletionEnabled;

    /// <summary>A film after a won level brings what it has brought once more.</summary>
    public bool IsLevelCompleteMultiplierEnabled;

    /// <summary>Friday to Monday goes over the weekend. Without days it never comes.</summary>
    public int StartDay = -1;

    /// <inheritdoc cref="StartDay"/>
    public int EndDay = -1;

    /// <summary>What a won level counts, from step to step.</summary>
    public List<int> Multipliers = [1];
}
