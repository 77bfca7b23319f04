/*
 * Builds a dialog of three picture-and-text steps with the row of chests below them, all put
 * together once in the constructor.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>Where flips come from, what they are for, and what each page wins.</summary>
sealed class StickerHuntInfoView : UIView
{
    public StickerHuntInfoView(StickerHuntSystem system)
    {
        UIName = "sticker_hunt_info_view";
        this.KeyWord = StickerHuntTitle;
        TitleTone = Palette.Current.Violet;
        ShowActionType = GlobalViewActionType.InfoView;
        HasClose = ClosesOutside = true;
        Spacing = 30;
        // Entry 0 of the sticker collection has to exist, as its sprite illustrates the second
        // step. The chests take their states from the run here, so progress made later needs a new
        // view.
        Content =
        [
            new InfoStep(RewardTypes.CardFlips.Icon, StickerHuntRvViewPlayLevelsTxt),
            new InfoStep(StickerHuntSpritesCollection.Stickers[0].StickerSprite, StickerHuntInfoViewFindStickersTxt),
            new InfoStep(RewardTypes.ThreeCardsPack.Icon, StickerHuntInfoViewPageTxt),
            new StickerHuntChests(system),
        ];
    }
}
