/*
 * Takes each event in the life of an advertisement and passes it on to the services that want it.
 * Counts and revenue go into the tracker at once, while the reports only join the queue and are
 * built later, in the order in which they were added. That order matters where one report sets
 * what a later one reads, as with milestones. Rewarded films, interstitials and banners each have
 * their own methods, and all three share LogAdRevenue for what they earn.
 */
using TessaSort.Economy;
using TessaSort.Services;

namespace TessaSort.Analytics;

/// <summary>What becomes of advertisements, and what they earn.</summary>
public sealed partial class AnalyticsSystem
{
    /// <param name="rewards">What the player has seen it for.</param>
    public void RewardedAdRewardReceived(string placement, AdInfo ad, IReadOnlyList<IAPReward> rewards)
    {
        // Counted before the number is copied, so this film is included. The copy keeps two films
        // in one frame apart: from 4, their reports say 5 and 6, though the tracker already stands
        // at 6 when they are built.
        tracker.TotalRVWatched.ApplyChange(1);
        // Both lambdas below share this one isMilestone. It stays false until the attribution
        // report has run, and also if that report fails or is not taken into the queue.
        var (watched, isMilestone) = (tracker.TotalRVWatched.Value, false);
        reports.Add(() => publisher.RewardVideoCollectEvent(placement, ad.Network, rewards));
        // Then and not Add: the tracker has to change even when nobody receives reports. Its place
        // in the queue means that the publisher's report above is built before the change and the
        // others after it.
        reports.Then(() => tracker.SetRewardedAdPlacement(placement));
        reports.Add(() => isMilestone = attribution.LogRewardedWatched(watched));
        reports.Add(() => cloud.LogRvWatchedEvent(watched, placement, isMilestone));
        reports.Add(() => social.LogRewardedVideo(watched));
    }

    public void RewardedDisplayed(string placement, AdInfo ad) => reports.Add(() => publisher.RewardVideoShowEvent(placement, ad));

    public void RewardedClicked(string placement, AdInfo ad) => reports.Add(() => publisher.RewardVideoClickEvent(placement, ad));

    public void RewardedLoaded(string placement, AdInfo ad) => reports.Add(() => publisher.RewardVideoLoadEvent(placement, ad));

    public void RewardedLoadFail(string placement, string error) =>
        reports.Add(() => publisher.RewardVideoLoadFailedEvent(placement, error));

    public void RewardedDisplayFail(string placement, AdInfo ad, string error) =>
        reports.Add(() => publisher.RewardVideoShowFailEvent(placement, ad, error));

    public void RewardedHidden(string placement, AdInfo ad) => reports.Add(() => publisher.RewardVideoEndEvent(placement, ad));

    public void InterWatched(string placement, AdInfo ad)
    {
        // Works as for rewarded films: count, copy, then let attribution decide on the milestone
        // before the cloud report reads it. There is no placement to remember here.
        tracker.TotalInterWatched.ApplyChange(1);
        var (watched, isMilestone) = (tracker.TotalInterWatched.Value, false);
        reports.Add(() => publisher.InterstitialShowEvent(placement, ad));
        // Has to stay ahead of the cloud report, which would otherwise read the false that
        // isMilestone starts with.
        reports.Add(() => isMilestone = attribution.LogInterWatched(watched));
        reports.Add(() => cloud.LogInterWatchedEvent(watched, isMilestone));
        reports.Add(() => social.LogInterVideo(watched));
    }

    public void InterClicked(string placement, AdInfo ad) => reports.Add(() => publisher.InterstitialClickEvent(placement, ad));

    public void InterLoaded(string placement, AdInfo ad) => reports.Add(() => publisher.InterstitialLoadEvent(placement, ad));

    public void InterLoadFailed(string placement, string error) => reports.Add(() => publisher.InterstitialLoadFailEvent(placement, error));

    public void InterDisplayFailed(string placement, AdInfo ad, string error) =>
        reports.Add(() => publisher.InterstitialShowFailEvent(placement, ad, error));

    public void InterHidden(string placement, AdInfo ad) => reports.Add(() => publisher.InterstitialEndEvent(placement, ad));

    /// <summary>
    /// The tracker has the revenue before any of the reports is built. Attribution and cloud come
    /// first through LogAdRevenue, the publisher last.
    /// </summary>
    public void OnInterRevenuePaid(AdInfo ad)
    {
        tracker.UpdateInterRevenue(ad.Revenue);
        LogAdRevenue(ad);
        reports.Add(() => publisher.LogInterRevenuePaidEvent(ad));
    }

    /// <summary>
    /// Besides the general revenue event, the cloud gets one of its own for rewarded films, so one
    /// payment makes two cloud reports.
    /// </summary>
    public void OnRvRevenuePaid(AdInfo ad)
    {
        tracker.UpdateRvRevenue(ad.Revenue);
        LogAdRevenue(ad);
        reports.Add(() => cloud.LogRvAdRevenueEvent(ad));
        reports.Add(() => publisher.LogRvRevenuePaidEvent(ad));
    }

    /// <summary>
    /// Banners have only the shared reports; from here the publisher is told nothing of them.
    /// </summary>
    public void OnBannerRevenuePaid(AdInfo ad)
    {
        tracker.UpdateBannerRevenue(ad.Revenue);
        LogAdRevenue(ad);
    }

    /// <summary>Something went wrong with a film that the player has asked for.</summary>
    public void LogBadAd(string message, IReadOnlyDictionary<string, object?> additionalData) =>
        reports.Add(() => publisher.LogBadAd(message, additionalData));

    public void ReportRewardedAdButtonClick() => reports.Add(attribution.ReportRewardedAdButtonClicked);

    public void ReportBadAdNotDisplayed() => reports.Add(attribution.ReportBadAdNotDisplayed);

    public void ReportBadAdNotAwarded() => reports.Add(attribution.ReportBadAdNotAwarded);

    public void ReportBadAdUnknownSequence() => reports.Add(attribution.ReportBadAdUnknownSequence);

    void LogAdRevenue(AdInfo ad)
    {
        reports.Add(() => attribution.LogAdRevenueEvent(ad));
        reports.Add(() => cloud.LogAdRevenueEvent(ad));
    }
}
