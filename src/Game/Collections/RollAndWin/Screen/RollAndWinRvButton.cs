/*
 * Keeps the usual rewarded film of its base class, or replaces it with an announced interstitial
 * that pays out through the same two callbacks, Earned and Reward.Callback.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Engine.Routines;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>A roll for a film, or for an ordinary advertisement where the rules say so.</summary>
sealed class RollAndWinRvButton(InterstitialSystem interstitials, bool isInterstitial) : RVButton
{
    protected override IEnumerator<Wait> Show(RewardedAd ad) => isInterstitial ? ShowInterstitial() : base.Show(ad);

    IEnumerator<Wait> ShowInterstitial()
    {
        yield return Wait.For(AdBreakView.Play(RollAndWinTitle, RollAndWinShortAdBreakTxt));
        var showing = interstitials.ShowInterRV(Reward.Placement);
        yield return Wait.For(showing);
        // Success is asked first, because reading the result of a failed or cancelled task would
        // throw.
        if (showing is { IsCompletedSuccessfully: true, Result: true })
        {
            // Earned must come before the callback: the dice view stores the roll in the first and
            // plays it in the second.
            Earned?.Invoke();
            Reward.Callback?.Invoke();
        }
        else
            GenericFloaterView.Create(VideoNotReady);
    }
}
