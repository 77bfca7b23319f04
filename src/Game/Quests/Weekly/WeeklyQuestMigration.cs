using TessaSort.Economy;

namespace TessaSort.Quests;

/// <summary>Takes over, once, the week that an older version of the game kept, also when the cloud brings it back.</summary>
static class WeeklyQuestMigration
{
    const string SaveString = "WeeklyQuestSaveString";

    /// <returns>The player's week, or null where there is no old one. Its chests that he had reached and not opened are promised.</returns>
    public static WeeklyQuestSaveData? TakeOver(WeeklyQuestMissionsList oldMissions, QuestRemoteRewardData chests, IRewardManager rewards)
    {
        string text = DBManager.GetString(null, SaveString);
        if (text.Length == 0)
            return null;
        DBManager.SetString(null, SaveString, "");
        var old = Records.Read<WeeklyQuestSaveDataOld>(text, SaveString);
        int expiryTime = DBManager.GetInt(null, "WeeklyQuestExpirationTime");
        foreach (var chest in old.PendingRewards.Where(static chest => chest is { IsCollected: false, Reward.Count: > 0 }))
            rewards.AddPendingRewards(
                new RewardOptions(Feature.WeeklyQuest, LiveOpsRewardData.GetRewardList(chest.Reward)).For(
                    expiryTime,
                    chest.RewardAtStarsCount
                )
            );
        int reached = old.PendingRewards.Select(static chest => chest.RewardAtStarsCount).DefaultIfEmpty().Max();
        var known = oldMissions
            .MissionsList.SelectMany(static week => week.WeekMissionData)
            .ToDictionary(static mission => mission.MissionId);
        var run = new WeeklyQuestSaveData
        {
            Run = expiryTime,
            Week = DBManager.GetInt(null, "WeeklyQuestWeek"),
            WeekUserData = [.. old.MissionsList.TakeWhile(mission => known.ContainsKey(mission.MissionId))],
            Rewards = new() { RewardsList = chests.RewardsList.FindAll(chest => chest.RewardAtStarsCount > reached) },
            QuestStartTimeInApp = DBManager.GetInt(null, "WeeklyQuestMissionStartTime"),
            ExpiryTime = expiryTime,
            LastLoginDate = DBManager.GetInt(null, "LastLoginDay"),
            IsFirstRun = DBManager.GetBool(null, "CanShowWeeklyQuestFTUE"),
        };
        foreach (var mission in run.WeekUserData)
        {
            (mission.MissionType, mission.MissionSubType) = (known[mission.MissionId].MissionType, known[mission.MissionId].MissionSubType);
            // 0 stood for once.
            (mission.RequiredCount, mission.TimesRequired) = (Math.Max(1, mission.RequiredCount), Math.Max(1, mission.TimesRequired));
        }
        // Nobody knows what the others were, and so another week begins.
        if (run.WeekUserData.Count < old.MissionsList.Count)
            (run.ExpiryTime, run.Rewards) = (0, new());
        return run;
    }

    sealed class WeeklyQuestSaveDataOld
    {
        public List<WeeklyQuestMissionSaveData> MissionsList = [];
        public List<OldChest> PendingRewards = [];
    }

    sealed record OldChest(int RewardAtStarsCount, List<LiveOpsRewardItem> Reward, bool IsCollected = false);
}
