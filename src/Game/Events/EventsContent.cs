/*
 * Builds the systems of the weekly events and ties them to the rest of the game in two steps. The
 * constructor makes each system from what it needs to exist; Connect later hands over analytics,
 * achievements, quests and offers. It also gives the sticker hunt its way to show an ad, which
 * runs through ShowForHint.
 */
using TessaSort.Ads;
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Offers;
using TessaSort.Quests;
using TessaSort.Social;

namespace TessaSort.Events;

/// <summary>The events that come on some days of each week: contests against others, and puzzles that wait for the player.</summary>
public sealed class EventsContent(Device device, RemoteContent remote, LevelContent level, SocialContent social, LiveOpsContent liveOps)
{
    public CloudQuestEventSystem CloudQuest { get; } = new(liveOps.LiveOpsSystem, level, social.UserProfileAvatars, device.World.Random);

    public StickerHuntSystem StickerHunt { get; } = new(liveOps.LiveOpsSystem, level);

    public DonutCrazeSystem DonutCraze { get; } = new(liveOps.LiveOpsSystem, level);

    public RaceEventSystem Race { get; } = new(liveOps, level, social);

    public ArcheryEventSystem Archery { get; } = new(liveOps.LiveOpsSystem, level, social, remote);

    public void Connect(OffersContent offers, AnalyticsContent analytics, AchievementSystem achievements, WeeklyQuestSystem quest)
    {
        CloudQuest.Connect(remote, analytics, achievements, quest);
        // Set before StickerHunt.Connect. The ad system is looked up when the ad is asked for, not
        // now.
        StickerHunt.ShowInterstitial = () => ShowForHint(offers.Ads.InterstitialSystem);
        StickerHunt.Connect(remote, analytics, achievements, quest);
        DonutCraze.Connect(remote, analytics, achievements, quest);
        Race.Connect(remote, analytics, achievements, quest);
        Archery.Connect(analytics);
    }

    /// <summary>
    /// Logs the hints when the ad was shown, and tells the caller whether it was; it does not add
    /// the hints itself.
    /// </summary>
    async Task<bool> ShowForHint(InterstitialSystem ads)
    {
        const string placement = "sticker_hunt_rv_inter";
        bool isShown = await ads.ShowInterRV(placement);
        if (isShown)
            AnalyticsEvents.OnLogItemCollected(placement, "sticker_hunt_hint", StickerHunt.UserData.Rules.HintPerRV);
        return isShown;
    }
}
