/*
 * Stacks a translated word over a tile icon with a number; the word is fixed on construction,
 * while the number can only be written, so MetaUpgradeView sets it anew whenever it refreshes its
 * figures.
 */
using TessaSort.Engine.Interface;

namespace TessaSort.Meta;

/// <summary>What the player can do with his tiles, and how many it takes.</summary>
sealed class AmountButton : Button
{
    readonly Caption _amount = new()
    {
        Offset = new(0, -34),
        Icon = MetaContent.HexIcon,
        IconSize = 92,
    };

    public AmountButton(LocalizationKeywords word)
    {
        Size = new(500, 230);
        Rounding = 92;
        _amount.Style = Tone.Text(72);
        Add(
            new Label
            {
                KeyWord = word,
                Offset = new(0, 50),
                Style = Tone.Text(60),
                MostWidth = 430,
            }
        );
        Add(_amount);
    }

    public int Amount
    {
        set => _amount.Text = Amounts.Text(value);
    }
}
