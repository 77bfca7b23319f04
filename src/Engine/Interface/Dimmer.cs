using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>Takes light and touches from everything below it.</summary>
public sealed class Dimmer : Widget
{
    public Dimmer()
    {
        Anchor = Anchor.Fill;
        StopsTouches = true;
        Picture = Plain.White;
        Color = Palette.Current.Dimmer;
    }
}
