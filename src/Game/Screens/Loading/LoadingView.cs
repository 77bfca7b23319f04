/*
 * Builds the loading screen from three layers: a canvas with the background, a camera that looks
 * at the turning board, and a canvas with the logo, tip, progress bar and small print. The
 * constructor puts them together and gives LoadingTheme the widgets it may change. After that the
 * owner drives it through SetFillAmount and HideLogos. Enabled fits the camera to the window and
 * decides whether the tip is there at once or comes later.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Screens;

/// <summary>What the player looks at while the game loads: everything that lifts together.</summary>
public sealed class LoadingView : LoadingOverlay
{
    /// <summary>
    /// The background takes this order, the board's camera the next and the front canvas the one
    /// after, so the board lies between them.
    /// </summary>
    const int LowestOrder = 1000;
    const int BoardLayer = 31;

    // A scene is often there before anybody has read a word; only the start of the game always leaves time for that.
    const float SecondsBeforeTip = 0.8f;

    /// <summary>
    /// Three numbers of the assembly's version; the fourth is left out.
    /// </summary>
    static readonly string Version = typeof(LoadingView).Assembly.GetName().Version!.ToString(fieldCount: 3);

    static readonly TextStyle SmallPrint = new(38, Color.Rgb(0x4D3F9E)) { IsHeavy = false };

    // So far away that no other camera sees it, whichever layers it shows.
    static readonly Vector3 BoardPlace = new(1000, 0, 0);

    // Columns from the left, each from the front: the colours of the stacks, the lowest block first.
    static readonly string[][] Stacks =
    [
        ["11", "", "333"],
        ["", "000", "", "22"],
        ["444", "", "555", "", "1"],
        ["", "22", "", "000"],
        ["33", "", "444"],
    ];

    readonly LoadingProgressBar _progressBar = new() { Anchor = Anchor.Bottom, Offset = new(0, 180) };
    readonly Widget _bgContainer = new() { Anchor = Anchor.Fill };

    readonly Widget _regularBg = new()
    {
        Anchor = Anchor.Fill,
        Picture = new Gradient(Color.Rgb(0x7FB8FF), Color.Rgb(0xA9B6FF), Color.Rgb(0xD3B4FF)),
        Children =
        [
            new BackgroundScroller(
                new Hexagon(Color.White) { Lip = 0 },
                (0.12f, 0.08f, 260),
                (0.62f, 0.3f, 260),
                (0.3f, 0.72f, 260),
                (0.88f, 0.84f, 260),
                (0.38f, 0.38f, 160),
                (0.92f, 0.5f, 160),
                (0.64f, 0.94f, 160),
                (0.06f, 0.5f, 120),
                (0.72f, 0.66f, 120)
            )
            {
                Anchor = Anchor.Fill,
                Color = Color.White.Fade(0.1f),
            },
        ],
    };

    readonly Widget _regularGlow = new()
    {
        Size = new(1900),
        Picture = new Spot(0),
        Color = Color.White.Fade(0.4f),
    };

    readonly Widget _boardShadow = new()
    {
        Offset = new(20, -90),
        Size = new(1350, 1150),
        Picture = new Spot(0.3f),
        Color = Color.Rgb(0x2A1F6B, 0.35f),
    };

    readonly Widget _gameLogoShadow = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, 60),
        Size = new(1500, 900),
        Picture = new Spot(0),
        Color = Color.Rgb(0x2A1F6B, 0.4f),
        Visible = false,
    };

    readonly GameLogo _logo = new() { Anchor = Anchor.Top, Offset = new(0, -90) };

    /// <summary>
    /// Filled in the constructor, because a field initializer cannot refer to the other widgets
    /// that this one holds.
    /// </summary>
    readonly Widget _logos;

    readonly ToolTipsView _toolTips;

    /// <summary>
    /// The camera is tilted by 65 degrees, and 26.33 / tan 65° is about 12.28, so it looks straight
    /// at the middle of the board. Change the height, the distance and the angle together. The
    /// shift is made on an unsigned 1 because bit 31 is the sign of an int.
    /// </summary>
    readonly Camera _camera = new()
    {
        Order = LowestOrder + 1,
        Layers = 1u << BoardLayer,
        Position = new(0, 26.33f, -12.28f),
        Angles = new(65, 0, 0),
    };

    public LoadingView(LoadingThemeSystem themes, ToolTipsData tips, DBString userId)
    {
        _toolTips = new(tips) { Anchor = Anchor.Bottom, Offset = new(0, 370) };
        _logos = new() { Anchor = Anchor.Fill, Children = [_gameLogoShadow, _logo] };
        // These are the same widgets that the canvases below hold, so what the theme changes is
        // what the player sees.
        Add(
            new LoadingTheme(themes)
            {
                RegularBg = _regularBg,
                RegularGlow = _regularGlow,
                GameLogoShadow = _gameLogoShadow,
                BgContainer = _bgContainer,
                GameLogoTransform = _logo,
            }
        );
        Add(
            new Canvas
            {
                Order = LowestOrder,
                FillsWindow = true,
                StopsTouches = true,
                Children = [_bgContainer, _regularBg, _regularGlow, _boardShadow],
            }
        );
        // Camera and board share this parent, so the camera's position is counted from the middle
        // of the board and both can be moved far away together.
        Add(
            new Node
            {
                Position = BoardPlace,
                Children = [_camera, new LoadingAnimation([.. Cells()])],
                Layer = BoardLayer,
            }
        );
        Add(
            new Canvas
            {
                Order = LowestOrder + 2,
                Children =
                [
                    _logos,
                    _toolTips,
                    _progressBar,
                    new Label
                    {
                        Anchor = Anchor.BottomLeft,
                        Offset = new(50, 50),
                        Style = SmallPrint,
                        Text = Version,
                    },
                    new LoadingUserID(userId)
                    {
                        Anchor = Anchor.BottomRight,
                        Offset = new(-50, 50),
                        Style = SmallPrint,
                    },
                ],
            }
        );
    }

    public override void SetFillAmount(float value) => _progressBar.SetFillAmount(value);

    /// <summary>The game's name greets the player once.</summary>
    public override void HideLogos() => _logos.Visible = false;

    /// <summary>
    /// LoadingThemeSystem lists the background under this same name and LoadingTheme creates it by
    /// that name, so it has to be registered before the theme starts.
    /// </summary>
    protected override void Created() => World.Templates.Add(nameof(ChristmasBackground), static () => new ChristmasBackground());

    protected override void Enabled()
    {
        World.Screen.Resized += Fit;
        // The event tells only of later changes, so the first fit is made by hand. A canvas twice
        // as high as it is wide gives a camera size of 6.4 * 2 = 12.8.
        Fit();
        // While the logo is still shown, this is the first loading and the tip stays visible from
        // the beginning. Once HideLogos has been called, the tip is hidden and comes after a
        // delay, so a short loading does not flash it.
        if (_logos.Visible)
            return;
        _toolTips.Visible = false;
        this.After(SecondsBeforeTip, ShowTip);
    }

    protected override void Disabled() => World.Screen.Resized -= Fit;

    void ShowTip()
    {
        _toolTips.Visible = true;
        // Set to nothing first, so that the tip grows from a point.
        _toolTips.Scale = Vector3.Zero;
        _toolTips.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
    }

    // The board is as wide as the canvas, however high that is.
    void Fit() => _camera.Size = 6.4f * World.Screen.Canvas.Y / World.Screen.Canvas.X;

    /// <summary>
    /// Makes a cell for each entry of Stacks, also for the empty ones, since stacks need free cells
    /// to move to.
    /// </summary>
    static IEnumerable<LoadingAnimationCell> Cells()
    {
        for (int column = 0; column < Stacks.Length; column++)
        for (int row = 0; row < Stacks[column].Length; row++)
        {
            // Column 2 of the five is the middle, so this number must follow if columns are added.
            // Rows are centred in their own column: three rows lie at -1, 0 and 1 steps, four at
            // -1.5 to 1.5. That shifts neighbouring columns by half a cell and makes the
            // honeycomb.
            var place = new Vector3(
                HexFlatTop.X_DELTA * (column - 2),
                0,
                2 * HexFlatTop.Z_DELTA * (row - (Stacks[column].Length - 1) / 2f)
            );
            yield return new(place, Stacks[column][row]);
        }
    }
}
