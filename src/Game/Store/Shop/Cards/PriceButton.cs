/*
 * Builds a button whose tone, icon and caption follow from one item, which is read only in the
 * constructor. Two things can change it afterwards: waiting, which disables it and swaps the icon
 * for a clock and back again, and a claim, which cannot be undone and puts a disc with a check
 * where face and caption were. An item that has changed therefore needs a new button.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Store;

/// <summary>Says what something costs, and sells it. Its colour says how it is paid for.</summary>
sealed class PriceButton : Button
{
    readonly StoreCurrencyType _currency;

    /// <param name="money">As in "$4.99", for what costs money.</param>
    public PriceButton(TessaIAPItem item, string money)
    {
        _currency = item.CurrencyType;
        // The first arm looks at the item and not at the currency, so it has to stay on top: an
        // item for coins that is out of reach gets Off, not Blue.
        Tone = _currency switch
        {
            _ when item.IsOutOfReach => Palette.Current.Off,
            StoreCurrencyType.Coins => Palette.Current.Blue,
            StoreCurrencyType.RV => Palette.Current.Yellow,
            StoreCurrencyType.Stars => Palette.Current.Violet,
            _ => Palette.Current.Green,
        };
        Icon = Symbol;
        if (_currency is StoreCurrencyType.Free or StoreCurrencyType.RV)
            this.KeyWord = LocalizationKeywords.GenericFree;
        else
            Text = _currency == StoreCurrencyType.Hard ? money : CustomUtilities.FormatNumberWithSpaces((int)item.Price);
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

    public bool IsClaimed { get; private set; }

    /// <summary>A mark takes its place: the player has it.</summary>
    public void Claim()
    {
        if (IsClaimed)
            return;
        // Set before Redraw, since Shape reads it and then gives no face.
        IsClaimed = true;
        IsTouchable = Caption.Visible = false;
        Redraw();
        var mark = Add(
            new Widget
            {
                Size = new(118),
                Picture = new Disc(),
                Color = Tone.Bottom,
                Children = [new Widget { Size = new(80), Picture = new Art("check") }],
            }
        );
        // Off screen the mark simply stands there at full size; only an active button lets it grow
        // from nothing.
        if (!IsActive)
            return;
        mark.Scale = default;
        mark.ScaleTo(1, 0.5f).Eased(Ease.OutBack).Delayed(0.2f);
    }

    protected override Picture? Shape(Surface surface) => IsClaimed ? null : base.Shape(surface);

    Picture? Symbol =>
        _currency switch
        {
            StoreCurrencyType.Coins => RewardTypes.Coins.Icon,
            StoreCurrencyType.RV => new Art("video"),
            StoreCurrencyType.Stars => Economy.Stars.Plain,
            _ => null,
        };
}
