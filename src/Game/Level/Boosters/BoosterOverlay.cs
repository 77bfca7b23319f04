/*
 * Builds the screen shown while a booster waits for a target: two coloured bands, the booster's
 * icon and texts, and a close button. BoosterPlay creates it with Cancel as the close action,
 * calls DisableCloseButton once the work starts, and Leave when the booster ends. Enabled and
 * Disabled raise a matching pair of header actions, so the header follows the overlay's own life
 * and not the calls of its owner.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>Says what a booster does while it waits for a target, and lets the player have none.</summary>
sealed class BoosterOverlay : Canvas
{
    /// <summary>What it hides of the board at the top.</summary>
    public const float Height = 450;

    const float FadeTime = 0.2f;
    const float DoubleTapTime = 0.5f;

    readonly RoundButton _close = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 130),
        Size = new(164, 176),
        Rounding = 82,
        Icon = new Art("close"),
    };
    readonly GameEventWithParam<GlobalViewActionType> _header;
    /// <summary>
    /// Lies where the finger was and swallows touches for DoubleTapTime, then goes, so that cells
    /// under it can be tapped again.
    /// </summary>
    readonly Widget _cover = new() { Size = new(200), StopsTouches = true };

    /// <param name="finger">Where the player has tapped for it. The second tap of a double one there means nothing.</param>
    public BoosterOverlay(
        Booster booster,
        OverlayColor color,
        GameEventWithParam<GlobalViewActionType> header,
        Vector2 finger,
        Action close
    )
    {
        _header = header;
        Order = 30;
        FillsWindow = true;
        // Back does what the button does. BoosterPlay passes Cancel, which ignores the call while
        // a booster executes, so this can stay set after DisableCloseButton.
        BackPressed = close;
        // The outline is the top colour mixed 45% towards a dark violet, so it follows the colours
        // passed in. The description reuses this style at size 54.
        var name = Palette.Current.Dark.Text(110) with
        {
            Outline = Color.Mix(color.TopColor, Color.Rgb(0x190A5C), 0.45f),
            Align = Align.Left,
        };
        Add(
            new Widget
            {
                Anchor = Anchor.FillTop,
                Size = new(0, 480),
                Picture = new Drape(480, color.TopColor, color.BottomColor),
            }
        );
        // The same drape upside down: the negative Y scale turns its sag upwards, and the pivot in
        // the middle keeps the band in its place when flipped.
        Add(
            new Widget
            {
                Anchor = Anchor.FillBottom,
                Pivot = new(0.5f),
                Offset = new(0, 105),
                Size = new(0, 250),
                Scale = new(1, -1, 1),
                Picture = new Drape(250, color.TopColor, color.BottomColor),
            }
        );
        Add(
            new Widget
            {
                Anchor = Anchor.Top,
                Pivot = new(0.5f),
                Offset = new(-316, -216),
                Size = new(620),
                Picture = new Spot(0),
                Color = Color.Rgb(0xFFB8F0, 0.55f),
            }
        );
        Add(
            new Row
            {
                Anchor = Anchor.Top,
                Offset = new(0, -66),
                Spacing = 34,
                Children =
                [
                    new Widget { Size = new(310), Picture = booster.Reward.Icon },
                    new Column
                    {
                        Spacing = 6,
                        Align = new(0, 0.5f),
                        Children =
                        [
                            new Label { KeyWord = booster.NameText, Style = name },
                            new Label
                            {
                                KeyWord = booster.TutorialText,
                                Style = name with { Size = 54 },
                                MostWidth = 760,
                            },
                        ],
                    },
                ],
            }
        );
        _close.Clicked = close;
        Add(_close);
        _cover.Offset = finger;
        Add(_cover);
    }

    /// <summary>The booster works, and nobody stops it any more.</summary>
    public void DisableCloseButton()
    {
        IsTouchable = false;
        _close.ScaleTo(0, FadeTime).Eased(Ease.InBack);
    }

    public void Leave()
    {
        // BoosterPlay drops its reference right after this call, so the overlay must destroy
        // itself when the fade ends. Touches stop at once, not after the fade.
        IsTouchable = false;
        this.FadeTo(0, FadeTime).OnKill(Destroy);
    }

    protected override void Enabled()
    {
        base.Enabled();
        Alpha = 0;
        this.FadeTo(1, FadeTime);
        _cover.AfterReal(DoubleTapTime, _cover.Destroy);
        _header.Raise(GlobalViewActionType.BoosterOverlayShow);
    }

    protected override void Disabled()
    {
        base.Disabled();
        _header.Raise(GlobalViewActionType.BoosterOverlayHide);
    }
}
