/*
 * Moves tiles from board and tray into a vacuum cleaner and destroys them there. VacuumBooster
 * calls Come, waits, calls Swallow if there is something to take, waits again, and then calls
 * Leave, which also removes the machine. Swallow turns the tiles into a list of flights with start
 * times and runs a single tween; on each step of it Suck works out hose, wind and tiles from the
 * time passed. The tiles become children of this node, so the caller must have done its counting
 * before.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>
/// A vacuum cleaner in the colour that it takes. It rolls in beside the tray, draws a breath, and the tiles come to it in one long stream, the
/// nearest first.
/// </summary>
sealed class VacuumAnimation : Node
{
    const float RollTime = 0.5f;
    const float ReadyTime = 1;

    // From the first tile that leaves to the last one, and how long each flies.
    const float StreamTime = 0.75f;
    const float FlightTime = 0.55f;
    /// <summary>
    /// Between the tiles of one stack, on top of the stack's own start, so a high stack goes on
    /// streaming after StreamTime.
    /// </summary>
    const float TileDelay = 0.025f;

    const float Size = 1.5f;
    const float Away = 6;
    const int Winds = 3;

    static readonly Vector3 Place = new(2.9f, 0.4f, 3.6f);

    // The way of what it has swallowed, from its mouth into its belly.
    static readonly Vector3[] Hose = [new(-1.2f, 1.5f, 0.1f), new(-1.5f, 1, 0), new(-1.3f, 0.4f, -0.4f), new(-0.5f, 0.5f, -0.3f)];

    static readonly FeedbackPlayer Suction = new(() => Effects.Steam("G4 C5 E5 G5 C6")) { Haptic = HapticsSystem.PlayMediumHaptic };
    static readonly FeedbackPlayer Swallowed = new(() => Effects.Pop("C5"))
    {
        Haptic = HapticsSystem.PlayLightHaptic,
        PitchController = new(0, 2, 4, 7, 9, 12, 14, 16, 19) { Back = 3 },
    };
    static readonly FeedbackPlayer Full = new(() => Effects.Boing("C4 G4"));

    /// <summary>
    /// Its number is the way that Bulge gets: 0 to 1 along the hose, or below zero for no bulge.
    /// </summary>
    readonly Morph<float> _shape;
    readonly Model _body;
    readonly Node _mouth = new() { Position = new(-1.53f, 1.74f, 0), Angles = new(-12, 0, 38) };
    readonly Sprite[] _winds = new Sprite[Winds];
    /// <summary>
    /// Only tiles that have yet to arrive; Suck takes each out as it destroys it.
    /// </summary>
    readonly List<Flight> _flights = [];

    public VacuumAnimation(HexType type)
    {
        _shape = new(Tools.Vacuum(BlockColorConfig.StyleOf(type).Color), Bulge, -1);
        (Position, Scale) = (Place + new Vector3(Away, 0, 0), new(Size));
        Add(new Shadow(2.6f));
        _body = Add(new Model { Mesh = _shape.Mesh });
        _body.Add(_mouth);
        for (int i = 0; i < Winds; i++)
            _winds[i] = _mouth.Add(
                new Sprite
                {
                    Picture = new Swoosh(-200, 0, 0.12f),
                    Size = new(2),
                    Color = Color.Clear,
                }
            );
    }

    public Vector3 MouthPlace => _mouth.WorldPosition;

    /// <summary>Is over when it is ready.</summary>
    public Tween Come()
    {
        this.MoveTo(Place, RollTime).Eased(Ease.OutCubic).OnComplete(() => _body.PunchAngles(new(0, 0, 10), 0.4f, 3));
        // Starts when the rolling ends at 0.5 and lasts 0.4, which leaves a tenth of a second of
        // held breath before Come is over.
        _body.ScaleTo(new Vector3(1.12f, 0.86f, 1.12f), ReadyTime - RollTime - 0.1f).Eased(Ease.InOutSine).Delayed(RollTime);
        // Changes nothing and serves only as a clock for the caller to wait on.
        return this.Count(0, 1, ReadyTime, static _ => { });
    }

    /// <summary>Is over with the last tile. As the first one of a stack leaves, the others sink together.</summary>
    public Tween Swallow(IReadOnlyList<TakenTiles> stacks)
    {
        Suction.Play();
        _body.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        // Needs at least one stack, and a tile in each: Min fails on an empty list, and so does
        // Tiles[0]. VacuumBooster drops empty stacks and skips the call when none is left.
        float[] ways = [.. stacks.Select(stack => Vector3.Distance(stack.Tiles[0].WorldPosition, MouthPlace))];
        // The extra 0.1 keeps the divisor below from being zero when there is one stack or all are
        // equally far.
        var (nearest, farthest) = (ways.Min(), ways.Max() + 0.1f);
        for (int i = 0; i < ways.Length; i++)
        {
            var (tiles, cell) = stacks[i];
            // Stacks of the tray go at once, those on cells by distance. With ways of 2 and 5, the
            // starts are 0 and 0.75 * 3 / 3.1, about 0.73.
            float start = cell is null ? 0 : StreamTime * (ways[i] - nearest) / (farthest - nearest);
            if (cell is not null)
                cell.After(start, cell.ReDistribute);
            // The top one first.
            foreach (var tile in tiles.Reverse())
            {
                // A tween still running on the tile would compete with Fly, which sets its place
                // on each step.
                tile.StopAll();
                Add(tile, keepWorldPlace: true);
                // Read after Add, when the values count from this node; Fly reckons in the same
                // space.
                _flights.Add(new(tile, start, tile.Position, tile.Rotation, tile.Scale));
                start += TileDelay;
            }
        }
        float time = _flights.Max(static flight => flight.Start) + FlightTime;
        // Linear, and counted from 0 to its own length, so that the number Suck gets is the
        // seconds passed, which the flights' starts are compared with.
        return this.Count(0, time, time, Suck).Eased(Ease.Linear);
    }

    public void Leave()
    {
        foreach (var wind in _winds)
            wind.Visible = false;
        (_shape.Numbers, _body.Angles) = (-1, default);
        Full.Play();
        _body.PunchScale(new(0.2f, -0.2f, 0.2f), 0.4f, 3);
        this.MoveTo(Place + new Vector3(Away, 0, 0), 0.4f).Eased(Ease.InBack).Delayed(0.2f).OnKill(Destroy);
    }

    // What it has swallowed shows in its hose.
    static Vector3 Bulge(Vector3 point, float way)
    {
        if (way < 0)
            return point;
        float part = way * (Hose.Length - 1);
        // At way 1, part is 3, and the limit of 2 keeps from + 1 inside the array while the lerp
        // still reaches the last point. At 0.5, part is 1.5: halfway between points 1 and 2.
        int from = Math.Min((int)part, Hose.Length - 2);
        var off = point - Vector3.Lerp(Hose[from], Hose[from + 1], part - from);
        // Pushes the point away from the middle of the bulge, by less the farther off it is: at a
        // distance of 0.35 the factor is 0.9 / e, about 0.33, so it moves some 0.12.
        return point + off * (0.9f * MathF.Exp(-off.LengthSquared() / 0.12f));
    }

    void Suck(float time)
    {
        _shape.Numbers = 4 * time % 1;
        _body.Angles = new(0, 0, 1.5f * MathF.Sin(70 * time));
        for (int i = 0; i < Winds; i++)
        {
            // Runs from 0 to 1 twice a second, each wind a third behind the next. The sine below
            // makes a wind clear at both ends, which hides its leap from the mouth back to the
            // start.
            float near = (2 * time + (float)i / Winds) % 1;
            (_winds[i].Position, _winds[i].Angles) = (new(0, 2.4f * (1 - near), 0), new(90, 0, 500 * time + 120 * i));
            _winds[i].Scale = new(float.Lerp(1.5f, 0.5f, near));
            _winds[i].Color = Color.White.Fade(0.8f * MathF.Sin(MathF.PI * near));
        }
        // Backwards, since RemoveAt shifts the flights behind the one removed.
        for (int i = _flights.Count - 1; i >= 0; i--)
        {
            var flight = _flights[i];
            float share = Ease.Share(time, flight.Start, flight.Start + FlightTime);
            Fly(flight, share);
            if (share < 1)
                continue;
            _flights.RemoveAt(i);
            flight.Tile.Destroy();
            Swallowed.Play();
        }
    }

    // First up out of its stack, then down the middle of the wind.
    void Fly(Flight flight, float share)
    {
        if (share <= 0)
            return;
        // Slow at first and three times as fast at the end: half of the time brings a tile 0.35 of
        // the way.
        float way = share * (0.6f + 0.4f * share * share);
        var (tile, _, start, turn, size) = flight;
        // Asked anew on each step, because the mouth shakes with the body.
        var end = FromWorld(MouthPlace);
        var before = FromWorld(_mouth.ToWorld(new(0, 2, 0)));
        var above = start + new Vector3(0, 2, 0);
        var middle = Vector3.Lerp(above, before, way);
        // A cubic Bézier curve through nested lerps, with the points start, above, before and end.
        // The tile thus leaves straight up and comes in along the axis of the mouth, without
        // cutting through its stack sideways.
        tile.Position = Vector3.Lerp(
            Vector3.Lerp(Vector3.Lerp(start, above, way), middle, way),
            Vector3.Lerp(middle, Vector3.Lerp(before, end, way), way),
            way
        );
        tile.Rotation = Quaternion.Slerp(turn, _mouth.Rotation, way);
        tile.Scale = size * float.Lerp(1, 0.3f, Ease.InQuad(way));
    }

    readonly record struct Flight(Block Tile, float Start, Vector3 Place, Quaternion Turn, Vector3 Size);
}
