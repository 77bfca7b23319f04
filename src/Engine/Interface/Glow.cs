using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>A round light that grows fainter outwards, behind what is to shine.</summary>
public sealed class Glow : Widget
{
    public Glow(float height, float size, uint color, float strength)
    {
        Offset = new(0, height);
        Size = new(size);
        Picture = new Spot(0);
        Color = Color.Rgb(color, strength);
    }
}
