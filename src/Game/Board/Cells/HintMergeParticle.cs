using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.Board;

/// <summary>
/// Sparks that leap from the corners of a stack that would be cleared together with the held one. A board has one for all its stacks.
/// </summary>
sealed class HintMergeParticle() : Particles(Sparks)
{
    const float Corner = 0.85f;

    static readonly Spray Sparks = new()
    {
        Mesh = Shape.Gem(4, (0, 0), (0.09f, 0.12f), (0, 0.24f)),
        Spread = 35,
        Speed = (1.5f, 3.5f),
        Gravity = default,
        Size = (0.8f, 1.5f),
        Life = (0.35f, 0.7f),
    };

    /// <param name="position">The middle of the uppermost tile.</param>
    public void Create(Vector3 position, HexType type)
    {
        var color = Color.Mix(BlockColorConfig.StyleOf(type).Color, Color.White, 0.75f);
        for (int i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 6);
            Burst(2, position + Corner * new Vector3(cos, 0, sin), color);
        }
    }
}
