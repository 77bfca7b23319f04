/*
 * Draws a label with a thin red bar, turned by 7 degrees, as a child across its middle, so whoever
 * sets the text gets the strike with it.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Store;

/// <summary>What something costs otherwise, struck out.</summary>
public sealed class OldPrice : Label
{
    public OldPrice() =>
        Add(
            new Widget
            {
                Anchor = Anchor.FillMiddle,
                Insets = new(-8, 0, -8, 0),
                Size = new(0, 8),
                Angles = new(0, 0, 7),
                Picture = Plain.White,
                Color = Palette.Current.Red.Bottom,
            }
        );
}
