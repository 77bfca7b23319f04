using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>
/// Covers the window while the game changes from one scene to another. It lifts once the scene is in and the services have started,
/// and survives every scene.
/// </summary>
public sealed class Loading : Node, IFrame
{
    // What happens in a frame of a sixtieth of a second, whatever the frame rate is.
    const float FramesPerSecond = 60;
    const float Approach = 0.25f;
    const float FadeStep = 0.15f;

    // A hitch while a scene is built shall not swallow the whole fade.
    const float MostFrames = 3;

    // The game starts so fast that its name would only flash by: the first bar takes at least so long to fill.
    const float GreetingSeconds = 0.8f;

    static Loading? _loading;

    readonly LoadingOverlay _view;
    float _progress;
    float _greeted;

    public Loading(LoadingOverlay view)
    {
        _view = Add(view);
        _loading = this;
    }

    public static event Action? LoadingStarted;

    /// <summary>The overlay is gone, and the screen below it is the player's.</summary>
    public static event Action? LoadingCompleted;

    /// <summary>How far the scene is, from 0 to 1.</summary>
    public static float SceneProgress { get; set; }

    /// <summary>How far the services are that start with the game, from 0 to 1.</summary>
    public static float SdkProgress { get; set; }

    /// <summary>Shows the overlay; whoever loads a scene calls this first.</summary>
    public static void Init()
    {
        SceneProgress = 0;
        _loading?.Show();
    }

    public void Show()
    {
        // The first scene follows the start of the game behind the same overlay, whose bar goes on from where it is.
        if (!Visible || _progress >= 1)
            _progress = 0;
        _view.Alpha = 1;
        _view.SetFillAmount(_progress);
        Visible = true;
        LoadingStarted.Tell();
    }

    void IFrame.Frame()
    {
        float frames = MathF.Min(World.Clock.RealDelta * FramesPerSecond, MostFrames);
        _greeted = MathF.Min(_greeted + frames / FramesPerSecond / GreetingSeconds, 1);
        float target = Math.Clamp((SceneProgress + SdkProgress) * 0.5f, 0, _greeted);
        if (_progress < target)
        {
            _progress += (target - _progress) * (1 - MathF.Pow(1 - Approach, frames));
            if (_progress > 0.99f)
                _progress = 1;
            else if (target - _progress < 0.001f)
                _progress = target;
            _view.SetFillAmount(_progress);
        }
        if (_progress >= 1)
            Hide(frames);
    }

    void Hide(float frames)
    {
        _view.Alpha -= FadeStep * frames;
        if (_view.Alpha > 0)
            return;
        _view.HideLogos();
        Visible = false;
        LoadingCompleted.Tell();
    }
}
