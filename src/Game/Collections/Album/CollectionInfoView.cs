/*
 * Explains the album in three steps, from packs to sets to the prize for a full album. Everything
 * is read from the system once, in the constructor, so an open view does not follow later changes.
 */
using TessaSort.App;
using TessaSort.Economy;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>How packs, sets and the album belong together.</summary>
sealed class CollectionInfoView : UIView
{
    public CollectionInfoView(AlbumScreens screens)
    {
        var system = screens.System;
        // Who has a full one reads what the next one brings.
        var name = system.IsCollectionCompleted ? system.GetCurrentCollectionNameOnPlayCount() : system.GetCurrentCollectionName();
        ShowActionType = GlobalViewActionType.None;
        // The title keeps the name of the present album even when the last step speaks of the next
        // one.
        this.KeyWord = system.GetCurrentCollectionName();
        HasClose = ClosesOutside = true;
        Spacing = 30;
        Content =
        [
            new InfoStep(RewardTypes.SixCardsPack.Icon, CollectionInfoViewTxt1),
            new InfoStep(AlbumToys.Album, CollectionInfoViewTxt2),
            system.BadgeToWin is { } badge
                ? new InfoStep(badge.ImageSprite ?? Stars.Smiling, CollectionInfoViewTxt3.With(name))
                : new InfoStep(CollectionsNonIAPPurchaser.GoldenChest, CollectionInfoViewTxt4.With(name)),
        ];
    }
}
