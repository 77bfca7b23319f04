/*
 * Shows one localized line of text on a card at the bottom of the window; the constructor builds
 * the card, and enabling the canvas fades it in.
 */
using TessaSort.Engine.Interface;

namespace TessaSort.Ads;

/// <summary>A kind word where others would advertise.</summary>
public sealed class HouseBanner : Canvas
{
    const float Height = 100;

    readonly Card _card;

    public HouseBanner()
    {
        Order = 12;
        FillsWindow = true;
        _card = Add(
            new Card
            {
                Anchor = Anchor.Bottom,
                Size = new(1100, Height),
                Offset = new(0, 16),
                Tone = Palette.Current.Dark,
                Rounding = 36,
                Lip = 10,
                Children =
                [
                    new Label
                    {
                        KeyWord = LocalizationKeywords.AdBannerText,
                        Style = Palette.Current.Dark.Text(42),
                        MostWidth = 1020,
                    },
                ],
            }
        );
    }

    protected override void Enabled()
    {
        base.Enabled();
        // Back to nothing first: after an earlier fade the card is already at 1, and a second one
        // would not be seen.
        _card.Alpha = 0;
        _card.FadeTo(1, 0.3f);
    }
}
