using System.Numerics;
using System.Runtime.InteropServices;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Drawing;

/// <summary>
/// Many small things that fly and vanish. One node serves any number of bursts at any places, and the memory of those that are gone is
/// used again. In the world it is seen by cameras; below a widget it lies over the interface.
/// </summary>
public class Particles(Spray spray) : Node, IFrameEnd
{
    readonly List<Particle> _flying = [];

    // Its own, so that sparks never change what the game rolls next.
    readonly Random _chance = new(1);
    float _due;
    Vector3? _before;

    public Spray Spray { get; set; } = spray;

    /// <summary>Colours those that come from now on.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Lower ones are drawn first, as with sprites.</summary>
    public int Order { get; set; }

    /// <summary>Whether new ones come by themselves, as often as the spray says.</summary>
    public bool IsRunning { get; set; } = true;

    /// <summary>How many are in the air.</summary>
    public int Count => _flying.Count;

    internal bool IsInInterface => FindAbove<IView>() is not (null or Camera);

    /// <summary>Throws some from where the node stands.</summary>
    public void Burst(int count) => Burst(count, WorldPosition, Color);

    /// <summary>Throws some from a place of the world, or of the canvas.</summary>
    public void Burst(int count, Vector3 place, Color color)
    {
        var towards = Vector3.Normalize(Vector3.Transform(Spray.Direction, WorldRotation));
        bool isFlat = IsInInterface;
        for (; count > 0; count--)
            _flying.Add(Throw(place, color, towards, isFlat));
    }

    public void FrameEnd()
    {
        float delta = World.Clock.Delta;
        float slowing = MathF.Exp(-Spray.Drag * delta);
        var flying = CollectionsMarshal.AsSpan(_flying);
        int left = 0;
        for (int i = 0; i < flying.Length; i++)
        {
            ref var particle = ref flying[i];
            particle.Age += delta;
            if (particle.Age >= particle.Life)
                continue;
            particle.Speed = (particle.Speed + Spray.Gravity * delta) * slowing;
            particle.Place += particle.Speed * delta;
            flying[left++] = particle;
        }
        _flying.RemoveRange(left, flying.Length - left);

        // Spread over the way the node went in this frame, so that what flies fast draws a trail and not a row of dots.
        var (from, to) = (_before ?? WorldPosition, WorldPosition);
        _before = to;
        if (!IsRunning)
            return;
        _due += Spray.Rate * delta;
        int count = (int)_due;
        _due -= count;
        for (int i = 1; i <= count; i++)
            Burst(1, Vector3.Lerp(from, to, (float)i / count), Color);
    }

    protected override void Disabled()
    {
        _flying.Clear();
        _before = null;
    }

    /// <summary>Draws them for a viewer who looks along the z axis of <paramref name="viewer"/>.</summary>
    internal void Show(DrawList list, in Matrix4x4 viewer, float sharpness, float alpha, Box? clip)
    {
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(_flying))
        {
            float share = particle.Age / particle.Life;
            float size = particle.Size * Spray.Growth(share);
            var color = particle.Color.Fade(Spray.Fade(share) * alpha);
            if (size <= 0 || color.A <= 0)
                continue;
            float turn = (particle.Angle + particle.Spin * particle.Age) * MathF.PI / 180;
            if (Spray.Mesh is { } mesh)
            {
                var tumbled = Matrix4x4.CreateFromAxisAngle(particle.Axis, turn) * Matrix4x4.CreateScale(size);
                tumbled.Translation = particle.Place;
                list.Add(mesh, Instance.Of(tumbled, color), isSolid: color.A >= 1);
                continue;
            }
            // Paper that turns over shows less of itself, and its darker side.
            float over = MathF.Cos(MathF.Tau * particle.Flutter * particle.Age);
            if (over < 0)
                color = new(color.R * 0.86f, color.G * 0.86f, color.B * 0.9f, color.A);
            var place =
                Matrix4x4.CreateScale(size * MathF.Max(0.08f, MathF.Abs(over)), size, size) * Matrix4x4.CreateRotationZ(turn) * viewer;
            place.Translation = particle.Place;
            list.Add(Spray.Picture, Box.Around(default, Vector2.One), place, color, sharpness, clip);
        }
    }

    Particle Throw(Vector3 place, Color color, Vector3 towards, bool isFlat)
    {
        var aside = Anywhere(isFlat);
        aside -= towards * Vector3.Dot(aside, towards);
        var (sin, cos) = MathF.SinCos(Spray.Spread * MathF.PI / 180 * _chance.NextSingle());
        var direction = towards * cos + aside / MathF.Max(aside.Length(), 1e-6f) * sin;
        return new()
        {
            Place = place + Anywhere(isFlat) * Spray.Radius * _chance.NextSingle(),
            Speed = direction * Spray.Speed.Pick(_chance),
            Axis = Anywhere(isFlat: false),
            Color = Spray.Colors[_chance.Next(Spray.Colors.Count)] * color,
            Life = Spray.Life.Pick(_chance),
            Size = Spray.Size.Pick(_chance),
            Angle = 360 * _chance.NextSingle(),
            Spin = Spray.Spin.Pick(_chance),
            Flutter = Spray.Flutter.Pick(_chance),
        };
    }

    // A direction; in the interface there is no depth to fly into.
    Vector3 Anywhere(bool isFlat)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * _chance.NextSingle());
        if (isFlat)
            return new(cos, sin, 0);
        float height = 2 * _chance.NextSingle() - 1;
        float width = MathF.Sqrt(1 - height * height);
        return new(cos * width, height, sin * width);
    }

    struct Particle
    {
        public Vector3 Place;
        public Vector3 Speed;
        public Vector3 Axis;
        public Color Color;
        public float Age;
        public float Life;
        public float Size;
        public float Angle;
        public float Spin;
        public float Flutter;
    }
}
