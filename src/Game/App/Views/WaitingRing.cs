/*
 * Makes one hexagon for each colour and, in every frame, sets them evenly spaced on a circle that
 * turns with the world's clock.
 */
using System.Numerics;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.App;

/// <summary>Tiles that go round while somebody else takes his time.</summary>
public sealed class WaitingRing : Widget, IFrame
{
    const float Radius = 120;
    const float TurnsASecond = 0.4f;

    static readonly Color[] Colors =
    [
        Color.Rgb(0xF4485E),
        Color.Rgb(0xFFC62E),
        Color.Rgb(0x43C968),
        Color.Rgb(0x34D0DE),
        Color.Rgb(0x3D8BFF),
        Color.Rgb(0xA45CF0),
    ];

    public WaitingRing()
    {
        Size = new(330);
        // Frame finds the tiles by index, so they must stay the first children.
        foreach (var color in Colors)
            Add(new Widget { Size = new(100), Picture = new Hexagon(color) });
    }

    void IFrame.Frame()
    {
        // Taken from the clock rather than summed up, so skipped frames do not slow it; a round
        // takes 2.5 seconds.
        float turn = MathF.Tau * TurnsASecond * (float)World.Clock.Now;
        for (int i = 0; i < Colors.Length; i++)
        {
            // Six colours stand 60 degrees apart.
            var (sin, cos) = MathF.SinCos(turn + MathF.Tau * i / Colors.Length);
            ((Widget)Children[i]).Offset = Radius * new Vector2(sin, cos);
        }
    }
}
