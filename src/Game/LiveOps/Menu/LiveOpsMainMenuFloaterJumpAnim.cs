/*
 * Makes a small picture pop up, fly along a curve while it turns and shrinks, and report that it
 * has landed. The constructor hides it at scale zero; Fly reads Offset as the start, so that must
 * be set first.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.LiveOps;

/// <summary>A thing on its way into a button of the main menu, along a bow that begins beside the button's place.</summary>
sealed class LiveOpsMainMenuFloaterJumpAnim : Widget
{
    readonly LiveOpsMainMenuFloaterConfig _config;

    public LiveOpsMainMenuFloaterJumpAnim(LiveOpsMainMenuFloaterConfig config)
    {
        _config = config;
        Size = new(config.StartSize);
        Scale = default;
    }

    public void Fly(Vector2 destination, float delay, Action landed)
    {
        var from = Offset;
        // The bend lies 76 units past the target, seen from the start, and a fifth of the way in
        // height: from (300, 100) to (0, 600) it is (-76, 200).
        var bend = new Vector2(destination.X - MathF.Sign(from.X - destination.X) * 76, float.Lerp(from.Y, destination.Y, 0.2f));
        // The end comes first, then two control points. Each goes two thirds of the way to the
        // bend, which gives the cubic form of a curve with that single bend.
        Vector3[] bow = [new(destination, 0), new(Vector2.Lerp(from, bend, 2f / 3), 0), new(Vector2.Lerp(destination, bend, 2f / 3), 0)];
        float time = _config.FloaterJumpDuration;
        var story = this.Sequence();
        story.Insert(
            delay,
            this.ScaleTo(1, _config.FloaterAppearScaleDuration).Eased(Ease.OutBack).OnStart(Feedbacks.Instance.CollectibleSpawn.Play)
        );
        delay += _config.FloaterAppearScaleDuration;
        story.Insert(delay, this.MoveAlong(bow, time).Eased(Ease.InOutSine));
        story.Insert(delay, this.ScaleTo(_config.EndSize / _config.StartSize, time));
        story.Insert(delay, this.RotateBy(new(0, 0, 200), time));
        story.OnComplete(() =>
        {
            Feedbacks.Instance.CollectibleToIcon.Play();
            landed();
        });
        story.OnKill(Destroy);
    }
}
