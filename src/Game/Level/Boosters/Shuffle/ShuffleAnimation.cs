using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>The old stacks go round each other and away, and the new ones tumble down one after the other.</summary>
sealed class ShuffleAnimation : Node
{
    /// <summary>So many seconds after the tap there is room for the first new stack.</summary>
    public const float Cleared = 0.5f;

    const float Whirled = 0.65f;
    const float Apart = 0.13f;
    const float FallTime = 0.32f;
    const float FallHeight = 6;

    // The way of the old ones, in degrees and as far as it reaches to the sides and in depth.
    const float Turns = 400;
    const float Width = 2.3f;
    const float Depth = 1.5f;

    static readonly FeedbackPlayer Whirl = new(() => Effects.Swish("G4 C5 E5"));
    static readonly FeedbackPlayer Landed = new(() => Effects.Land("C4"))
    {
        Haptic = HapticsSystem.PlayLightHaptic,
        PitchController = new(0, 2, 4, 7, 9, 12),
    };

    static readonly Mesh Puff = Shape.Ball(0.5f);

    static readonly Spray Dust = new()
    {
        Mesh = Puff,
        Direction = Vector3.UnitZ,
        Life = (0.3f, 0.6f),
        Spread = 25,
        Speed = (1, 3),
        Size = (0.2f, 0.5f),
        Gravity = default,
    };

    readonly LandingBurst _dust = new(Dust);

    // Turned first and drawn out then, as the way of the stacks is.
    readonly Node _oval = new() { Position = new(0, 0.9f, 0) };
    readonly Node _trails = new();
    readonly List<(Piece Piece, Vector3 Place, float Angle)> _old = [];

    public ShuffleAnimation(IEnumerable<TrayItem> slots)
    {
        Add(_dust);
        Add(_oval).Add(_trails);
        foreach (var slot in slots.OrderBy(static slot => slot.Position.X))
        {
            if (slot.GiveAway() is not { } piece)
                continue;
            float angle = 180 - 120 * _old.Count;
            _old.Add((Add(piece), slot.Position + piece.Position, angle));
            _trails.Add(
                new Sprite
                {
                    Picture = new Swoosh(-100, 0, 0.3f),
                    Size = new(2),
                    Angles = new(90, 0, -angle),
                }
            );
        }
    }

    /// <summary>The new stacks belong to their slots already, and come down to them.</summary>
    public void Bring(IEnumerable<TrayItem> slots)
    {
        float delay = Cleared;
        foreach (var slot in slots.OrderBy(static slot => slot.Position.X))
        {
            float wait = delay;
            slot.Arrive(piece => Fall(piece, wait));
            delay += Apart;
        }
    }

    protected override void Created()
    {
        Whirl.Play();
        this.Count(0, 1, Whirled, Turn).Eased(Ease.Linear);
        // The dust of the last one has settled.
        this.Count(0, 1, 2, static _ => { }).OnKill(Destroy);
    }

    void Turn(float share)
    {
        float turn = -Turns * Ease.InOutSine(share);
        float reach = Ease.Share(share, 0, 0.35f);
        float left = 1 - Ease.InQuad(Ease.Share(share, 0.45f, 1));
        foreach (var (piece, place, angle) in _old)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle + turn));
            var round = new Vector3(Width * cos * left, 1, Depth * sin * left);
            piece.Position = Vector3.Lerp(place, round, Ease.InOutSine(reach));
            piece.Angles = new Vector3(16 * sin, 0, -16 * cos) * reach;
            piece.Scale = new(left * (1 - 0.2f * reach));
        }
        _trails.Angles = new(0, -turn, 0);
        _oval.Scale = new(1.12f * Width * left, 1, 1.12f * Depth * left);
        foreach (var trail in _trails.FindAll<Sprite>())
            trail.Color = Color.White.Fade(Ease.Share(share, 0.2f, 0.4f));
    }

    Tween Fall(Piece piece, float delay)
    {
        Drop(0);
        return piece.Count(0, 1, FallTime, Drop).Eased(Ease.Linear).Delayed(delay).OnComplete(Land);

        void Drop(float share)
        {
            float left = 1 - share;
            piece.Position = new(0, FallHeight * (1 - share * share), 0);
            piece.Angles = new Vector3(-20, 0, 34) * left;
            piece.Scale = new(MathF.Min(1, 4 * share));
        }

        void Land()
        {
            Landed.Play();
            _dust.Burst(13, piece.WorldPosition);
            piece.PunchScale(new(0.14f, -0.26f, 0.14f), 0.35f, 3);
        }
    }
}
