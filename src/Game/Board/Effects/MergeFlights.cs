using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Board;

/// <summary>The sky over a level, through which all that was collected flies to its goal: over the board and over the display.</summary>
public sealed class MergeFlights : Canvas
{
    const float DotDistance = 16;
    const int MostDots = 8;

    static readonly Spray Sparks = new()
    {
        Size = (14, 34),
        Speed = (160, 460),
        Gravity = default,
        Spread = 180,
        Life = (0.25f, 0.5f),
    };

    // Around the icon, not over it.
    static readonly Spray Hits = Sparks with { Radius = 56, Speed = (220, 520) };

    static readonly Spray Trail = new()
    {
        Size = (26, 40),
        Speed = (0, 30),
        Gravity = default,
        Spread = 180,
        Life = (0.2f, 0.35f),
        Growth = static share => 1 - share,
        Fade = static share => 0.6f * (1 - share),
    };

    readonly List<BlockMergeParticle> _idle = [];
    readonly Camera _camera;
    readonly Particles _trail = new(Trail);
    readonly Particles _sparks = new(Sparks);
    readonly Particles _hits = new(Hits);

    public MergeFlights(Camera camera)
    {
        _camera = camera;
        Order = 50;
        IsTouchable = false;
        Add(_trail);
        Add(_sparks);
        Add(_hits);
    }

    public Vector2 PlaceOf(Vector3 point) => _camera.ToCanvas(point);

    internal BlockMergeParticle Take()
    {
        if (_idle.Count == 0)
            return Add(new BlockMergeParticle(this));
        var particle = _idle[^1];
        _idle.RemoveAt(_idle.Count - 1);
        particle.Visible = true;
        return particle;
    }

    internal void GiveBack(BlockMergeParticle particle)
    {
        particle.Visible = false;
        _idle.Add(particle);
    }

    /// <summary>Dots on the way from one frame's place to the next's, the closer the slower it flies.</summary>
    public void LeaveTrail(Vector2 from, Vector2 to, Color color)
    {
        int dots = Math.Clamp((int)(Vector2.Distance(from, to) / DotDistance), 1, MostDots);
        for (int i = 0; i < dots; i++)
            _trail.Burst(1, new(Vector2.Lerp(from, to, (float)i / dots), 0), color);
    }

    public void Sparkle(Vector3 place, Color color) => _sparks.Burst(5, new(PlaceOf(place), 0), Color.Mix(color, Color.White, 0.4f));

    /// <summary>Of many hits at once each has fewer sparks: the goal must still be seen.</summary>
    public void PlayScoreHit(Vector2 place, Color color) => _hits.Burst(Math.Max(2, 12 - _hits.Count / 3), new(place, 0), color);
}
