/*
 * Builds a LevelCompleteRequestData from the present state of the app, the boosters, the economy,
 * the analytics blocks and the achievements. Read first assigns what has a fixed source, then goes
 * through the figures of UserStats and writes each value into the public int field that the
 * figure's Count names. The class keeps no record between calls.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Level;

namespace TessaSort.Social;

/// <summary>Brings together what the server may know of the player, from all who count something.</summary>
sealed class PlayerRecord(
    SocialContent social,
    RemoteContent remote,
    LevelContent level,
    AnalyticsContent analytics,
    AchievementSystem achievements
)
{
    /// <summary>
    /// The lookup takes exact names. A figure whose Count matches no public field, or one that
    /// holds a text, a float or a bool, is passed over in silence.
    /// </summary>
    public LevelCompleteRequestData Read()
    {
        var (app, boosters, blocks) = (remote.App, level.BoosterSystem, analytics.Tracker.Blocks);
        // This runs before the figures do, so a figure named after an int that is set here, such
        // as Level or Coin, replaces that value.
        var player = new LevelCompleteRequestData
        {
            UserId = app.UserId,
            ProfileSave = social.UserProfile.ProfileSaveString,
            CountryCode = remote.IPAddressInfoSystem.CountryName,
            Region = remote.IPAddressInfoSystem.RegionName,
            BuildVersion = $"{GameVersion.Current}",
            Platform = app.Platform,
            InstallDate = $"{DateTimeUtils.ToDateTime(app.ApplicationUserState.GetUserData().InstallTime):yyyy-MM-dd HH:mm:ss}",
            IsTester = app.DebuggerValidUsers.HasCheated,
            Level = app.Level,
            MetaProgress = blocks.Get<MetaValues>().Progress,
            LastLevelCompleteDate = ServerTime.NowEpoch,
            CurrentLeagueIndex = social.CurrentLeague,
            Coin = level.Economy.Coin.Balance,
            Hammer = boosters.HammerBooster.Count,
            Replace = boosters.ReplaceBooster.Count,
            Shuffle = boosters.RefreshBooster.Count,
            PremiemUser = app.PremiumUser,
            TotalSpending = app.TotalIAPRevenue,
            LifetimeAdRevenue = app.TotalAdRevenue,
            HighestStreak = blocks.Get<StackStreakValues>().LifetimeBestCount,
            LifetimeSpecialMetaCompleted = blocks.Get<AnalyticsSpecialMetaStatus>().cmp,
            AchievementsCompletedCount = achievements.GetCompletedAchievementsCount(),
            UserProfileURL = social.UserProfile.ImageURL,
        };
        // Whoever has a figure on the players' cards says where others are told of it. Of islands, they are also told what is built of the next.
        foreach (var figure in level.UserStats.Figures)
            if (typeof(LevelCompleteRequestData).GetField(figure.Count) is { } field && field.FieldType == typeof(int))
                field.SetValue(player, figure.Own());
        return player;
    }
}
