using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Quests;

namespace TessaSort.Bench;

/// <summary>A season, after so many won levels. Its track is the longest list that players scroll.</summary>
public static class SeasonRun
{
    // Enough for all checkpoints.
    public const int AllKeys = 360;

    /// <param name="seen">After how many of them the player last looked; by default after all.</param>
    /// <param name="month">By which it has its looks.</param>
    public static void Play(
        BattlePassSystem pass,
        EconomyContent economy,
        int wins,
        int seen = int.MaxValue,
        bool hasPass = false,
        int month = 7
    )
    {
        economy.App.Level.SetValue(42);
        int end = ServerTime.NowEpoch + 12 * 24 * 60 * 60 + 6 * 60 * 60 + 60;
        pass.Change(run =>
            (run.IsRunning, run.Run, run.LastTime, run.ThemeIndex, run.Rules) = (true, end, end, month - 1, pass.RemoteConfig.Data)
        );
        if (hasPass)
            economy.RewardManager.GiveReward(new(Feature.BattlePass, new IAPReward(1, RewardTypes.UltimateGoldPass)));
        for (int i = 0; i < wins; i++)
        {
            if (i == seen)
                See(pass);
            pass.LevelComplete();
        }
        if (seen >= wins)
            See(pass);
    }

    static void See(BattlePassSystem pass) =>
        pass.Change(static run =>
        {
            (run.LastSeenCheckPointIndex, run.LastSeenCheckPointKeyCount) = (run.CheckPointIndex, run.KeysCountForCheckPoint);
            (run.LastSeenBonusBankReward, run.LastSeenBonusBankKeyCount) = (run.BonusBankPendingReward, run.KeysCountForBonusBank);
        });
}
