using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>
/// The picture of a popup: a window with a toy in it, which stands out a little over the lower edge and throws its shadow on the card there.
/// </summary>
public sealed class Showcase : Widget
{
    /// <param name="foot">How wide the toy is where it stands.</param>
    public Showcase(Niche window, float foot)
    {
        Size = window.Size;
        Picture = window;
        Add(
            new Widget
            {
                Anchor = Anchor.Bottom,
                Pivot = new(0.5f),
                Offset = new(0, 12),
                Size = new(foot, 96),
                Picture = new Spot(0.3f),
                Color = Color.Rgb(0x2A1C6B, 0.36f),
            }
        );
    }
}
