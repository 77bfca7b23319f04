/*
 * Lays out three steps of picture and text, from a pack of cards over a star to the golden chest,
 * in a view that also closes by a tap outside. CollectionShop opens it from the button beside the
 * star chests.
 */
using TessaSort.App;
using TessaSort.Economy;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>Where stars come from, and what they are good for.</summary>
sealed class CollectionCardStarsInfoView : UIView
{
    public CollectionCardStarsInfoView()
    {
        ShowActionType = GlobalViewActionType.None;
        this.KeyWord = CollectionsStarChestsTxt;
        HasClose = ClosesOutside = true;
        Spacing = 30;
        Content =
        [
            new InfoStep(RewardTypes.TwoCardsPack.Icon, CollectionsStarChestsInfoViewTxt1),
            new InfoStep(Stars.Smiling, CollectionsStarChestsInfoViewTxt2),
            new InfoStep(CollectionsNonIAPPurchaser.GoldenChest, CollectionsStarChestsInfoViewTxt3),
        ];
    }
}
