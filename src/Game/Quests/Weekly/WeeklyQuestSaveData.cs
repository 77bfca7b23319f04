using TessaSort.App;

namespace TessaSort.Quests;

/// <summary>The player's week: its missions, its chests, and what he has of both.</summary>
public sealed class WeeklyQuestSaveData : EventRun
{
    /// <summary>Its place in the catalog, which goes on where that begins anew. -1 before the first.</summary>
    public int Week = -1;

    public List<WeeklyQuestMissionSaveData> WeekUserData = [];

    /// <summary>The chests with which it began.</summary>
    public QuestRemoteRewardData Rewards = new();

    /// <summary>How long the player had played by then, in seconds.</summary>
    public int QuestStartTimeInApp;

    /// <summary>The last second of the week, by the game's clock.</summary>
    public int ExpiryTime;

    /// <summary>The first second of the last day that counts as played in a row.</summary>
    public int LastLoginDate;

    /// <summary>Levels won in a row, when one was lost with which the player may still go on.</summary>
    public int StreakBeforeFail;

    /// <summary>The player has never seen his missions.</summary>
    public bool IsFirstRun = true;

    /// <summary>He has not seen those of this week.</summary>
    public bool IsNewQuest = true;

    public int TotalStars => WeekUserData.Sum(static mission => mission.StarsCount);

    /// <summary>The stars that he has taken.</summary>
    public int StarsCollected =>
        WeekUserData
            .Where(static mission => mission.CurrentState == WeeklyQuestMissionState.Completed)
            .Sum(static mission => mission.StarsCount);

    /// <summary>The stars of all finished missions, in percent.</summary>
    public int StarsProgress =>
        TotalStars == 0
            ? 0
            : 100 * WeekUserData.Where(static mission => !mission.IsInProgress).Sum(static mission => mission.StarsCount) / TotalStars;

    /// <summary>How many missions wait for his tap.</summary>
    public int ClaimsCount => WeekUserData.Count(static mission => mission.CurrentState == WeeklyQuestMissionState.Claim);

    /// <summary>There is nothing left to do.</summary>
    public bool IsWeekComplete => WeekUserData.TrueForAll(static mission => !mission.IsInProgress);

    /// <summary>The player has taken all stars.</summary>
    public bool IsAllCollected => WeekUserData.Count > 0 && StarsCollected == TotalStars;

    /// <summary>The player has done something, or taken stars. Either makes this record the one that is further.</summary>
    public void Advance() =>
        Progress = Math.Max(Progress, WeekUserData.Sum(static mission => mission.PercentDone * mission.StarsCount) + StarsCollected);

    public WeeklyQuestMissionSaveData? Find(WeeklyQuestMissionType type) => WeekUserData.Find(mission => mission.MissionType == type);

    /// <summary>With how many stars a chest opens.</summary>
    public int StarsFor(WeeklyQuestReward chest) => chest.RewardAtStarsCount * TotalStars / 100;

    public bool IsCollected(WeeklyQuestReward chest) => Paid.Contains(NameOf(chest));

    /// <summary>The player has the stars for it, and has yet to get what is in it.</summary>
    public bool IsPending(WeeklyQuestReward chest) => TotalStars > 0 && StarsCollected >= StarsFor(chest) && !IsCollected(chest);

    /// <summary>The player has the stars of all finished missions, whether he has tapped them or not.</summary>
    public void TakeStars() =>
        WeekUserData
            .FindAll(static mission => !mission.IsInProgress)
            .ForEach(static mission => mission.CurrentState = WeeklyQuestMissionState.Completed);

    public static string NameOf(WeeklyQuestReward chest) => $"{chest.RewardAtStarsCount}";
}
