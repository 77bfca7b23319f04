using TessaSort.App;

namespace TessaSort.Economy;

/// <summary>Whether a player who has left with few lives is told that he gets them for nothing.</summary>
public sealed class RefillLivesNotificationData : FirebaseJsonData
{
    public bool IsFeatureEnabled;

    /// <summary>How many seconds after he has left he is told.</summary>
    public int TimeDuration;

    /// <summary>Only who leaves with fewer lives than this is told.</summary>
    public int TriggerLivesLeftLessThan;

    /// <summary>How often on a day he is told; -1 for any number.</summary>
    public int PerDayFrequency;
}
