/*
 * Tells the player that he has no tiles and offers a level. MetaUpgradeView opens it when Build
 * finds nothing to spend; the button closes this view before it calls the given action, while
 * going back closes it and starts nothing.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>There is nothing left to build with. Levels bring more.</summary>
sealed class OutOfHexesView : UIView
{
    public OutOfHexesView(Action play)
    {
        this.KeyWord = NotEnoughHexTxt1;
        BackPressed = Close;
        Content =
        [
            new Showcase(Niche.Day(480), 300) { Children = [new Toy(MetaContent.HexIcon, 300)] },
            new Label { KeyWord = NotEnoughHexTxt2, Style = Palette.Current.Card.Text(56) },
            new Button
            {
                KeyWord = GenericPlay,
                Clicked = () =>
                {
                    HapticsSystem.PlayLightHaptic();
                    Close();
                    play();
                },
            },
        ];
    }
}
