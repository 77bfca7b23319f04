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
    const float FlightTime = 0.7f;
    const float EndScale = 0.3f;
    const int FlightLayer = 30;

    // Behind this lies the whole board.
    const float Near = 5;

    static HexCollectionAnimation? _sky;

    readonly Camera _level;
    readonly MergeFlights _flights;

    internal HexCollectionAnimation(Camera level, MergeFlights flights)
    {
        (_level, _flights, _sky) = (level, flights, this);
        Layers = 1u << FlightLayer;
        Order = flights.Order - 1;
    }

    /// <summary>The thing leaves where it hangs, and is gone when it has arrived.</summary>
    public static void Play(Node item, LevelGoalType goal, Action arrived, float time = FlightTime, float delay = 0)
    {
        if (!_sky.IsThere())
        {
            item.Destroy();
            arrived();
            return;
        }
        _sky.Fly(item, goal, arrived, time, delay);
    }

    public void FrameEnd()
    {
        (WorldPosition, WorldRotation) = (_level.WorldPosition, _level.WorldRotation);
        Size = _level.Size;
    }

    void Fly(Node item, LevelGoalType goal, Action arrived, float time, float delay)
    {
        Parent!.Add(item, keepWorldPlace: true);
        item.Layer = FlightLayer;
        var icon = GameHudScorePositions.GetPosition(goal);
        var start = item.WorldPosition;
        var side = start + new Vector3(1.5f, 0, -0.3f + 0.2f * World.Random.NextSingle());
        item.ScaleTo(item.Scale * EndScale, time).Eased(Ease.InQuint).Delayed(delay);
        item.WorldMoveAlong([_level.RayAt(icon).At(Near), side, start], time)
            .Eased(Ease.InQuint)
            .Delayed(delay)
            .OnComplete(() =>
            {
                _flights.PlayScoreHit(icon, Color.White);
                item.Destroy();
                arrived();
            });
    }
}
