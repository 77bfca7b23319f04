/*
 * Fills a round body with coins from three parts: a golden ball cut flat at the level, single
 * coins along its wall, and a round patch of coins on the surface. The constructor places them all
 * once; after that setting Level is enough to reshape, scale, move or hide them. Heights are
 * reckoned on a ball of radius 1, from -1 at the bottom to 1 at the top, and brought to size with
 * 0.9 of the room.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Shapes;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Offers;

/// <summary>Coins in something round, up to a level. Only those that can be seen are there.</summary>
sealed class PiggyCoins : Node
{
    const int AtWall = 60;
    const int OnTop = 14;
    const float CoinSize = 0.5f;

    readonly float _room;
    readonly Morph<float> _heap;
    readonly List<Model> _coins = [];
    readonly Node _top = new();

    /// <param name="room">The radius of what they are in.</param>
    public PiggyCoins(float room)
    {
        _room = room;
        var ball = new MeshBuilder().Add(Shape.Ball(1), Rgb(0xE8920A), at: new(0, 0, 0)).Build();
        // CutOff reckons from the middle of the ball, while the mesh has its middle at a height of
        // 1. Hence the step down before and up after it, which the model's position evens out
        // again.
        _heap = new(ball, static (point, height) => CutOff(point - Vector3.UnitY, height) + Vector3.UnitY, 2);
        Add(
            new Model
            {
                Mesh = _heap.Mesh,
                Position = new(0, -0.9f * room, 0),
                Scale = new(0.9f * room),
            }
        );
        for (int i = 0; i < AtWall; i++)
        {
            // These steps spread any number of them evenly.
            float height = 2 * (i + 0.5f) / AtWall - 1;
            // The width of the unit ball at that height. The half step in the height keeps it
            // between about -0.98 and 0.98, so no coin sits right on a pole.
            float width = MathF.Sqrt(1 - height * height);
            var (sin, cos) = MathF.SinCos(2.4f * i);
            var out_ = new Vector3(width * sin, height, width * cos);
            // The far side is never seen.
            if (out_.Z > 0.1f)
                continue;
            _coins.Add(
                Add(
                    new Model
                    {
                        Mesh = Treasures.SmallCoin,
                        Position = 0.9f * room * out_,
                        Rotation = Facing(out_ + 0.16f * new Vector3(MathF.Sin(5 * i), MathF.Cos(3 * i), 0)),
                    }
                )
            );
        }
        for (int i = 0; i < OnTop; i++)
        {
            // The root gives inner and outer rings the same density. The distances run from about
            // 0.13 to 0.84 of the surface's radius, so no coin's middle lies beyond the edge.
            float way = 0.86f * MathF.Sqrt((i + 0.3f) / OnTop);
            var (sin, cos) = MathF.SinCos(2.4f * i);
            _top.Add(
                new Model
                {
                    Mesh = Treasures.SmallCoin,
                    Position = new(way * sin, 0.04f * (i % 3), way * cos),
                    Angles = new(16 * MathF.Sin(2 * i), 50 * i, 16 * MathF.Cos(3 * i)),
                }
            );
        }
        Add(_top);
        Level = 0;
    }

    /// <summary>From 0 to 1.</summary>
    public float Level
    {
        get;
        set
        {
            field = value;
            // Seen from above they stand higher than they do.
            float height = 1.8f * MathF.Pow(Math.Clamp(value, 0, 1), 1.8f) - 0.8f;
            // The height runs from -0.8 at level 0 over about -0.28 at one half to 1 when full.
            // The heap stays a little lower, so that the coins on top rise out of it.
            _heap.Numbers = height - 0.08f;
            // A wall coin grows while the level climbs the sixth of a unit above it. One at height
            // 0 has 0.6 of its size when the level stands at 0.1.
            foreach (var coin in _coins)
                coin.Scale = new(CoinSize * Math.Clamp((height - coin.Position.Y / _room) * 6, 0, 1));
            // The surface narrows towards the top, and the patch with it. When full the width is
            // practically 0, so the patch is hidden.
            float width = MathF.Sqrt(1 - height * height);
            _top.Position = new(0, 0.9f * _room * height, 0);
            _top.Visible = width > 0.1f && value > 0;
            Visible = value > 0;
            foreach (var coin in _top.Children)
                coin.Scale = new(CoinSize);
            _top.Scale = new(0.9f * _room * width, 1, 0.9f * _room * width);
        }
    }

    /// <summary>
    /// Turns a coin's upward axis to the given way. Straight up or down leaves no axis to turn
    /// about, and normalizing that would give no valid number, so it stays unturned.
    /// </summary>
    static Quaternion Facing(Vector3 way)
    {
        way = Vector3.Normalize(way);
        var axis = Vector3.Cross(Vector3.UnitY, way);
        return axis.Length() < 0.01f
            ? Quaternion.Identity
            : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.Acos(Math.Clamp(way.Y, -1, 1)));
    }

    // What would be above the level lies flat on it.
    static Vector3 CutOff(Vector3 point, float height)
    {
        var aside = new Vector3(point.X, 0, point.Z);
        if (point.Y <= height || aside == Vector3.Zero)
            return point with { Y = MathF.Min(point.Y, height) };
        // Points between the level and the top move onto the flat disc: those at the level to its
        // rim, the topmost to its middle. With the level at 0.6 the rim is at 0.8, and a point at
        // 0.8 lands at 0.8 * 0.2 / 0.4 = 0.4. A point right above the middle has no direction and
        // was only lowered before.
        float width = MathF.Sqrt(MathF.Max(0, 1 - height * height)) * (1 - point.Y) / (1 - height);
        return Vector3.Normalize(aside) * width + new Vector3(0, height, 0);
    }
}
