using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>A hammer twice as long as a cell: it comes down from the booster, takes aim, and strikes.</summary>
sealed class HammerAnimation : Node
{
    // In seconds, from the tap.
    const float Aimed = 0.4f;
    const float Drawn = 0.72f;
    const float Struck = 0.86f;
    const float Gone = 1.4f;

    // How the tiles of a smashed stack fly apart: each in another direction, the top one highest.
    const float FlightTime = 0.5f;
    const float Apart = 137.5f;
    const float Far = 2.8f;
    const float High = 2.2f;
    const float Tilt = 80;
    const float Spin = 90;

    static readonly Mesh Hammer = Tools.Hammer();

    /// <summary>A flash with many tips that lies flat on the ground, so that it never hides what is hit.</summary>
    static readonly Mesh Flash = new MeshBuilder()
        .Add(Shape.Extrude(0.08f, 0, 0.05f, Outline.Star(9, 1.7f, 1.08f)), Color.Rgb(0xFF9A2E))
        .Add(Shape.Extrude(0.1f, 0, 0.05f, Outline.Star(9, 1.34f, 0.86f)), Color.Rgb(0xFFF0A0), at: new(0, 0.04f, 0))
        .Build();

    static readonly Spray Chips = new()
    {
        Colors = [Color.White, Color.Rgb(0xFFE07A), Color.Rgb(0xFF9A2E)],
        Life = (0.35f, 0.8f),
        Speed = (4, 10),
        Size = (0.14f, 0.34f),
    };

    // Place over the target and angles: how it comes, looks, draws back, hits, and leaves.
    static readonly (float Time, Vector3 Place, Vector3 Angles)[] Poses =
    [
        (0, new(3.4f, 5, -5), new(-20, -100, -70)),
        (Aimed, new(1.3f, 2.1f, -0.3f), new(-14, -78, -16)),
        (Drawn, new(1.8f, 2.8f, -0.9f), new(-14, -78, -58)),
        (Struck, new(0.75f, 0.75f, 0.2f), new(-14, -78, 24)),
        (1, new(0.9f, 1.3f, 0.2f), new(-14, -78, 6)),
        (Gone, new(2.6f, 4.4f, -4), new(-14, -110, -50)),
    ];

    readonly Cell _cell;
    readonly Model _hammer = new() { Mesh = Hammer, Scale = default };
    readonly Model _flash = new()
    {
        Mesh = Flash,
        Glow = 0.5f,
        Scale = default,
    };
    readonly Particles _chips = new(Chips);

    public HammerAnimation(Cell cell, bool isStack)
    {
        _cell = cell;
        Position = isStack ? cell.WorldPosition + new Vector3(0, cell.Blocks.Count * Block.YDelta, 0) : cell.GetHammerSpawnPosition();
        Add(_flash);
        Add(_hammer);
        Add(_chips);
    }

    /// <summary>Is over in the moment of the blow; the rest follows by itself.</summary>
    public Tween Strike()
    {
        _hammer.ScaleTo(2, 0.3f).Eased(Ease.OutBack);
        this.Count(0, Gone, Gone, Pose).Eased(Ease.Linear).OnKill(Destroy);
        return this.Count(0, 1, Struck, static _ => { }).OnComplete(Hit);
    }

    /// <summary>The tiles have left their cell, and fly away.</summary>
    public void Scatter(IReadOnlyList<Block> tiles)
    {
        for (int i = 0; i < tiles.Count; i++)
        {
            var tile = tiles[i];
            tile.StopAll();
            Add(tile, keepWorldPlace: true);
            var (start, size) = (tile.Position, tile.Scale);
            float height = High * (i + 1) / tiles.Count;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Apart * i));
            tile.Count(0, 1, FlightTime, Fly)
                .Eased(Ease.Linear)
                .OnComplete(() =>
                {
                    BlockMergeParticle.Sparkle(_cell.Grid, tile.WorldPosition, tile.HexType);
                    tile.Destroy();
                });

            void Fly(float share)
            {
                tile.Position = start + new Vector3(Far * cos * share, 4 * height * share * (1 - share), Far * sin * share);
                tile.Angles = new Vector3(Tilt * sin, Spin, -Tilt * cos) * share;
                tile.Scale = size * (1 - 0.3f * share) * (1 - Ease.InQuad(Ease.Share(share, 0.6f, 1)));
            }
        }
    }

    void Pose(float time)
    {
        int next = 1;
        while (next < Poses.Length - 1 && time > Poses[next].Time)
            next++;
        var (from, to) = (Poses[next - 1], Poses[next]);
        float share = Ease.Share(time, from.Time, to.Time);
        share = to.Time == Struck ? share * share * share : Ease.InOutSine(share);
        _hammer.Position = Vector3.Lerp(from.Place, to.Place, share);
        _hammer.Angles = Vector3.Lerp(from.Angles, to.Angles, share);
    }

    void Hit()
    {
        Feedbacks.Instance.HammerHit.Play();
        HapticsSystem.PlayHeavyHaptic();
        _chips.Burst(26);
        _flash.Position = _cell.WorldPosition + new Vector3(0, Block.YDelta, 0) - Position;
        _flash.ScaleTo(1, 0.08f).Eased(Ease.OutQuad).OnComplete(() => _flash.ScaleTo(0, 0.2f).Eased(Ease.InQuad));
        _hammer.ScaleTo(0, Gone - Struck - 0.2f).Eased(Ease.InBack).Delayed(0.2f);
        _cell.PunchScale(new(0.12f, -0.35f, 0.12f), 0.35f, 3);
        // The ground passes the blow on.
        foreach (var neighbour in _cell.Neighbours)
            neighbour.PunchPosition(new(0, 0.22f, 0), 0.35f, 3);
    }
}
