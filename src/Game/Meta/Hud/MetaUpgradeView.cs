using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Meta;

/// <summary>What lies over the world while the player builds: its name, and the button that he holds.</summary>
public sealed class MetaUpgradeView : Canvas
{
    readonly MetaContent _meta;
    readonly Banner _banner = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, -56),
        Size = new(820, 164),
        Tone = Palette.Current.Blue,
    };
    readonly Button _hold = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 170),
        Size = new(640, 200),
        Rounding = 100,
        Lip = 8,
        TextSize = 104,
        Icon = new Portrait(Pieces.Tile, Color.Rgb(0xFFC62E), 50, 14),
        IconSize = 150,
    };
    Tween? _fade;
    float _count;
    int _hexUnConsumed;

    public MetaUpgradeView(MetaContent meta, IMetaUpgradeViewListener listener)
    {
        _meta = meta;
        Order = 2;
        Alpha = 0;
        IsTouchable = false;
        BackPressed = listener.OnMetaUpgradeViewCloseButtonPressed;
        Add(_banner);
        Add(_hold);
    }

    /// <summary>The player's finger is on it.</summary>
    public bool IsHeld => _hold.IsHeld;

    /// <summary>The player can build in a world.</summary>
    /// <param name="count">What he has for it.</param>
    public void Init(int index, int count, MetaWorld world, bool isSpecialMeta)
    {
        (_count, _hexUnConsumed) = (count, _meta.MetaHexUnConsumed > 0 ? _meta.MetaHexUnConsumed : 400);
        _banner.Text = _meta.MetaWorldsSystem.GetWorldName(index);
        _hold.Text = Amounts.Text(_hexUnConsumed);
        IsTouchable = true;
        Fade(1, 0.3f);
    }

    /// <summary>Something has been built.</summary>
    public void UpdateState(int count)
    {
        int shown = (int)(count / _count * _hexUnConsumed);
        _meta.MetaHexUnConsumed.SetValue(shown);
        _hold.Text = Amounts.Text(shown);
    }

    public void HideAnimation()
    {
        IsTouchable = false;
        Fade(0, 0.1f);
    }

    /// <summary>What is built with flies into the world.</summary>
    public void Throw(int count, Vector3 place) { }

    public void AnimateCardIcon(MetaWorld? world) { }

    void Fade(float alpha, float seconds)
    {
        _fade?.Stop();
        _fade = this.FadeTo(alpha, seconds);
    }
}
