/*
 * Reports each step of rewarded and interstitial advertisements, from loading to the money paid.
 * Light reports go through Begins, which stops for cheaters, sets the top level parameters where
 * asked and shows a line. Reports of showing and ending go through GetAdData, which builds the
 * full data with ad revenue added; a collected reward does the same by itself, because it also
 * lists its items. The line shown names the game's placement, while most calls to the publisher
 * take the placement of the advertisement.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Services;

namespace TessaSort.Analytics;

/// <summary>What becomes of advertisements. The placement is the game's own: an advertisement may come from elsewhere.</summary>
public sealed partial class AnalyticsZALogger
{
    /// <summary>
    /// Stands in the place of the network when loading fails, since those events come without an
    /// AdInfo to name one.
    /// </summary>
    const string NoNetwork = "no_network";

    public void RewardVideoLoadEvent(string placement, AdInfo ad)
    {
        if (Begins(Line("reward_video_load", placement, ad)))
            analytics.RewardVideoLoad(ad.Placement, ad.Network, GetAdRevenue(ad));
    }

    public void RewardVideoLoadFailedEvent(string placement, string error)
    {
        // ReasonOf asks for the connection first, so without internet the reason is Offline
        // whatever the error says. With internet an empty error becomes NoFill, and any other text
        // Unknown. The game's own placement is sent, as there is no advertisement to ask.
        if (Begins(Line("reward_video_load_failed", placement, error)))
            analytics.RewardVideoLoadFail(NoNetwork, ReasonOf(error), placement);
    }

    public void RewardVideoShowEvent(string placement, AdInfo ad)
    {
        // The revenue of this one advertisement goes into the data beside the totals. Nothing is
        // sent when GetAdData gives null.
        if (GetAdData(Line("reward_video_show", placement, ad), GetAdRevenue(ad)) is { } data)
            analytics.RewardVideoShow(ad.Placement, ad.Network, data);
    }

    public void RewardVideoShowFailEvent(string placement, AdInfo ad, string error)
    {
        if (Begins(Line("reward_video_fail", placement, error), hasPlayer: true))
            analytics.RewardVideoShowFail(ad.Placement, ad.Network, ReasonOf(error));
    }

    public void RewardVideoClickEvent(string placement, AdInfo ad)
    {
        if (Begins(Line("reward_video_clicked", placement, ad)))
            analytics.RewardVideoClick(ad.Placement, ad.Network);
    }

    /// <param name="rewards">What the player has seen it for.</param>
    public void RewardVideoCollectEvent(string placement, string network, IReadOnlyList<IAPReward> rewards)
    {
        // Null means that there is to be no report, so this has to come before anything is added.
        if (Begin() is not { } data)
            return;
        // Must come before Finish, which makes the text out of data; what is added later would not
        // be in it.
        AddRevenueParameters(data);
        // What is no reward, as another try or a hint, goes by its placement.
        var product =
            rewards.Count > 0 ? GetItems(rewards, GetItemType) : new Product { items = [new(placement, ZAParamType.Collection, 1)] };
        // Each item ends with its own bars, so two items run on without a separator between them,
        // and the word Additional can follow directly.
        string items = string.Concat(
            product.items.Select(item => $"itemName: {item.itemName}, itemType: {item.itemType}, itemAmount: {item.itemAmount} || ")
        );
        // The function takes the finished text into the line shown, where GetAdData shows its line
        // without it.
        var text = Finish(
            data,
            text => $"reward_video_collect :: Ad placement: {placement} || Network: {network} || {items}Additional {text}"
        );
        analytics.RewardVideoCollect(placement, new(placement, product), text);
    }

    public void RewardVideoEndEvent(string placement, AdInfo ad)
    {
        // Ending gives no revenue of its own, so the data has only the totals of
        // AddRevenueParameters.
        if (GetAdData(Line("reward_video_end", placement, ad)) is { } data)
            analytics.RewardVideoEnd(ad.Placement, ad.Network, data);
    }

    public void LogRvRevenuePaidEvent(AdInfo ad)
    {
        // Goes through neither Begins nor Begin: this method shows no line and does not ask for
        // IsCheater. The parameters have to be set before the call that they belong to.
        SetAnalyticsTopLevelParameters();
        analytics.RewardVideoRevenuePaid(ad.Revenue, ad.Placement, ad.Network);
    }

    public void InterstitialLoadEvent(string placement, AdInfo ad)
    {
        if (Begins(Line("interstitial_load", placement, ad), hasPlayer: true))
            analytics.InterstitialLoad(ad.Placement, ad.Network, GetAdRevenue(ad));
    }

    public void InterstitialLoadFailEvent(string placement, string error)
    {
        if (Begins(Line("interstitial_load_fail", placement, error), hasPlayer: true))
            analytics.InterstitialLoadFail(NoNetwork, ReasonOf(error));
    }

    public void InterstitialShowEvent(string placement, AdInfo ad)
    {
        if (GetAdData(Line("interstitial_show", placement, ad), GetAdRevenue(ad)) is { } data)
            analytics.InterstitialShow(ad.Placement, ad.Network, data);
    }

    public void InterstitialShowFailEvent(string placement, AdInfo ad, string error)
    {
        if (Begins(Line("interstitial_show_fail", placement, error), hasPlayer: true))
            analytics.InterstitialShowFail(ad.Placement, ad.Network, ReasonOf(error));
    }

    public void InterstitialClickEvent(string placement, AdInfo ad)
    {
        if (Begins(Line("interstitial_click", placement, ad), hasPlayer: true))
            analytics.InterstitialClick(ad.Placement, ad.Network);
    }

    public void InterstitialEndEvent(string placement, AdInfo ad)
    {
        if (GetAdData(Line("interstitial_end", placement, ad)) is { } data)
            analytics.InterstitialEnd(ad.Placement, ad.Network, data);
    }

    public void LogInterRevenuePaidEvent(AdInfo ad)
    {
        SetAnalyticsTopLevelParameters();
        analytics.InterstitialRevenuePaid(ad.Revenue, ad.Placement, ad.Network);
    }

    /// <summary>Begins a report that says nothing of the game itself.</summary>
    /// <param name="hasPlayer">It says how far the player is.</param>
    bool Begins(string line, bool hasPlayer = false)
    {
        // Comes first, so that for a cheater no parameters are set and no line is shown. Callers
        // send only when the answer is true.
        if (tracker.IsCheater)
            return false;
        if (hasPlayer)
            SetAnalyticsTopLevelParameters();
        Show(line);
        return true;
    }

    /// <summary>
    /// Gives the data for a report, or null where Begin gives none. The line is shown by way of
    /// Finish, so callers must not show it again.
    /// </summary>
    JsonText? GetAdData(string line, IReadOnlyDictionary<string, object?>? more = null)
    {
        if (Begin() is not { } data)
            return null;
        AddRevenueParameters(data);
        // Comes after all else, because a key that is already in data keeps its value and the one
        // in more is passed over.
        AddExternalAdditionalData(more, data);
        return Finish(data, _ => line);
    }

    /// <summary>
    /// Load reports send these two values alone, while reports of showing have them merged into the
    /// full data.
    /// </summary>
    static Dictionary<string, object?> GetAdRevenue(AdInfo ad) =>
        new() { [ZAParamType.CurrAdRevenue] = ad.Revenue, [ZAParamType.CurrAdRevenuePrecision] = ad.RevenuePrecision };

    static string Line(string what, string placement, AdInfo ad) => $"{what} :: Ad placement: {placement} || Network: {ad.Network}";

    static string Line(string what, string placement, string error) => $"{what} :: Ad placement: {placement} || Error Message: {error}";

    // Networks that have none to show give no reason.
    static AdErrorType ReasonOf(string error) =>
        !Connectivity.HasInternet ? AdErrorType.Offline
        : error.Length == 0 ? AdErrorType.NoFill
        : AdErrorType.Unknown;
}
