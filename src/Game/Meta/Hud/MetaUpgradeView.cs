using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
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
    readonly ProgressBar _progress = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, -262),
        Size = new(560, 72),
        Rounding = 36,
        Tone = Palette.Current.Yellow,
        Groove = Palette.Current.DarkGroove,
        HasNumber = true,
    };
    MetaChestButton? _chest;
    readonly RoundButton _close = new()
    {
        Icon = new Art("close"),
        Anchor = Anchor.TopRight,
        Offset = new(-48, -48),
    };
    readonly IMetaUpgradeViewListener _listener;
    Tween? _fade;

    public MetaUpgradeView(MetaContent meta, IMetaUpgradeViewListener listener)
    {
        (_meta, _listener) = (meta, listener);
        Order = 2;
        (Alpha, Visible) = (0, false);
        BackPressed = listener.OnMetaUpgradeViewCloseButtonPressed;
        Add(_banner);
        Add(_progress);
        Add(_hold);
        Add(_close);
        _close.Clicked = listener.OnMetaUpgradeViewCloseButtonPressed;
    }

    /// <summary>The player's finger is on it.</summary>
    public bool IsHeld => _hold.IsHeld;

    /// <summary>From here flies what is built with, on the canvas.</summary>
    public Vector2 HexPlace => _hold.Middle + new Vector2(-120, 60);

    /// <summary>The player can build in a world.</summary>
    /// <param name="count">What he has for it.</param>
    public void Init(int index, int count, MetaWorld world, bool isSpecialMeta)
    {
        _banner.Text = _meta.MetaWorldsSystem.GetWorldName(index);
        _banner.Tone = _meta.MetaWorldsSystem.UnlockedMetaWorlds[index].Banner;
        _hold.Text = Amounts.Text(count);
        _progress.Most = world.TotalObjectsCount;
        _progress.Value = world.CompletedObjectsCount;
        _chest?.Destroy();
        if (_meta.MetaWorldRewardsSystem.GetRewards(_meta.MetaWorldsSystem.UnlockedMetaWorlds[index].ChestName) is { Count: > 0 } rewards)
            _chest = _progress.Add(
                new MetaChestButton(rewards, _meta.MetaCanAutoShowSpeechBubble)
                {
                    Anchor = Anchor.Right,
                    Pivot = new(0.5f),
                    Offset = new(8, 0),
                }
            );
        (Visible, IsTouchable) = (true, true);
        _close.Visible = _meta.MetaFlowSystem.IsOptionalMetaFlowEnabled;
        Fade(1, 0.3f);
        if (_meta.MetaFlowSystem.IsAutoFillMetaFlowEnabled)
            this.After(1, _listener.OnTapToFillMetaButtonPressed);
    }

    /// <summary>Something has been built.</summary>
    public void UpdateState(int count)
    {
        _hold.Text = Amounts.Text(count);
    }

    public void HideAnimation()
    {
        IsTouchable = false;
        Fade(0, 0.1f);
        _fade?.OnComplete(() => Visible = false);
    }

    public void AnimateCardIcon(MetaWorld? world) { }

    void Fade(float alpha, float seconds)
    {
        _fade?.Stop();
        _fade = this.FadeTo(alpha, seconds);
    }
}
