using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Economy;

/// <summary>The chest that has stood for several rewards: it leaps to where it has room, and opens at once.</summary>
sealed class FanChest : Node
{
    const int ChestLayer = 28;
    const float Tilt = 26;
    const float Depth = 50;
    const float FullSize = 1.9f;

    // As on a ticket or a bookmark.
    const float SmallSize = 0.4f;

    const float Arrival = 0.45f;
    const float Opening = 0.75f;

    static readonly Vector2 Stand = new(0, -740);

    readonly SolidLayer _solid = new(ChestLayer, Tilt) { Order = 100 };
    readonly Chest _chest = new(ChestType.Gold) { Angles = new(0, 22, 0) };
    readonly Node _stand;

    /// <param name="start">Where on the canvas it was shown.</param>
    public FanChest(Vector2 start)
    {
        _stand = _solid.Add(
            new Node
            {
                Position = SolidLayer.Place(start, Depth),
                Angles = _solid.Upright,
                Scale = new(SmallSize),
                Children = [_chest],
            }
        );
        Add(_solid);
    }

    /// <summary>Where rewards come out of it.</summary>
    public static Vector2 Mouth => Stand + new Vector2(0, 250);

    /// <returns>The second of the story at which rewards come out of it.</returns>
    public float Open(Sequence story)
    {
        story.Insert(0, _stand.JumpTo(SolidLayer.Place(Stand, Depth), 2.4f, 1, Arrival).Eased(Ease.InOutSine));
        story.Insert(0, _stand.ScaleTo(FullSize, Arrival).Eased(Ease.OutCubic));
        story.Insert(Arrival, Press(0.22f, 0, 0.3f).Eased(Ease.OutBack));
        story.Insert(Opening - 0.1f, Press(0, 0.22f, 0.1f));
        story.Call(Opening, Feedbacks.Instance.ChestOpen.Play);
        story.Insert(Opening, Press(0.22f, 0, 0.7f).Eased(Ease.OutElastic));
        story.Insert(Opening, Lift(0, 1, 0.4f).Eased(Ease.OutBack));
        return Opening - 0.1f;
    }

    public void Leave(Sequence story)
    {
        story.Insert(0, Lift(1, 0, 0.16f).Eased(Ease.InQuad));
        story.Insert(0.06f, _stand.ScaleTo(0, 0.26f).Eased(Ease.InBack));
    }

    Tween Press(float from, float to, float seconds) => _chest.Count(from, to, seconds, value => _chest.Squash = value);

    Tween Lift(float from, float to, float seconds) => _chest.Count(from, to, seconds, value => _chest.Openness = value);
}
