using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>
/// What flies from a cell to the goal it counts for, in a curve, with a trail, and hits the icon with a few sparks. A flight starts by
/// itself or where its caller puts it into a sequence, and is over when it has landed. What the level does not ask for only sparkles.
/// </summary>
public sealed class BlockMergeParticle : Widget
{
    const float TileTime = 0.85f;
    const float ItemTime = 0.9f;
    const float GrowTime = 0.15f;
    const float StartSize = 150;
    const float EndSize = 70;

    static MergeFlights? _flights;
    static int _count;

    readonly MergeFlights _owner;
    Vector3 _start;
    Vector2 _bend;
    Vector2 _target;
    LevelGoalType _goal;
    Color _color;

    internal BlockMergeParticle(MergeFlights owner) => _owner = owner;

    /// <summary>A cleared colour flies from its cell.</summary>
    public static Tween Create(Vector3 position, HexType type)
    {
        var color = BlockColorConfig.StyleOf(type).Color;
        var goal = GameHudScorePositions.ChangeHexToLevelGoalType(type);
        return Create(position with { Y = 1 }, goal, color, new Portrait(Pieces.Tile, color), TileTime);
    }

    /// <summary>A collected thing flies, with a trail in its colour.</summary>
    public static Tween Create(Vector3 position, LevelGoalType goal, Color color, Picture? icon, float time = ItemTime)
    {
        if (!_flights.IsThere())
            return Statics.Device.World.Root.Run(new Tween(0));
        var flights = _flights;
        if (GameHudScorePositions.GetPosition(goal) is null)
            return flights.Run(new Tween(0)).OnStart(() => flights.Sparkle(position, color));
        BlockMergeParticle? flying = null;
        return flights
            .Count(0, time, time, seconds => flying?.Go(seconds, time))
            .Eased(Ease.Linear)
            .OnStart(() => (flying = flights.Take()).Begin(position, goal, color, icon))
            .OnComplete(() => flights.PlayScoreHit(flying!._target, color))
            .OnComplete(End)
            .OnKill(End);

        void End()
        {
            if (flying is not null)
                flights.GiveBack(flying);
            flying = null;
        }
    }

    /// <summary>A few sparks where a tile of this board has gone.</summary>
    public static void Sparkle(GridSystem grid, Vector3 position, HexType type)
    {
        var flights = grid.IsTutorial ? grid.Sky : _flights;
        if (flights.IsThere())
            flights.Sparkle(position, BlockColorConfig.StyleOf(type).Color);
    }

    /// <summary>Opens the sky over a level.</summary>
    internal static void FlyIn(MergeFlights flights) => _flights = flights;

    void Begin(Vector3 start, LevelGoalType goal, Color color, Picture? icon)
    {
        (_start, _goal, _color, Picture) = (start, goal, color, icon);
        Size = icon is null ? new(StartSize) : icon.Size * (StartSize / icon.Size.Y);
        // Left and right by turns.
        float side = (_count++ & 1) == 0 ? 1 : -1;
        _bend = new(side * World.Random.Next(180, 330), 60);
        Offset = _owner.PlaceOf(start);
    }

    // Off at once, and ever faster.
    internal static float Leap(float share) => share * (0.5f + 0.5f * share * share);

    void Go(float seconds, float time)
    {
        float share = Leap(seconds / time);
        _target = GameHudScorePositions.GetPosition(_goal) ?? _target;
        var from = _owner.PlaceOf(_start);
        var bend = from + _bend;
        var before = Offset;
        Offset = Vector2.Lerp(Vector2.Lerp(from, bend, share), Vector2.Lerp(bend, _target, share), share);
        Scale = new(Ease.OutBack(MathF.Min(1, seconds / GrowTime)) * float.Lerp(1, EndSize / StartSize, share));
        _owner.LeaveTrail(before, Offset, _color);
    }
}
