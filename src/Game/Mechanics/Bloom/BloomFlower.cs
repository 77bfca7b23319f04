/*
 * Draws a flower whose whole pose follows from one number, Opening, from 0 for a bud to 1 for a
 * flower. Its setter places the head, face and petals anew each time, and OpenTo moves it there
 * with a tween. The colour is separate: it goes to the petals alone and does not open anything, so
 * a caller sets both.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>A flower with a face, which its petals hide as long as it is a bud.</summary>
sealed class BloomFlower : Node
{
    public const float Closed = 0;
    public const float Open = 1;

    const int Petals = 6;

    // The light darkens what is low in its mesh.
    const float Raised = 1;

    // Of a petal, in degrees from lying flat.
    const float Upright = 102;
    const float Flat = 14;

    static readonly Color Green = Color.Rgb(0x7CC47A);
    static readonly Color Unripe = Color.Rgb(0xFFC4D6);

    static readonly Mesh Stalk = Part(() =>
        new MeshBuilder().Add(Shape.Tube(0.09f, (0, Raised - 0.4f, 0.06f), (0, Raised + 0.1f, 0)), Green)
    );

    static readonly Mesh Cup = Part(() =>
        new MeshBuilder().Add(Shape.Ball(0.3f), Green, at: new(0, Raised - 0.32f, 0), scale: new(1.1f, 0.7f, 1.1f))
    );

    static readonly Mesh Petal = Part(() =>
        new MeshBuilder().Add(Shape.Ball(0.3f), Color.White, at: new(0, Raised - 0.09f, 0.38f), scale: new(0.95f, 0.3f, 1.35f))
    );

    static readonly Mesh Face = Part(() =>
        new MeshBuilder()
            .Add(Shape.Ball(0.36f), Cream, scale: new(1, 0.5f, 1))
            .AddPair(Bead(0.06f), Coral, at: new(0.22f, 0.22f, -0.1f))
            .Add(Shape.Tube(0.028f, (-0.09f, 0.34f, -0.1f), (0, 0.34f, -0.2f), (0.09f, 0.34f, -0.1f)), Ink)
    );

    /// <summary>
    /// Builds a flower while the static fields are being set, in the order in which they are
    /// written, so it must stay below the meshes and colours that the constructor reads.
    /// </summary>
    public static readonly Picture Icon = new Portrait(new BloomFlower { Opening = Open, Color = Color.Rgb(0xFF86B0) }, tilt: 70);

    readonly Node _head = new();
    readonly Model _face = new() { Mesh = Face };
    readonly Node[] _petals = new Node[Petals];
    readonly Eyes _eyes = new(0.13f, 0.11f) { Position = new(0, 0.38f, 0.06f) };
    float _opening;
    /// <summary>
    /// Kept so that the next OpenTo can stop it.
    /// </summary>
    Tween? _moving;

    public BloomFlower()
    {
        // Takes back the height that is built into the mesh, so the stalk stands where it would
        // without Raised; the cup and petals do the same.
        Add(new Model { Mesh = Stalk, Position = new(0, -Raised, 0) });
        Add(_head);
        _head.Add(new Model { Mesh = Cup, Position = new(0, -Raised, 0) });
        _head.Add(_face);
        _face.Add(_eyes);
        for (int i = 0; i < Petals; i++)
            _petals[i] = _head.Add(
                new Node
                {
                    Children =
                    [
                        new Model
                        {
                            // The mesh reaches outward from the node's origin, so the node's
                            // angles tilt the petal about its inner end, like a hinge.
                            Mesh = Petal,
                            Color = Unripe,
                            Position = new(0, -Raised, 0),
                        },
                    ],
                }
            );
        // Opening is 0 already, but only the setter puts the parts in their pose. It touches each
        // petal, so it has to come after the loop.
        Opening = Closed;
    }

    public Color Color
    {
        set
        {
            foreach (var petal in _petals)
                petal.Find<Model>()!.Color = value;
        }
    }

    // The petals unwind as they open.
    float Opening
    {
        get => _opening;
        set
        {
            _opening = value;
            // A bud shows its side, a flower its face.
            _head.Angles = new(float.Lerp(26, -22, value), 0, 0);
            _head.Position = new(0, 0, float.Lerp(-0.2f, 0, value));
            _head.Scale = new(float.Lerp(1.4f, 1, value));
            // The face grows from 0.4 to its full size at an opening of 0.3, and the limit keeps
            // it there, even when the tween overshoots 1.
            _face.Scale = new(MathF.Min(1, 0.4f + 2 * value));
            for (int i = 0; i < Petals; i++)
            {
                // Petal 2 stands at 120 + 40 = 160 degrees in a bud and at 120 in a flower.
                float turn = 360f * i / Petals + 40 * (1 - value);
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
                // Odd petals end at 22 degrees and even ones at 14, so that neighbours do not lie
                // in one plane. Lerp has no limits: at an opening of 1.1 an even petal dips to 5.2
                // degrees and then comes back.
                _petals[i].Angles = new(-float.Lerp(Upright, Flat + 8 * (i % 2), value), turn, 0);
                _petals[i].Position = new(0.2f * sin, float.Lerp(-0.24f, 0, value), 0.2f * cos);
                // In a bud they are narrow and plump.
                _petals[i].Scale = new(float.Lerp(0.6f, 1, value), float.Lerp(1.7f, 1, value), 1);
            }
        }
    }

    public Tween OpenTo(float share, float time)
    {
        // Two tweens would both write Opening, so the old one stops first. The new one starts from
        // the opening reached so far, which avoids a jump.
        _moving?.Stop();
        return _moving = this.Change(
                static flower => flower.Opening,
                static (flower, value) => flower.Opening = value,
                share,
                float.Lerp,
                time
            )
            .Eased(Ease.OutBack);
    }

    public void Look(Vector3? way) => _eyes.Look(way);

    public void Blink() => _eyes.Blink();
}
