using TessaSort.App;
using TessaSort.Economy;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>How packs, sets and the album belong together.</summary>
sealed class CollectionInfoView : UIView
{
    public CollectionInfoView(AlbumScreens screens)
    {
        var name = screens.System.GetCurrentCollectionName();
        ShowActionType = GlobalViewActionType.None;
        this.KeyWord = name;
        HasClose = ClosesOutside = true;
        Spacing = 30;
        Content =
        [
            new InfoStep(RewardTypes.SixCardsPack.Icon, CollectionInfoViewTxt1),
            new InfoStep(AlbumToys.Album, CollectionInfoViewTxt2),
            screens.System.CanWinBadge
                ? new InfoStep(screens.System.GetCurrentBadgeInfo()?.ImageSprite ?? Stars.Smiling, CollectionInfoViewTxt3.With(name))
                : new InfoStep(CollectionsNonIAPPurchaser.GoldenChest, CollectionInfoViewTxt4.With(name)),
        ];
    }
}
