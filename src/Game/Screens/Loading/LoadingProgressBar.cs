/*
 * Shows one fraction both as the filled part of a bar and as a whole number of per cent.
 * SetFillAmount writes both, so they cannot drift apart, and the constructor calls it to start
 * from zero.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>How much has been loaded, as a bar and in per cent.</summary>
public sealed class LoadingProgressBar : Card
{
    readonly ProgressBar _slider = new()
    {
        Anchor = Anchor.Fill,
        Insets = new(14),
        Rounding = 45,
        Seconds = 0,
        Groove = Palette.Current.DarkGroove.Shaded(),
        IsGlossy = true,
    };

    readonly Label _progressText = new() { Style = new(58, Color.White) { Outline = Color.Rgb(0x2B2057) } };

    public LoadingProgressBar()
    {
        Size = new(900, 132);
        Lip = 14;
        Tone = Palette.Current.Dark;
        Add(_slider);
        Add(_progressText);
        SetFillAmount(0);
    }

    public void SetFillAmount(float value)
    {
        value = Math.Clamp(value, 0, 1);
        _slider.Value = value;
        // The cast cuts off the fraction: 0.999 shows as 99, and 100 appears only when the bar is
        // full.
        _progressText.Text = $"{GenericPercent.With((int)(value * 100))}";
    }
}
