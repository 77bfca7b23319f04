using TessaSort.App;

namespace TessaSort.Economy;

/// <summary>Whether a player who has left with few lives is told that he gets them for nothing.</summary>
public sealed class RefillLivesNotificationData : FirebaseJsonData
{
    public bool IsFeatureEnabled;

    /// <summary>So many seconds after he has left,</summary>
    public int TimeDuration;

    /// <summary>if he had fewer lives than this,</summary>
    public int TriggerLivesLeftLessThan;

    /// <summary>and so often on a day; -1 for any number.</summary>
    public int PerDayFrequency;
}
