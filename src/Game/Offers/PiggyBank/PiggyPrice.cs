/*
 * Dresses a button from the caller with a text, the price, the old price if there is a discount,
 * and a tag for the gain. It is no widget itself: the owner places Button in its content and keeps
 * this object to wake it. PiggyBankView wakes it when the coins suffice, and PiggyTiers lands its
 * own tag on Tag and then calls ShowValue.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>The button that breaks a piggy bank. It sleeps until there is enough in it.</summary>
sealed class PiggyPrice
{
    readonly Label _words = new() { Offset = new(0, 50) };
    readonly Label _price = new() { Offset = new(0, -28) };
    readonly OldPrice? _oldPrice;

    public PiggyPrice(Button button, PiggyBankIAPOffer offer, IAPStore store, LocalizationKeywords words = PiggyBankBreakText)
    {
        _words.KeyWord = words;
        Button = button;
        Button.Text = "";
        Button.Size = new(780, 212);
        Button.Rounding = 106;
        Button.AnswersEnter = false;
        _price.Text = store.GetLocalizePrice(offer.IAPItem!);
        Button.Add(_words);
        Button.Add(_price);
        bool isCheaper = offer.DiscountIAPItem is not null;
        if (isCheaper)
            _oldPrice = Button.Add(new OldPrice { Text = store.GetLocalizePrice(offer.Item!.IAPItem!), MostWidth = 230 });
        // With an old price beside it, 400, the gap of 30 and 230 together fill the same 660 that
        // a single price may take.
        _price.MostWidth = isCheaper ? 400 : 660;
        // This also gives the labels their styles, so it has to come before PutBefore, which
        // measures them.
        IsAwake = false;
        if (_oldPrice is not null)
            PutBefore(_oldPrice);
        Tag = new(156, isCheaper ? Palette.Current.Red : Palette.Current.Yellow) { Anchor = Anchor.TopRight, Offset = new(-22, -34) };
        if (isCheaper)
            Tag.KeyWord = PiggyBankDiscountedOfferPctTxt.With(offer.DiscountPctValue);
        else
            ShowValue(offer.Item!);
        Button.Add(Tag);
    }

    public Button Button { get; }

    /// <summary>It can be pressed.</summary>
    public bool IsAwake
    {
        set
        {
            // Only the labels are repainted here; Button.Tone stays as it is, so waking can take
            // the colour from it again.
            Button.IsEnabled = value;
            Paint(value ? Button.Tone : Palette.Current.Off);
        }
    }

    public ValueTag Tag { get; }

    /// <summary>How much more the player gets than usual; null when that is yet to come.</summary>
    public void ShowValue(IAPOfferData? step)
    {
        // A missing step compares as false and hides the tag, as does an extra value of 0.
        Tag.Visible = step?.ExtraValueTag > 0;
        Tag.KeyWord = PiggyBankViewUnlockedTiersButtonTierDiscountTxt.With(step?.ExtraValueTag ?? 0);
    }

    /// <summary>There is enough now.</summary>
    public void Wake()
    {
        IsAwake = true;
        Button.PunchScale(new(0.08f), 0.4f, 4);
        Button.Breathe(0.04f);
    }

    void PutBefore(OldPrice price)
    {
        const float gap = 30;
        // Moves the two apart so that together they stay centred. With a price 300 wide and an old
        // one of 150, the old one goes to -165 and the price to 90: they span -240 to 240 with 30
        // between them.
        price.Offset = new(-(_price.ActualSize.X + gap) / 2, -32);
        _price.Offset = new((price.ActualSize.X + gap) / 2, _price.Offset.Y);
    }

    void Paint(Tone tone)
    {
        _words.Style = tone.Text(50);
        _price.Style = tone.Text(88);
        _oldPrice?.Style = tone.Text(56);
    }
}
