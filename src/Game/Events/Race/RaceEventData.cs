using TessaSort.App;

namespace TessaSort.Events;

/// <summary>The races of the week, and for whom they are.</summary>
public sealed class RaceEventData : FirebaseJsonData
{
    public bool IsFeatureEnabled = true;

    /// <summary>After so many lost races in a row the player no longer drives against his own last victory.</summary>
    public int CountToResetGhost = 2;

    /// <summary>By how many per cent that victory is driven faster, by the races lost since.</summary>
    public List<int> PercentageChanges = [];

    /// <summary>One for each day that has a race; of two for the same day the first counts.</summary>
    public List<RaceEventInfo> RaceEventInfos = [];

    /// <summary>Films to be watched before joining.</summary>
    public int ToJoinRvCount;

    /// <summary>The invitation waits for so many won levels since the player has come.</summary>
    public int LevelsPerSessionForAutoPopup;

    /// <summary>How many levels of a race can count double; each of them for a film.</summary>
    public int NitrosAvailable;
}
