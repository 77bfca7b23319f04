/*
 * Draws one step of the endless lives offer as a card with an icon, a length of time and a button
 * that its owner has made. The owner calls Rest once the card is built, and again after a purchase
 * or a film. Rest then shows either the button or a countdown in its place, and the countdown
 * calls Rest itself when it ends.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>So much time, and the way to have it. While it rests, the time that is left stands in the place of its button.</summary>
sealed class InfiniteLivesOfferViewItem : Card
{
    const int Minute = 60;
    const int Hour = 60 * Minute;
    const int Day = 24 * Hour;

    readonly Button _button;
    Countdown? _rest;

    /// <summary>
    /// With three cards to a row the width is (846 - 2 * 24) / 3 = 266, however many steps there
    /// are; the label and the button are cut to fit it.
    /// </summary>
    public InfiniteLivesOfferViewItem(string sku, IAPReward reward, Button button)
    {
        (Sku, _button) = (sku, button);
        (Size, Rounding, Lip, Shadow, Tone) = (new(OfferPart.WidthOf(3), 460), 56, 14, 0, Palette.Current.Inlay);
        Add(
            new Widget
            {
                Anchor = Anchor.Top,
                Offset = new(0, -30),
                Size = new(176),
                Picture = reward.RewardType.Icon,
            }
        );
        var time = new Label
        {
            Anchor = Anchor.Top,
            Pivot = new(0.5f),
            Offset = new(0, -250),
            Style = Tone.Text(50),
            MostWidth = Size.X - 28,
            MostHeight = 80,
            Wraps = false,
        };
        Say(time, reward.Amount);
        Add(time);
        (button.Size, button.Rounding, button.Lip, button.TextSize, button.IconSize) = (new(Size.X - 20, 132), 60, 14, 52, 46);
        (button.Anchor, button.Offset) = (Anchor.Bottom, new(0, 10));
        Add(button);
    }

    public string Sku { get; }

    /// <param name="until">In seconds since 1970; what has passed lets it be had.</param>
    public void Rest(int until)
    {
        // Rest may come again while a countdown still runs, so the old one goes first, or two
        // would lie on top of each other.
        _rest?.Destroy();
        _rest = null;
        _button.Visible = until <= ServerTime.NowEpoch;
        if (_button.Visible)
            return;
        _rest = Add(
            new Countdown
            {
                EndTime = until,
                Anchor = Anchor.Bottom,
                Offset = _button.Offset,
                Size = _button.Size,
                Rounding = _button.Rounding,
                Lip = _button.Lip,
                Tone = Palette.Current.Off,
                Icon = null,
            }
        );
        // Zero lies before any present time, so this call removes the countdown and brings the
        // button back.
        _rest.Ended = () => Rest(0);
    }

    // As in "6 hours". What is sold by the day, or by the second, is short as everywhere.
    static void Say(Label label, int seconds)
    {
        switch (seconds)
        {
            // Division drops the remainder: 5400 seconds are 1 hour in the singular text, 7200 are
            // 2 in the plural. A full day, 86400, falls to the default.
            case >= Hour and < Day:
                label.KeyWord = (seconds < 2 * Hour ? InfiniteLivesOfferHourTimeText : InfiniteLivesOfferHoursTimeText).With(
                    seconds / Hour
                );
                break;
            case >= Minute and < Hour:
                label.KeyWord = (seconds < 2 * Minute ? InfiniteLivesOfferMinuteTimeText : InfiniteLivesOfferMinutesTimeText).With(
                    seconds / Minute
                );
                break;
            default:
                label.Text = CustomUtilities.TimeFromSecondsSingleLetter(seconds);
                break;
        }
    }
}
