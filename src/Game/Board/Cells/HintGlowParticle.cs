using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>The glow around a stack that would be cleared together with the held one.</summary>
sealed class HintGlowParticle : Node
{
    readonly Sprite _halo = new()
    {
        Picture = new Spot(0.35f),
        Size = new(3.4f),
        Angles = new(90, 0, 0),
        Position = new(0, Block.YDelta + 0.02f, 0),
    };

    public HintGlowParticle()
    {
        Visible = false;
        Add(_halo);
    }

    public void Show(HexType type)
    {
        Visible = true;
        _halo.Color = BlockColorConfig.StyleOf(type).Color.Fade(0.9f);
        _halo.Scale = new(0.92f);
        _halo.ScaleTo(1.08f, 0.45f).Eased(Ease.InOutSine).Repeated(-1, turningBack: true);
    }

    public void Hide() => Visible = false;
}
