/*
 * Shows a notice with a fixed title and text and the icon of the RemoveAds reward; it gives the
 * player nothing itself, so the restoring has to be done by whoever calls Create, which may return
 * null.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Store;

/// <summary>The player has again what he once bought for good.</summary>
public sealed class RestorePurchaseSuccessView : NoticeView
{
    public RestorePurchaseSuccessView()
        : base(
            RestorePurchaseSuccessTitle,
            RestorePurchaseSuccessDescription,
            new(Niche.Night(500), 360),
            RewardTypes.RemoveAds.Icon,
            400
        ) => ClosesOutside = HasRays = true;

    public static RestorePurchaseSuccessView? Create() => Open(() => new RestorePurchaseSuccessView());

    protected override void Started() => Toy.Breathe(0.06f);
}
