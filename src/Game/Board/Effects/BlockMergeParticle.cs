using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>What flies from a cell to the goal it counts for, in a curve, with a trail, and hits the icon with a few sparks.</summary>
public sealed class BlockMergeParticle : Widget
{
    const float TileTime = 0.85f;
    const float ItemTime = 1.1f;
    const float StartSize = 150;
    const float EndSize = 70;

    static MergeFlights? _flights;
    static int _count;

    readonly MergeFlights _owner;
    Color _color;

    internal BlockMergeParticle(MergeFlights owner) => _owner = owner;

    /// <summary>A cleared colour flies from its cell.</summary>
    public static void Create(Vector3 position, HexType type, Action arrived, float delay)
    {
        var color = BlockColorConfig.StyleOf(type).Color;
        Create(
            position with
            {
                Y = 1,
            },
            GameHudScorePositions.ChangeHexToLevelGoalType(type),
            color,
            new Portrait(Pieces.Tile, color),
            arrived,
            delay,
            TileTime
        );
    }

    /// <summary>A collected thing flies, with a trail in its colour.</summary>
    public static void Create(
        Vector3 position,
        LevelGoalType goal,
        Color color,
        Picture? icon,
        Action arrived,
        float delay,
        float time = ItemTime
    )
    {
        if (_flights.IsThere())
            _flights.Take().Fly(_flights.PlaceOf(position), goal, color, icon, arrived, delay, time);
        else
            arrived();
    }

    /// <summary>A few sparks where a tile has gone.</summary>
    public static void Sparkle(Vector3 position, HexType type)
    {
        if (_flights.IsThere())
            _flights.Sparkle(position, BlockColorConfig.StyleOf(type).Color);
    }

    /// <summary>Opens the sky over a level.</summary>
    internal static void FlyIn(MergeFlights flights) => _flights = flights;

    void Fly(Vector2 from, LevelGoalType goal, Color color, Picture? icon, Action arrived, float delay, float time)
    {
        (Picture, _color) = (icon, color);
        Size = icon is null ? new(StartSize) : icon.Size * (StartSize / icon.Size.Y);
        Offset = from;
        Scale = default;
        // Left and right by turns.
        float side = (_count++ & 1) == 0 ? 1 : -1;
        var to = GameHudScorePositions.GetPosition(goal);
        var bend = new Vector2(from.X + side * World.Random.Next(150, 330), from.Y - 140);
        this.Sequence()
            .Wait(delay)
            .Append(this.ScaleTo(1, 0.18f).Eased(Ease.OutBack))
            .Append(this.Count(0, 1, time, share => Go(from, bend, to, share)).Eased(Ease.InCubic))
            .Join(this.ScaleTo(EndSize / StartSize, time).Eased(Ease.InQuad))
            .OnComplete(() =>
            {
                _owner.PlayScoreHit(to, _color);
                _owner.GiveBack(this);
                arrived();
            });
    }

    void Go(Vector2 from, Vector2 bend, Vector2 to, float share)
    {
        var before = Offset;
        Offset = Vector2.Lerp(Vector2.Lerp(from, bend, share), Vector2.Lerp(bend, to, share), share);
        _owner.LeaveTrail(before, Offset, _color);
    }
}
