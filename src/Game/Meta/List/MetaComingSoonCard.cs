/*
 * Draws the card that closes the list of worlds: a tinted ground, nine cloud balls heaped on it,
 * and a label below. Everything is set up in the constructor and nothing changes later, so the
 * card needs no world and no refresh.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Meta;

/// <summary>After the last world: something lies there in the clouds.</summary>
sealed class MetaComingSoonCard : Card
{
    /// <summary>
    /// Also mixed for the third colour of the card's tone, so a change here moves that one too.
    /// </summary>
    static readonly Color Top = Color.Rgb(0xA9B6FF);
    static readonly Color Bottom = Color.Rgb(0xE3DCFF);

    // Each with its place and its size, the farthest first.
    static readonly (float X, float Y, float Size)[] Clouds =
    [
        (-50, 175, 155),
        (65, 160, 180),
        (-125, 95, 190),
        (130, 85, 195),
        (0, 100, 240),
        (-155, -15, 170),
        (155, -20, 170),
        (-65, -30, 215),
        (65, -35, 220),
    ];

    public MetaComingSoonCard()
    {
        // Shares its width with the items of the list, so that it lines up with them.
        Size = new(MetaScrollViewItem.Width, 690);
        Rounding = 64;
        Lip = 16;
        Tone = new(Top, Bottom, Color.Mix(Top, Bottom, 0.4f).Shaded(), Color.White);
        foreach (var (x, y, size) in Clouds)
            Add(
                new Widget
                {
                    Offset = new(x, y),
                    Size = new(size),
                    Picture = new MetaCloud(),
                }
            );
        // Added after the clouds, so that they do not cover the words.
        Add(
            new Label
            {
                Anchor = Anchor.Bottom,
                Pivot = new(0.5f),
                Offset = new(0, 66),
                KeyWord = LocalizationKeywords.MetaWorldComingSoon,
                Style = Palette.Current.Blue.Text(48),
                MostWidth = 524,
            }
        );
    }
}
