using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>The glow around a stack that would be cleared together with the held one.</summary>
sealed class HintGlowParticle : Node
{
    static readonly Spray Sparks = new()
    {
        Spread = 60,
        Speed = (1, 2.5f),
        Gravity = default,
    };

    readonly Sprite _halo = new()
    {
        Picture = new Spot(0.35f),
        Size = new(3.4f),
        Angles = new(90, 0, 0),
        Position = new(0, Block.YDelta + 0.02f, 0),
    };

    readonly Particles _sparks = new(Sparks);

    public HintGlowParticle()
    {
        Visible = false;
        Add(_halo);
        Add(_sparks);
    }

    /// <param name="tiles">The height of the stack.</param>
    public void Show(HexType type, int tiles)
    {
        Visible = true;
        var color = BlockColorConfig.StyleOf(type).Color;
        _halo.Color = color.Fade(0.9f);
        _sparks.Position = new(0, (tiles + 1) * Block.YDelta, 0);
        _sparks.Burst(8, _sparks.WorldPosition, Color.Mix(color, Color.White, 0.5f));
    }

    public void Hide() => Visible = false;

    protected override void Enabled()
    {
        _halo.PunchScale(new(0.16f), 0.5f, vibrato: 4);
        _halo.Breathe(0.16f);
    }
}
