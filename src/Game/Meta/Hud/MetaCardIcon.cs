/*
 * Shows how many of a world's objects stand, on a pill at the lower edge of a card pack;
 * MetaUpgradeView calls Show before Hit, so the new count is there when the icon jumps.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Meta;

/// <summary>The pack that grows by a card with each thing that is built.</summary>
sealed class MetaCardIcon : Widget
{
    readonly Pill _objects = new()
    {
        Anchor = Anchor.Bottom,
        Pivot = new(0.5f),
        Size = new(170, 80),
        Rounding = 40,
        Lip = 8,
        Tone = Palette.Current.Dark,
        TextSize = 46,
    };

    public MetaCardIcon()
    {
        Size = new(220);
        Picture = RewardTypes.SixCardsPack.Icon;
        Add(_objects);
    }

    /// <summary>
    /// Without a world just the slash is left.
    /// </summary>
    public void Show(MetaWorld? world) => _objects.Text = $"{world?.CompletedObjectsCount}/{world?.TotalObjectsCount}";

    public void Hit() => this.PunchScale(new(0.2f), 0.5f, vibrato: 2);
}
