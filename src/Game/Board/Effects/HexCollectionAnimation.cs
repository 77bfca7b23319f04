using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>
/// Lets a collected thing itself fly to the goal it counts for. This second camera looks where the level's own does, but over the display,
/// and sees nothing else.
/// </summary>
public sealed class HexCollectionAnimation : Camera, IFrameEnd
{
    public const float FlightTime = 0.7f;

    const float VanishTime = 0.2f;
    const float EndScale = 0.3f;
    const int FlightLayer = 30;

    // Behind this lies the whole board.
    const float Near = 5;

    static readonly Color Sparks = Color.Rgb(0xFFC62E);

    static HexCollectionAnimation? _sky;

    readonly Camera _level;
    readonly MergeFlights _flights;

    internal HexCollectionAnimation(Camera level, MergeFlights flights)
    {
        (_level, _flights, _sky) = (level, flights, this);
        Layers = 1u << FlightLayer;
        Order = flights.Order - 1;
    }

    /// <summary>
    /// The thing leaves where it hangs, and is gone when it has arrived. As with every flight, the caller may put it into a sequence.
    /// </summary>
    public static Tween Play(Node item, LevelGoalType goal, float time = FlightTime) =>
        _sky.IsThere() && GameHudScorePositions.GetPosition(goal) is not null
            ? _sky.Fly(item, goal, time)
            : item.ScaleTo(0, VanishTime).Eased(Ease.InBack).OnComplete(item.Destroy);

    public void FrameEnd()
    {
        (WorldPosition, WorldRotation) = (_level.WorldPosition, _level.WorldRotation);
        Size = _level.Size;
    }

    Tween Fly(Node item, LevelGoalType goal, float time)
    {
        var (start, side, scale) = (Vector3.Zero, Vector3.Zero, Vector3.Zero);
        var target = Vector2.Zero;
        return this.Count(0, 1, time, Go)
            .Eased(BlockMergeParticle.Leap)
            .OnStart(Begin)
            .OnComplete(() => _flights.PlayScoreHit(target, Sparks))
            .OnComplete(item.Destroy)
            .OnKill(item.Destroy);

        void Begin()
        {
            Parent!.Add(item, keepWorldPlace: true);
            item.Layer = FlightLayer;
            (start, scale) = (item.WorldPosition, item.Scale);
            side = start + new Vector3(1.5f, 0, -0.3f + 0.2f * World.Random.NextSingle());
        }

        void Go(float share)
        {
            target = GameHudScorePositions.GetPosition(goal) ?? target;
            var end = _level.RayAt(target).At(Near);
            item.WorldPosition = Vector3.Lerp(Vector3.Lerp(start, side, share), Vector3.Lerp(side, end, share), share);
            item.Scale = scale * float.Lerp(1, EndScale, share);
        }
    }
}
