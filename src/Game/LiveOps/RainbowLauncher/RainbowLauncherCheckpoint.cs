/*
 * Shows a step as a hexagon holding a launcher, its shots and a seal, with a notch beneath. Set
 * puts the scales in place at once, while Reach and Leave animate to the same resting scales:
 * where the player stands the seal is at 1 and the hexagon at HexPulseScale, elsewhere at 0 and 1.
 * All three go through Paint, which keeps IsReached in line with the pictures.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.LiveOps;

/// <summary>A step over its place on the bar: how often its launcher shoots, and whether the player is there.</summary>
sealed class RainbowLauncherCheckpoint : Widget
{
    const float ToyHeight = 36;

    static readonly Hexagon Reached = new(Color.Rgb(0xFFC62E));
    static readonly Hexagon Ahead = new(Color.Rgb(0xE4E8FF));

    readonly RainbowLauncherEventAnimationConfig _config;
    readonly Widget _hex = new() { Size = new(196), Offset = new(0, 34) };
    readonly Widget _toy = new() { Size = new(128), Offset = new(0, ToyHeight) };
    readonly Widget _notch = new()
    {
        Anchor = Anchor.Bottom,
        Pivot = new(0.5f),
        Offset = new(0, -52),
        Size = new(34),
        Picture = new Disc(),
        Color = Color.White.Fade(0.7f),
    };
    readonly Seal _check = Seal.Got;

    public RainbowLauncherCheckpoint(string shots, RainbowLauncherEventAnimationConfig config)
    {
        _config = config;
        Size = new(196, 196);
        Pivot = new(0.5f, 0);
        IsTouchable = false;
        Add(_notch);
        Add(_hex);
        // Toy, label and seal hang in the hexagon and so scale with it; the notch does not.
        _hex.Add(_toy);
        _hex.Add(
            new Label
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 34),
                Text = shots,
                Style = new(56, Color.White) { Outline = Palette.Current.Dark.Bottom },
            }
        );
        (_check.Anchor, _check.Offset) = (Anchor.TopRight, new(-22, -26));
        _hex.Add(_check);
    }

    public bool IsReached { get; private set; }

    /// <summary>As it was when the player last looked.</summary>
    public void Set(bool isReached, bool isLast)
    {
        Paint(isReached);
        _notch.Scale = new(isReached ? 0 : 1);
        _check.Scale = new(isLast ? 1 : 0);
        _hex.Scale = new(isLast ? _config.HexPulseScale : 1);
    }

    /// <summary>The bar has filled up to it.</summary>
    public void Reach()
    {
        // A Leave still running would otherwise work on the same scales against the new tweens.
        Stop();
        Paint(isReached: true);
        Feedbacks.Instance.RainbowLauncherEventViewCheckpoint.Play();
        _notch.ScaleTo(0, _config.NotchShrinkDuration);
        _check.ScaleTo(1, _config.CheckmarkScaleDuration).Eased(Ease.OutBack);
        // With the defaults, 0.3 s and a share of 0.5, it grows to 1.4 in 0.15 s and settles at
        // 1.2 in the other 0.15 s, together with the seal. A share outside 0 to 1 would make one
        // duration negative.
        float growing = _config.CheckmarkScaleDuration * _config.HexPulseOvershootRatio;
        _hex.Sequence()
            .Append(_hex.ScaleTo(_config.HexPulseOvershootScale, growing).Eased(Ease.OutQuad))
            .Append(_hex.ScaleTo(_config.HexPulseScale, _config.CheckmarkScaleDuration - growing).Eased(Ease.OutQuad));
        _toy.JumpTo(new(0, ToyHeight, 0), 40, 1, 2 * _config.CheckmarkScaleDuration);
    }

    /// <summary>The bar has left it, to the next one or back.</summary>
    public void Leave(bool isReached)
    {
        Stop();
        Paint(isReached);
        // Moving on to the next step passes true and the notch stays hidden; falling back passes
        // false and it grows again.
        _notch.ScaleTo(isReached ? 0 : 1, _config.NotchShrinkDuration);
        _check.ScaleTo(0, _config.PreviousTierScaleDownDuration).Eased(Ease.InBack);
        _hex.ScaleTo(1, _config.PreviousTierScaleDownDuration).Eased(Ease.InQuad);
    }

    void Stop()
    {
        // The toy is left out: its hop runs on and ends at its resting height.
        foreach (var part in new[] { _notch, _check, _hex })
            part.StopAll();
    }

    void Paint(bool isReached)
    {
        IsReached = isReached;
        _hex.Picture = isReached ? Reached : Ahead;
        _toy.Picture = isReached ? RainbowLauncherEventSystem.Launcher : RainbowLauncherEventSystem.PaleLauncher;
    }
}
