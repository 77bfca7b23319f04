/*
 * Shows a dotted wallpaper that climbs by a fixed way per shelf. AnimateTexture counts a growing
 * place upward and shifts one picture by what is left of it after whole steps, which works because
 * Dots repeats itself at each step.
 */
using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>The wallpaper behind the shelves. It goes up a little with each of them, and never ends.</summary>
public sealed class DonutCrazeViewTexture : Widget
{
    const float StepPerShelf = 100;

    readonly Widget _paper = new()
    {
        Anchor = Anchor.Top,
        Size = new(Dots.Width, Dots.Height),
        Picture = new Dots(),
    };
    /// <summary>
    /// The whole way climbed, not wrapped. It is written on each tick, so the next animation goes
    /// on from where the paper is.
    /// </summary>
    float _place;

    public DonutCrazeViewTexture()
    {
        (Anchor, Clips) = (Anchor.Fill, true);
        Add(_paper);
    }

    /// <summary>
    /// From 100 to 200 the offset runs up to 120, drops unseen to 0 and ends at 80.
    /// </summary>
    public void AnimateTexture(int shelves, float seconds) =>
        this.Count(_place, _place + shelves * StepPerShelf, seconds, place => _paper.Offset = new(0, (_place = place) % Dots.Step))
            .Eased(Ease.OutCubic);

    /// <summary>It looks the same a step further down.</summary>
    sealed record Dots : Picture
    {
        public const float Width = 1080;
        public const float Height = 1700;
        public const float Step = 120;

        public override Vector2 Size => new(Width, Height);

        public override float MostSharpness => 1;

        public override void Draw(SKCanvas canvas)
        {
            using var paint = new SKPaint { IsAntialias = true, Color = Color.Rgb(0xF7C9B4, 0.34f).ToSkia() };
            // Rows are half a step apart and odd ones are shifted by half a step, so the pattern
            // repeats after two rows, which is one Step.
            for (int row = 0; row < 2 * Height / Step; row++)
            for (int column = 0; column < Width / Step; column++)
                canvas.DrawCircle((column + 0.25f + 0.5f * (row % 2)) * Step, row * Step / 2, 13, paint);
        }
    }
}
