/*
 * Stacks the amount, the picture and the price button of one coin pack on a card. Item and price
 * are read only in the constructor, so when either changes a new card is needed; Buy just passes
 * its action on to the button.
 */
using System.Globalization;
using TessaSort.Engine.Interface;

namespace TessaSort.Store;

/// <summary>So many coins, as one sees them, and their price.</summary>
public sealed class CoinPackCard : Card
{
    readonly Button _price = new()
    {
        Size = new(340, 125),
        Lip = 14,
        TextSize = 58,
    };

    public CoinPackCard(TessaIAPItem item, string price)
    {
        Size = new(410, 430);
        Rounding = 56;
        Lip = 12;
        Shadow = 0;
        // Has to come before the amount, whose label takes its style from Tone.
        Tone = item.DealType == StoreItemDealValueType.BestValue ? Palette.Current.Violet : Palette.Current.Inlay;
        _price.Text = price;
        // The first reward is the one shown, so the item must bring at least one. The invariant
        // culture writes 12500 as 12,500 in whatever language the player has.
        var amount = new Row
        {
            Spacing = 14,
            Children = [new Label { Text = item.Rewards[0].Amount.ToString("N0", CultureInfo.InvariantCulture), Style = Tone.Text(54) }],
        };
        if (item.ExtraValuePct > 0)
            amount.Add(
                new Pill
                {
                    Size = new(124, 56),
                    Rounding = 28,
                    Lip = 4,
                    Shadow = 0,
                    Tone = Palette.Current.Red,
                    TextSize = 36,
                    Text = $"+{item.ExtraValuePct}%",
                }
            );
        Add(
            new Column
            {
                Offset = new(0, -2),
                Spacing = 4,
                Children = [amount, new Widget { Size = new(188), Picture = item.Icon }, _price],
            }
        );
    }

    public Action? Buy
    {
        get => _price.Clicked;
        init => _price.Clicked = value;
    }
}
