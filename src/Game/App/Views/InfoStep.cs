/*
 * Builds a card of fixed size in its constructor, with the picture on the left and the text in the
 * width that remains.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.App;

/// <summary>One of the few steps in which a popup explains a feature: a picture and a sentence.</summary>
public sealed class InfoStep : Card
{
    public InfoStep(Picture picture, LocalizedText words)
    {
        Size = new(846, 290);
        Rounding = 56;
        Lip = 10;
        Shadow = 0;
        // Must come before the label, whose style is taken from Tone.
        Tone = Palette.Current.Inlay;
        Add(
            new Widget
            {
                Anchor = Anchor.Left,
                Offset = new(24, 4),
                Size = new(250),
                Picture = picture,
            }
        );
        // The picture ends at 24 + 250 = 274, so 30 stay free before the text; at its widest it
        // ends at 304 + 506 = 810 of 846.
        Add(
            new Label
            {
                Anchor = Anchor.Left,
                Offset = new(304, 0),
                Style = Tone.Text(48) with { Align = Align.Left },
                MostWidth = 506,
                MostHeight = 250,
                KeyWord = words,
            }
        );
    }
}
