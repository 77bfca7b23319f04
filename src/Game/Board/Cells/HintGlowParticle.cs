/*
 * Lights a flat halo in the tile colour at the foot of a cell's stack; it starts hidden, Show
 * lights it, and the cell calls Hide once a merge has run its time.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>The glow around a stack that would be cleared together with the held one.</summary>
sealed class HintGlowParticle : Node
{
    /// <summary>
    /// The lowest tile lies at one YDelta, so the halo stays 0.02 above that tile's origin however
    /// high the stack grows.
    /// </summary>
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
    }

    public void Hide() => Visible = false;

    /// <summary>
    /// Both movements act on the halo, while Show and Hide switch the node that holds it.
    /// </summary>
    protected override void Enabled()
    {
        _halo.PunchScale(new(0.16f), 0.5f, vibrato: 4);
        _halo.Breathe(0.16f);
    }
}
