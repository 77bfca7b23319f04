using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;

namespace TessaSort.Level;

/// <summary>Says what a booster does while it waits for a target, and lets the player have none.</summary>
sealed class BoosterOverlay : Canvas
{
    /// <summary>What it hides of the board at the top.</summary>
    public const float Height = 450;

    const float FadeTime = 0.2f;
    const float DoubleTapTime = 0.5f;

    static readonly Color Violet = Color.Rgb(0x7B52E0);
    static readonly Color Lilac = Color.Rgb(0xA07BFF);

    readonly Widget _top = new()
    {
        Anchor = Anchor.FillTop,
        Size = new(0, 480),
        Picture = new Drape(480, Violet, Lilac),
    };
    readonly Widget _bottom = new()
    {
        Anchor = Anchor.FillBottom,
        Pivot = new(0.5f),
        Offset = new(0, 105),
        Size = new(0, 250),
        Scale = new(1, -1, 1),
        Picture = new Drape(250, Violet, Lilac),
    };

    readonly GameEventWithParam<GlobalViewActionType> _header;
    readonly Widget _cover = new() { Size = new(200), StopsTouches = true };

    /// <param name="finger">Where the player has tapped for it. The second tap of a double one there means nothing.</param>
    public BoosterOverlay(Booster booster, GameEventWithParam<GlobalViewActionType> header, Vector2 finger, Action close)
    {
        _header = header;
        Order = 30;
        FillsWindow = true;
        BackPressed = close;
        var name = Palette.Current.Dark.Text(110) with { Outline = Color.Rgb(0x4A2BA6), Align = Align.Left };
        Add(_top);
        Add(_bottom);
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
        Add(
            new RoundButton
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 130),
                Size = new(164, 176),
                Rounding = 82,
                Icon = new Art("close"),
                Clicked = close,
            }
        );
        _cover.Offset = finger;
        Add(_cover);
    }

    public void Leave()
    {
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
