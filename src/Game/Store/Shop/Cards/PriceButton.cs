using System.Globalization;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Store;

/// <summary>Says what something costs, and sells it. Its colour says how it is paid for.</summary>
sealed class PriceButton : Button
{
    readonly StoreCurrencyType _currency;

    /// <param name="money">As in "$4.99", for what costs money.</param>
    public PriceButton(TessaIAPItem item, string money)
    {
        _currency = item.CurrencyType;
        Tone = _currency switch
        {
            StoreCurrencyType.Coins => Palette.Current.Blue,
            StoreCurrencyType.RV => Palette.Current.Yellow,
            StoreCurrencyType.Stars => Palette.Current.Violet,
            _ => Palette.Current.Green,
        };
        Icon = Symbol;
        if (_currency is StoreCurrencyType.Free or StoreCurrencyType.RV)
            this.KeyWord = LocalizationKeywords.GenericFree;
        else
            Text = _currency == StoreCurrencyType.Hard ? money : ((int)item.Price).ToString("N0", CultureInfo.InvariantCulture);
    }

    /// <summary>Its film is on the way.</summary>
    public bool IsWaiting
    {
        set
        {
            IsEnabled = !value;
            Icon = value ? new Art("clock") : Symbol;
        }
    }

    Picture? Symbol =>
        _currency switch
        {
            StoreCurrencyType.Coins => RewardTypes.Coins.Icon,
            StoreCurrencyType.RV => new Art("video"),
            StoreCurrencyType.Stars => Economy.Stars.Plain,
            _ => null,
        };
}
