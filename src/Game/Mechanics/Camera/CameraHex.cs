/*
 * Shows an instant camera and plays its focusing, its flash and the photo that comes out of it.
 * CameraCellState waits for Focus, which it may skip, then for Flash, which makes the photo, and
 * then fetches that with TakePhoto. Turning, zooming and blinking each have one tween of their
 * own, and TurnTo, Zoom and Shut stop the last one before they start another, so a new wish takes
 * over from where the part stands.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>An instant camera: it turns to what it wants to take, focuses, flashes, and the photo grows out of its top.</summary>
sealed class CameraHex : MechanicHex
{
    /// <summary>
    /// Tilts both the case and _front, so that lens, button, lamp and photo stay in the plane of
    /// the case.
    /// </summary>
    const float LeaningBack = 30;
    /// <summary>
    /// In degrees, reached when the way points fully sideways.
    /// </summary>
    const float MostTurn = 34;

    // How far the lens stands out.
    const float Asleep = 0.02f;
    const float Calm = 0.1f;
    const float Curious = 0.26f;

    static readonly Vector3 Lens = new(0, 0.6f, -0.1f);
    static readonly Vector3 Slot = new(0, 0.12f, 0.22f);
    static readonly Vector3 Lamp = new(-0.5f, 1.15f, -0.02f);

    static readonly FeedbackPlayer Hum = new(() => Effects.Rattle("E5 G5 . A5~"));
    static readonly FeedbackPlayer Click = new(() => Effects.Zap("C6 G5 C5"));
    static readonly FeedbackPlayer Gone = new(() => Effects.Swish("G5"));

    static readonly Mesh Case = Standing(
        () =>
            new MeshBuilder()
                .Add(Shape.Box(1.62f, 1.04f, 0.6f, 0.16f), Color.Rgb(0x8A5A3C), at: new(0, 0.02f, 0.1f))
                .Add(Shape.Box(1.64f, 0.12f, 0.62f, 0.04f), Coral, at: new(0, 0.78f, 0.1f))
                .Add(Shape.Box(1.66f, 0.3f, 0.64f, 0.12f), Cream, at: new(0, 0.88f, 0.1f))
                .Add(Shape.Box(1, 0.03f, 0.12f, 0), Iron, at: new(0, 1.17f, 0.24f))
                .Add(Shape.Cylinder(0.47f, 0.2f, 0.06f), Steel, at: new(0, 0.6f, -0.12f), turn: Shape.Upright)
                .Add(Shape.Box(0.5f, 0.26f, 0.3f, 0.06f), Iron, at: new(-0.5f, 1.14f, 0)),
        LeaningBack
    );

    static readonly Mesh Barrel = Part(() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.37f, 0.32f, 0.05f), Iron)
            .Add(Shape.Cylinder(0.27f, 0.35f, 0.04f), Color.Rgb(0x4E86D8))
            .Add(Shape.Cylinder(0.13f, 0.36f, 0.02f), Ink)
            .Add(Bead(0.075f), Color.White, at: new(-0.1f, 0.28f, 0.1f))
    );

    static readonly Mesh Lid = Part(() => new MeshBuilder().Add(Shape.Cylinder(0.3f, 0.08f, 0.03f), Color.White, at: new(0, 0.36f, 0)));

    static readonly Mesh Button = Part(() => new MeshBuilder().Add(Shape.Cylinder(0.16f, 0.2f, 0.05f), Red));

    static readonly Mesh Bulb = Part(() => new MeshBuilder().Add(Shape.Box(0.38f, 0.16f, 0.06f, 0.02f), Color.White, at: new(0, 0.06f, 0)));

    static readonly Mesh Star = Part(() =>
        new MeshBuilder().Add(Shape.Extrude(0.04f, 0, 0.06f, Outline.Star(8, 0.9f, 0.42f)), Color.White)
    );

    // Turns towards what it takes.
    readonly Node _head = new() { Position = new(0, 0, -0.2f) };
    readonly Node _front = new() { Angles = new(LeaningBack, 0, 0) };
    readonly Model _barrel = new() { Mesh = Barrel, Angles = Shape.Upright };
    /// <summary>
    /// Its scale tells how far the lens is shut: 0 is open, 1 is shut.
    /// </summary>
    readonly Model _lid = new() { Mesh = Lid, Color = Color.Rgb(0x6A6488) };
    readonly Model _button = new() { Mesh = Button, Position = new(0.54f, 1.12f, 0.02f) };
    readonly Model _bulb = new() { Mesh = Bulb, Position = Lamp + new Vector3(0, 0, -0.14f) };
    readonly Model _star = new()
    {
        Mesh = Star,
        Color = Color.Rgb(0xFFF6C8),
        Glow = 0.8f,
        Position = Lamp + new Vector3(0, 0.14f, -0.3f),
        Angles = new(-80, 0, 0),
        Scale = default,
    };

    readonly Sprite _light = new()
    {
        Picture = new Spot(0),
        Size = new(6),
        Color = Color.White.Fade(0),
        Position = new(0, 0.6f, -0.6f),
        FacesCamera = true,
        Order = 1,
        // It reaches as far as the tray, whose stacks the finger must find.
        Visible = false,
    };

    /// <summary>
    /// The photo of the latest Flash; the next Flash replaces it.
    /// </summary>
    CameraHexPhoto? _photo;
    Tween? _turning;
    Tween? _zooming;
    Tween? _blinking;

    public CameraHex()
    {
        Body.Add(_head);
        _head.Add(new Model { Mesh = Case });
        _head.Add(_front);
        _front.Add(_barrel);
        _barrel.Add(_lid);
        _front.Add(_button);
        _front.Add(_bulb);
        _front.Add(_star);
        // Hangs on Body rather than on the head, so the glare stays in place when the camera
        // turns.
        Body.Add(_light);
        _barrel.Position = Lens + new Vector3(0, 0, -Calm);
        // Starts open. Wink checks for exactly this zero scale.
        _lid.Scale = default;
    }

    /// <summary>Nobody needs more photos: it shuts its lens.</summary>
    public void Rest()
    {
        Zoom(Asleep, 0.3f);
        Shut(1, 0.2f);
        TurnTo(default, 0.3f);
    }

    public IEnumerator<Wait> Focus(Vector3 way)
    {
        Hum.Play();
        // Opens a lens that Rest may have shut; otherwise Flash could not wink, as Wink leaves a
        // shut lid alone.
        Shut(0, 0.1f);
        TurnTo(way, 0.25f);
        Zoom(0.32f, 0.3f);
        yield return Wait.Seconds(0.34f);
        // The lens first runs out to 0.32 and then back to Calm, like one that searches for its
        // focus.
        Zoom(Calm, 0.2f);
        yield return Wait.Seconds(0.2f);
        _button.PunchScale(new(0, -0.7f, 0), 0.3f, vibrato: 2);
        // Leaves the body squashed at 0.84; the Stretch in Flash brings it back to 1.
        yield return Wait.For(Stretch(0.84f, 0.16f));
    }

    public IEnumerator<Wait> Flash(Vector3 way, Color color)
    {
        Click.Play();
        TurnTo(way, 0.12f);
        Stretch(1, 0.4f);
        Wink();
        _star.Scale = new(0.2f);
        // Grows for 0.1 seconds and shrinks for 0.12, which together make the 0.22 of its turn
        // below.
        _star.ScaleTo(0.8f, 0.1f).Eased(Ease.OutQuad).OnComplete(() => _star.ScaleTo(0, 0.12f));
        _star.RotateBy(new(0, 40, 0), 0.22f);
        _light.Visible = true;
        _light.Color = Color.White.Fade(0.7f);
        // Hidden again once it has faded, because even a clear sprite of this size would lie over
        // the stacks in the tray.
        _light.FadeTo(0, 0.3f).OnComplete(() => _light.Visible = false);
        _photo = _front.Add(new CameraHexPhoto(color) { Position = Slot });
        _photo.Develop(0.42f, 0.3f);
        // Rises by its own height, from 0.12 to 1.1 along the tilted front.
        _photo.MoveTo(Slot + new Vector3(0, CameraHexPhoto.Height, 0), 0.34f).Eased(Ease.OutBack).Delayed(0.1f);
        // The photo is up after 0.44 seconds and developed after 0.72, so both are finished before
        // the caller takes it.
        yield return Wait.Seconds(0.9f);
        TurnTo(default, 0.3f);
        Gone.Play();
    }

    /// <summary>
    /// Needs a Flash before it, as there is no photo until then. It must be called before the next
    /// Flash, which puts another photo in its place.
    /// </summary>
    public Node TakePhoto() => _photo!;

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        TurnTo(way ?? default, 0.25f);
        // Without a way the lens goes back to Calm and the head faces forward; with one it leans
        // out and turns.
        Zoom(way is null ? Calm : Curious, 0.25f);
    }

    protected override void Breathe()
    {
        base.Breathe();
        Wink();
    }

    void Wink()
    {
        // Blinks only if fully open. A lid that is shut or on its way is left alone, so a camera
        // at rest does not open its eye by breathing.
        if (_lid.Scale == default)
            Shut(1, 0.06f).OnComplete(() => Shut(0, 0.1f));
    }

    Tween Shut(float share, float time)
    {
        _blinking?.Stop();
        // Returned so that Wink can open the lid when the closing is done.
        return _blinking = _lid.ScaleTo(share, time);
    }

    void Zoom(float length, float time)
    {
        _zooming?.Stop();
        _zooming = _barrel.MoveTo(Lens + new Vector3(0, 0, -length), time).Eased(Ease.OutBack);
    }

    void TurnTo(Vector3 way, float time)
    {
        _turning?.Stop();
        // Only the sideways part counts: a way with X 0.5 turns the head by -17 degrees, and one
        // straight ahead or back by none.
        _turning = _head.RotateTo(new(0, -MostTurn * way.X, 0), time).Eased(Ease.OutBack);
    }
}
