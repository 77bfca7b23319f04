using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.LiveOps;

/// <summary>The rules of the event: on which weekdays it comes, and what there is to break on each.</summary>
public sealed class PinataData : FirebaseJsonData
{
    public bool IsFeatureEnabled;

    public List<PinataInfo> PinataInfos = [];

    /// <summary>How many sweets a won level brings; 0 counts as 1.</summary>
    public int PinataMultiplier;
}

/// <summary>A day of the event.</summary>
public sealed class PinataInfo
{
    /// <summary>Sunday is 0.</summary>
    public DayOfWeek StartingDayOfWeek;

    public List<PinataCheckPoint> PinataCheckPoints = [];
}

/// <summary>A piñata that waits to be filled and broken.</summary>
public sealed class PinataCheckPoint
{
    /// <summary>How many sweets fill it, counted from the one before.</summary>
    public int LevelsRequired;

    public LiveOpsReward Rewards = new();
}
