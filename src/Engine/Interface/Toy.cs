using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>A solid thing that stands on a card, with the soft shadow it throws there.</summary>
public sealed class Toy : Widget
{
    /// <param name="foot">How high in its picture it stands: wide things do not reach the lower edge.</param>
    public Toy(Picture? picture, float size, float foot = 0.1f)
    {
        Size = new(size);
        Add(
            new Widget
            {
                Anchor = Anchor.Bottom,
                Pivot = new(0.5f),
                Offset = new(0.03f * size, (foot + 0.03f) * size),
                Size = new(1.02f * size, 0.34f * size),
                Picture = new Spot(0.1f),
                Color = Color.Rgb(0x2A1C6B, 0.3f),
            }
        );
        Add(new Widget { Anchor = Anchor.Fill, Picture = picture });
    }
}
