/*
 * Fires a fixed series of bursts, one for each entry in Rockets, all from one shared particle
 * widget. Started runs the routine, which waits, then plays a sound or other feedback, bursts and
 * pauses for each rocket. The first comes after 0.5 seconds and the sixth at 2.4.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;

namespace TessaSort.Meta;

/// <summary>Rockets burst over an island that is finished.</summary>
sealed class SpecialMetaFireworks : Widget
{
    const float InitialDelay = 0.5f;
    const float Delay = 0.38f;
    const int Sparks = 90;

    static readonly Spray Burst = new()
    {
        Life = (0.9f, 1.5f),
        Spread = 180,
        Speed = (700, 1600),
        Drag = 2.6f,
        Gravity = new(0, -420, 0),
        Size = (16, 40),
    };

    // Where, counted from the middle in halves of the screen, and in which colour.
    static readonly (float X, float Y, uint Color)[] Rockets =
    [
        (-0.5f, 0.5f, 0xFFD24A),
        (0.52f, 0.62f, 0xFF6FA8),
        (0.05f, 0.76f, 0x6FE3FF),
        (-0.58f, 0.16f, 0xB98CFF),
        (0.6f, 0.24f, 0x7CEB8F),
        (-0.1f, 0.44f, 0xFFF3C4),
    ];

    readonly Particles _sparks = new(Burst);

    public SpecialMetaFireworks()
    {
        // Fills its parent, because the positions are worked out from its own size.
        Anchor = Anchor.Fill;
        IsTouchable = false;
        Add(_sparks);
    }

    protected override void Started() => this.Run(Launch());

    IEnumerator<Wait> Launch()
    {
        yield return Wait.Seconds(InitialDelay);
        foreach (var (x, y, color) in Rockets)
        {
            Feedbacks.Instance.Firework.Play();
            // Half the size turns the fractions into offsets from the middle: at 1000 by 2000,
            // (-0.5, 0.5) becomes (-250, 500).
            _sparks.Burst(Sparks, new(new Vector2(x, y) * ActualSize / 2, 0), Color.Rgb(color));
            yield return Wait.Seconds(Delay);
        }
    }
}
