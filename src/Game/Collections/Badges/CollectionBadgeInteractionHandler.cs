using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;
using TessaSort.Social;

namespace TessaSort.Collections;

/// <summary>The place of a solid medal on a view, as large as its box. The player can flick it.</summary>
sealed class CollectionBadgeInteractionHandler : Widget, ITouchable, IFrameEnd
{
    const int BadgeLayer = 22;
    const float Tilt = 8;
    const float Depth = 60;

    // Of the medal, from its middle to a corner.
    const float Radius = 1.16f;

    readonly SolidLayer _solid = new(BadgeLayer, Tilt) { Order = 100 };
    readonly Node _stand = new() { Scale = default };

    // Shows that the medal can be turned, until somebody has done so.
    readonly Widget _hint = new() { Anchor = Anchor.Fill, IsTouchable = false };
    bool _wasTurned;

    public CollectionBadgeInteractionHandler(BadgeInfo badge)
    {
        Size = new(520);
        Animator = new(badge.Medal?.Invoke() ?? Medals.Town(badge.Type), AnimationConfig);
        _stand.Add(Animator);
        _solid.Add(_stand);
        foreach (int side in new[] { -1, 1 })
            _hint.Add(
                new Widget
                {
                    Anchor = Anchor.At(0.5f + 0.62f * side, 0.44f),
                    Pivot = new(0.5f),
                    Size = new(128, 120),
                    Scale = new(side, 1, 1),
                    Picture = new Flick(),
                }
            );
        Add(_hint);
    }

    public CollectionBadgeAnimationConfig AnimationConfig { get; } = new();

    public CollectionBadgeAnimator Animator { get; }

    /// <summary>The player has only touched it.</summary>
    public Action? Tapped { get; init; }

    void ITouchable.Pressed(Touch touch) => Animator.OnSwipeStart();

    void ITouchable.Dragged(Touch touch)
    {
        Animator.AddTorque(touch.Delta.X);
        if (_wasTurned || !touch.IsDrag)
            return;
        _wasTurned = true;
        _hint.FadeTo(0, 0.3f);
    }

    void ITouchable.Released(Touch touch) => Animator.OnSwipeEnd();

    void ITouchable.Tapped(Touch touch) => Tapped?.Invoke();

    void ITouchable.Cancelled() => Animator.OnSwipeEnd();

    // Wherever the widget is now, and however large.
    void IFrameEnd.FrameEnd()
    {
        var place = Transform;
        float scale = new Vector3(place.M11, place.M12, place.M13).Length();
        _stand.Position = SolidLayer.Place(Middle + new Vector2(0, Animator.Height * scale), Depth);
        _stand.Scale = new(scale * Size.X / (2 * Radius * SolidLayer.Unit));
        _stand.Angles = _solid.Upright;
    }

    protected override void Started()
    {
        // A camera below a widget would move with it.
        FindAbove<UIView>()?.Add(_solid);
        var full = Scale;
        Scale = default;
        this.ScaleTo(full, AnimationConfig.BadgeScaleTime);
    }

    protected override void Destroyed() => _solid.Destroy();
}
