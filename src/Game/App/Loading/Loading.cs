using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>
/// Takes the player from one scene to another, and survives them all. A scene that is ready within a few frames comes softly in the place
/// of the one before; while he waits for a slower one, or for the services that start with the game, an overlay covers the window.
/// </summary>
public sealed class Loading : Node, IFrame
{
    // Just below the overlay, and above everything that belongs to a scene.
    const int BeforeOrder = 999;

    // What happens in a frame of a sixtieth of a second, whatever the frame rate is.
    const float FramesPerSecond = 60;
    const float Approach = 0.25f;
    const float FadeStep = 0.15f;
    const float CrossfadeStep = 0.08f;
    const float PatientFrames = 18;

    // A hitch while a scene is built shall not swallow the whole fade.
    const float MostFrames = 3;

    // The game starts so fast that its name would only flash by: the first bar takes at least so long to fill.
    const float GreetingSeconds = 0.25f;

    static Loading? _loading;

    readonly Afterimage _before = new() { Order = BeforeOrder, Visible = false };
    readonly LoadingOverlay _view;
    float _waited;
    float _progress;
    float _greeted;

    public Loading(LoadingOverlay view)
    {
        Add(_before);
        _view = Add(view);
        _loading = this;
    }

    public static event Action? LoadingStarted;

    /// <summary>What covered it is gone, and the screen is the player's.</summary>
    public static event Action? LoadingCompleted;

    /// <summary>Something is being loaded, or covers the screen still.</summary>
    public static bool IsOn => _loading is { Visible: true };

    /// <summary>How far the scene is, from 0 to 1.</summary>
    public static float SceneProgress { get; set; }

    /// <summary>How far the services are that start with the game, from 0 to 1.</summary>
    public static float SdkProgress { get; set; }

    /// <summary>Holds what the player sees until <see cref="SceneProgress"/> is 1; whoever loads a scene or builds one anew calls this first.</summary>
    public static void Init()
    {
        SceneProgress = 0;
        _loading?.Show();
    }

    public void Show()
    {
        // The first scene follows the start of the game behind the same overlay, whose bar goes on from where it is.
        if (!Visible || !_view.Visible || _progress >= 1)
        {
            _before.Take();
            // What has just been closed goes with that picture. Still shrinking below it, it would be seen twice.
            foreach (var popup in World.Root.FindAll<Popup>().Where(popup => popup.IsLeaving).ToArray())
                popup.Destroy();
            _before.Visible = Visible = true;
            _view.Visible = false;
            _waited = _progress = 0;
        }
        LoadingStarted.Tell();
    }

    void IFrame.Frame()
    {
        float frames = MathF.Min(World.Clock.RealDelta * FramesPerSecond, MostFrames);
        if (_view.Visible)
            Fill(frames);
        else if (SceneProgress >= 1 && SdkProgress >= 1)
            Crossfade(frames);
        else if ((_waited += frames) > PatientFrames)
            Cover();
    }

    void Crossfade(float frames)
    {
        _before.Alpha -= CrossfadeStep * frames;
        if (_before.Alpha <= 0)
            Complete();
    }

    void Cover()
    {
        _view.Alpha = 0;
        _view.SetFillAmount(0);
        _view.Visible = true;
    }

    void Fill(float frames)
    {
        _greeted = MathF.Min(_greeted + World.Clock.RealDelta / GreetingSeconds, 1);
        float target = Math.Clamp((SceneProgress + SdkProgress) * 0.5f, 0, _greeted);
        if (_progress < target)
        {
            _progress += (target - _progress) * (1 - MathF.Pow(1 - Approach, frames));
            if (_progress > 0.97f)
                _progress = 1;
            else if (target - _progress < 0.001f)
                _progress = target;
            _view.SetFillAmount(_progress);
        }
        if (_before.Visible)
        {
            _view.Alpha = MathF.Min(_view.Alpha + FadeStep * frames, 1);
            _before.Visible = _view.Alpha < 1;
        }
        else if (_progress >= 1)
            Lift(frames);
    }

    void Lift(float frames)
    {
        _view.Alpha -= FadeStep * frames;
        if (_view.Alpha > 0)
            return;
        _view.HideLogos();
        Complete();
    }

    void Complete()
    {
        Visible = false;
        LoadingCompleted.Tell();
    }
}
