using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.LiveOps;

/// <summary>
/// A day of the event as the player has it. It keeps the rules with which it began, its progress are all sweets of the day, and it owes the
/// piñatas that he has filled and not broken, by their number in the row.
/// </summary>
public sealed class PinataRecord : OwingRun<LiveOpsReward>
{
    public PinataMacroState StateIndex;

    /// <summary>Its last second, by the game's clock.</summary>
    public int EventEndTimeEpoch;

    public GameEventTheme PinataActiveThemeType;

    public List<PinataCheckPoint> PinataCheckPoints = [];

    /// <summary>What a won level brings after another.</summary>
    public int PinataMultiplier = 1;

    /// <summary>How many piñatas he has filled.</summary>
    public int CheckPointIndex;

    /// <summary>What the next won level brings.</summary>
    public int MultiplierValue = 1;

    /// <summary>What it would have brought before he lost a level with which he may still go on; 0 when there is none.</summary>
    public int PreviousMultiplierValue;

    /// <summary>What the bar has shown him.</summary>
    public int LastSeenTotalLevelCount;

    /// <summary>How many filled piñatas the bar has celebrated.</summary>
    public int LastSeenCheckpointIndex;

    public bool IsPinataFirstTimeOpening = true;

    /// <summary>How many sweets are in the piñata that he fills now. The last one stays full.</summary>
    public int CheckPointLevelCount
    {
        get
        {
            int index = Math.Min(CheckPointIndex, PinataCheckPoints.Count - 1);
            return index < 0 ? 0 : Math.Min(Progress - GetCombinedLevelCount(index), PinataCheckPoints[index].LevelsRequired);
        }
    }

    /// <summary>The number of the piñata that he can break next.</summary>
    public int? FirstPending => Owed.Count > 0 ? Owed.Keys.Min(int.Parse) : null;

    public bool HasFilledAll => CheckPointIndex >= PinataCheckPoints.Count;

    /// <summary>He has filled and broken all of them.</summary>
    public bool HasCollectedAllRewards => HasFilledAll && Owed.Count == 0;

    /// <summary>How many sweets fill the first ones together.</summary>
    public int GetCombinedLevelCount(int count) => PinataCheckPoints.Take(count).Sum(static one => one.LevelsRequired);
}
