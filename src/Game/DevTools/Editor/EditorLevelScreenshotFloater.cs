using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;

namespace TessaSort.DevTools;

/// <summary>The picture of the level on whose line the mouse rests. It comes and goes softly, and only changes while the mouse goes from line to line.</summary>
public sealed class EditorLevelScreenshotFloater : Widget
{
    const float HoverDelay = 0.2f;
    const float FadeDuration = 0.2f;

    bool _isHovering;

    public EditorLevelScreenshotFloater()
    {
        Alpha = 0;
        IsTouchable = false;
    }

    /// <summary>Where a level's picture comes from; a level may have none.</summary>
    public required Func<string, Picture?> Find { get; init; }

    public void Show(string levelName)
    {
        StopAll();
        Picture = Find(levelName);
        if (_isHovering)
            Alpha = 1;
        else
            this.After(HoverDelay, () => Fade(isHovering: true));
    }

    public void Hide()
    {
        StopAll();
        this.After(HoverDelay, () => Fade(isHovering: false));
    }

    protected override void Disabled() => (_isHovering, Alpha) = (false, 0);

    void Fade(bool isHovering)
    {
        _isHovering = isHovering;
        this.FadeTo(isHovering ? 1 : 0, FadeDuration);
    }
}
