using TessaSort.App;
using TessaSort.Economy;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>How packs, sets and the album belong together.</summary>
sealed class CollectionInfoView : UIView
{
    public CollectionInfoView(AlbumScreens screens)
    {
        ShowActionType = GlobalViewActionType.None;
        this.KeyWord = screens.System.GetCurrentCollectionName();
        HasClose = ClosesOutside = true;
        Spacing = 30;
        Content =
        [
            new InfoStep(RewardTypes.SixCardsPack.Icon, CollectionInfoViewTxt1),
            new InfoStep(AlbumToys.Album, CollectionInfoViewTxt2),
            new InfoStep(
                screens.System.GetCurrentBadgeInfo()?.ImageSprite ?? Stars.Smiling,
                (screens.System.CanWinBadge ? CollectionInfoViewTxt3 : CollectionInfoViewTxt4).With(
                    screens.System.GetCurrentCollectionName()
                )
            ),
        ];
    }
}
