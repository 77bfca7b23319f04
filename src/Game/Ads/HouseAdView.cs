/*
 * Fills the screen with a short breathing exercise and tells its caller through a task when it has
 * gone. Play opens the view and hands out the task of _over; Started then runs Breathe, which
 * drives the bar and the petals by tweens and calls the earned callback after the second breath.
 * Leaving or being destroyed completes the task, whether or not anything was earned.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using TessaSort.Services;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Ads;

/// <summary>
/// Nobody advertises in this game. Where another one would show a film, the player takes a breath: in while the flower opens, out while it
/// closes. He may leave at any time.
/// </summary>
public sealed class HouseAdView : UIView
{
    // By night for whoever asked for it, and by the sea for all others.
    static readonly Gradient Night = new(Color.Rgb(0x2B2476), Color.Rgb(0x5B43B8), Color.Rgb(0xB779DC));
    static readonly Gradient Sea = new(Color.Rgb(0x10305E), Color.Rgb(0x1E6FA8), Color.Rgb(0x7FD6CF));

    /// <summary>
    /// Half of the exercise: in and out take 5.2 seconds, and the thanks bring the whole to about
    /// 6.1.
    /// </summary>
    const float BreathSeconds = 2.6f;
    const float ThanksSeconds = 0.9f;

    // How far the petals lie from the middle.
    const float Gathered = 170;
    /// <summary>
    /// Also the divisor in Unfold, so a change here alters the turn of the petals and the size of
    /// the face too.
    /// </summary>
    const float Spread = 372;

    /// <summary>
    /// One petal each; the order is their order round the circle.
    /// </summary>
    static readonly HexType[] Colors = [HexType.Red, HexType.Yellow, HexType.Green, HexType.Aqua, HexType.Blue, HexType.Purple];

    /// <summary>
    /// Built at first use and then shared by all views.
    /// </summary>
    static Mesh Sleeper => field ??= MakeSleeper();

    readonly Action _earned;
    /// <summary>
    /// Says only that the view has gone; whether it was earned is known from the callback alone.
    /// </summary>
    readonly TaskCompletionSource _over = new();
    readonly Widget _flower = new() { Offset = new(0, 90) };
    readonly Widget _petals = new();
    readonly Widget _face = new() { Size = new(330), Picture = new Portrait(Sleeper, Color.White, 76) };
    readonly Label _words = new()
    {
        Offset = new(0, -640),
        MostWidth = 1000,
        Style = new(84, Color.White),
    };
    readonly ProgressBar _bar = new()
    {
        Size = new(620, 56),
        Tone = Palette.Current.Yellow,
        Groove = Palette.Current.DarkGroove,
        Seconds = 0,
    };
    readonly Widget _gift = new()
    {
        Size = new(104),
        Picture = new Art("gift") { Tint = Palette.Current.Yellow.Top },
    };

    public HouseAdView(AdFormat format, Action earned)
    {
        _earned = earned;
        bool isRewarded = format == AdFormat.Rewarded;
        IsFullScreenView = true;
        // Above the 945 of the cover in FullScreenAd, which stops touches and ignores the back
        // key.
        Order = 950;
        BackPressed = Close;
        Add(
            new Widget
            {
                Anchor = Anchor.Fill,
                StopsTouches = true,
                Picture = isRewarded ? Night : Sea,
            }
        );
        Add(
            new Widget
            {
                Size = new(1500),
                Offset = _flower.Offset,
                Picture = new Spot(0),
                Color = isRewarded ? Color.Rgb(0xFF9BE0, 0.4f) : Color.Rgb(0xB8FFF0, 0.4f),
            }
        );
        Add(_flower);
        // Unfold finds petals by their index in Colors and casts them, so nothing else may be
        // added to _petals.
        foreach (var type in Colors)
            _petals.Add(new Widget { Size = new(400), Picture = new Portrait(Pieces.Tile, BlockColorConfig.StyleOf(type).Color, 76) });
        _flower.Add(_petals);
        _flower.Add(_face);
        // Without this the petals would all lie in the middle until the first breath moves them.
        Unfold(Gathered);
        Add(_words);
        Add(
            new Row
            {
                Anchor = Anchor.Top,
                Offset = new(0, -110),
                Spacing = 26,
                Children = isRewarded ? [_bar, _gift] : [_bar],
            }
        );
        Add(
            new RoundButton
            {
                Anchor = Anchor.TopRight,
                Offset = new(-56, -70),
                Icon = new Art("close"),
                Clicked = Close,
            }
        );
    }

    /// <summary>Shows one, and is over when it has gone.</summary>
    public static Task Play(AdFormat format, Action earned) =>
        Open(() => new HouseAdView(format, earned))?._over.Task ?? throw new IOException("The film is torn.");

    protected override void Enabled()
    {
        base.Enabled();
        Alpha = 0;
        this.FadeTo(1, 0.25f);
    }

    protected override void Started() => this.Run(Breathe());

    /// <summary>
    /// The task completes as the fade begins, so whoever awaits it does not wait out the 0.2
    /// seconds.
    /// </summary>
    protected override void Leaving()
    {
        base.Leaving();
        this.FadeTo(0, 0.2f);
        _over.TrySetResult();
    }

    /// <summary>
    /// Covers a view destroyed without leaving first; after Leaving, TrySetResult does nothing,
    /// where SetResult would throw.
    /// </summary>
    protected override void Destroyed()
    {
        base.Destroyed();
        _over.TrySetResult();
    }

    IEnumerator<Wait> Breathe()
    {
        // Not waited for: it runs beside both breaths, and linear, so that the bar is half full
        // when the first one ends.
        this.Count(0, 1, 2 * BreathSeconds, share => _bar.Value = share).Eased(Ease.Linear);
        _words.KeyWord = VideoBreatheIn;
        yield return Wait.For(this.Count(Gathered, Spread, BreathSeconds, Unfold).Eased(Ease.InOutSine));
        _words.KeyWord = VideoBreatheOut;
        // Starts at the radius where breathing in ended, so the petals do not jump.
        yield return Wait.For(this.Count(Spread, Gathered, BreathSeconds, Unfold).Eased(Ease.InOutSine));
        // Comes before the thanks, so leaving during those costs the player nothing.
        _earned();
        _words.KeyWord = VideoThanks;
        _gift.PunchScale(new Vector3(0.4f), 0.5f);
        yield return Wait.Seconds(ThanksSeconds);
        Close();
    }

    void Unfold(float radius)
    {
        for (int i = 0; i < Colors.Length; i++)
        {
            // Six petals stand 60 degrees apart, and the second term turns them all as they open:
            // 170 / 372 is about 0.46 radians when gathered, 1 when spread, so roughly 31 degrees
            // in between.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Colors.Length + radius / Spread);
            ((Widget)_petals.Children[i]).Offset = radius * new Vector2(sin, cos);
        }
        // Grows with the breath, from about 0.98 at 170 to 1.2 at 372.
        _face.Scale = new(0.8f + 0.4f * radius / Spread);
    }

    // Lies on its back, with closed eyes.
    static Mesh MakeSleeper()
    {
        // Shared by eyes and mouth, whose tubes dip in z at their middle point: closed lids and a
        // smile.
        var ink = Color.Rgb(0x3A2C77);
        return new MeshBuilder()
            .Add(Shape.Cylinder(1, 0.5f, 0.25f), Color.Rgb(0xFFF4E4))
            .AddPair(Shape.Tube(0.05f, (-0.17f, 0, 0.03f), (0, 0, -0.13f), (0.17f, 0, 0.03f)), ink, at: new(0.38f, 0.5f, 0.14f))
            .Add(Shape.Tube(0.05f, (-0.16f, 0, 0.06f), (0, 0, -0.1f), (0.16f, 0, 0.06f)), ink, at: new(0, 0.5f, -0.24f))
            .AddPair(Shape.Ball(0.14f), Color.Rgb(0xFFB3C4), at: new(0.6f, 0.36f, -0.16f), scale: new(1.1f, 0.6f, 0.8f))
            .Build();
    }
}
