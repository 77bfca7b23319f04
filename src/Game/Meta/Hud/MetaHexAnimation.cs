using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Meta;

/// <summary>Tiles fly from the player's finger round the island and into what he builds.</summary>
sealed class MetaHexAnimation(Camera camera) : Node
{
    // One on each side.
    const int MostAtOnce = 2;
    const float StartScale = 0.62f;
    const float EndScale = 0.3f;

    // They fly between the viewer and the island.
    const float Near = 14;

    readonly Stack<Model> _pool = [];
    readonly Particles _sparks = new(
        new()
        {
            Picture = new Twinkle(),
            Life = (0.2f, 0.4f),
            Speed = (1, 3),
            Size = (0.2f, 0.5f),
            Gravity = default,
        }
    );
    int _thrown;
    int _flying;

    protected override void Created() => Add(_sparks);

    /// <summary>Some have yet to arrive.</summary>
    public bool IsFlying => _flying > 0;

    /// <param name="start">On the canvas.</param>
    /// <param name="target">In the world. It grows meanwhile.</param>
    /// <param name="arrived">All have.</param>
    public void Animate(int count, Vector2 start, Func<Vector3> target, Action arrived)
    {
        // The first brings what is built with, the others are there to be seen.
        for (int i = 0; i < Math.Min(count, MostAtOnce); i++)
            Fly(start, target, i == 0 ? arrived : null);
    }

    void Fly(Vector2 start, Func<Vector3> target, Action? arrived)
    {
        var chance = World.Random;
        int number = _thrown++;
        int side = number % 2 == 0 ? -1 : 1;
        // The bow, in canvas units.
        var (pull, end) = (new Vector2(side * chance.Next(420, 780), 240), new Vector2(side * chance.Next(160, 420), 360));
        var hex = _pool.TryPop(out var idle) ? idle : Add(new Model { Mesh = Pieces.Tile });
        hex.Color = BlockColorConfig.GetStyleForIndex(number % 6).Color;
        _flying++;
        this.Count(0, 1, chance.Next(36, 50) / 100f, Step).Eased(Ease.InOutSine).OnKill(Land);
        Step(0);
        hex.Visible = true;

        void Step(float share)
        {
            float left = 1 - share;
            var to = camera.ToCanvas(target());
            var point =
                left * left * left * start
                + 3 * left * left * share * (start + pull)
                + 3 * left * share * share * (to + end)
                + share * share * share * to;
            // Each in a layer of its own, so that none cuts into another.
            hex.Position = camera.RayAt(point).At(Near + 0.2f * (number % 40));
            // It turns and wavers, but shows the viewer its face.
            float turn = 5 * share + number;
            hex.Rotation = Space.Turned(24 * MathF.Sin(turn) - 52, 0, 24 * MathF.Cos(turn)) * Space.Turned(0, 200 * share, 0);
            hex.Scale = new(float.Lerp(StartScale, EndScale, share));
        }

        void Land()
        {
            _flying--;
            hex.Visible = false;
            _pool.Push(hex);
            _sparks.Burst(1, hex.Position, Color.White);
            arrived?.Invoke();
        }
    }
}
