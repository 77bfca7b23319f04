using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>A sunk place in a surface for what belongs together: the price on a button, the lines of a list.</summary>
public class Field : Card
{
    public Field()
    {
        StopsTouches = false;
        Lip = 0;
        Tone = Palette.Current.Inlay;
    }

    /// <summary>The colour of what lies deepest.</summary>
    public Color Ground => Color.Mix(Shown.Bottom, Shown.Lip, 0.45f);

    protected override Picture Shape(Surface surface) => new Groove(surface.Height, surface.Rounding, Ground);
}
