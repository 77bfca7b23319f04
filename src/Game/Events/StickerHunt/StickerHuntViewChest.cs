/*
 * Builds the button for one page, whose style decides on the tone, the size and openness of the
 * chest, and the seal. All of this happens in the constructor, so a changed state needs a new
 * button.
 */
using System.Globalization;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>What a page of the album wins, as a chest with the page's number.</summary>
sealed class StickerHuntViewChest : Button
{
    public const float Width = 152;

    public StickerHuntViewChest(int index, StickerHuntChestStateData style)
    {
        Size = new(Width, 210);
        Rounding = 44;
        Lip = 10;
        Shadow = 0;
        Tone = style.ShowActiveState ? Palette.Current.Yellow : Palette.Current.Inlay;
        var chest = Add(
            new Widget
            {
                Offset = new(0, 32),
                Size = new(style.ShowActiveState ? 148 : 128),
                Picture = Seen(style.Openness),
            }
        );
        // The index counts from 0, but the player reads from 1: index 0 shows "1".
        Add(
            new Label
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 14),
                Text = (index + 1).ToString(CultureInfo.InvariantCulture),
                Style = Tone.Text(50),
            }
        );
        if (style.ShowCompletedIcon)
        {
            var seal = Add(Seal.Got);
            (seal.Anchor, seal.Offset) = (Anchor.TopRight, new(-16, -16));
        }
        // Besides its colour and size, this movement sets the active page apart.
        if (style.ShowActiveState)
            chest.Breathe(0.06f);
    }

    /// <summary>
    /// Each chest gets a portrait of its own, because the openness differs from page to page.
    /// </summary>
    static Portrait Seen(float openness) =>
        new(new Node { Angles = new(0, 24, 0), Children = [new Chest(ChestType.Gold) { Openness = openness }] }, 28);
}
