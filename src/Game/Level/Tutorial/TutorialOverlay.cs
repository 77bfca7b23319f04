using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Level;

/// <summary>Takes some light from all that does not matter at the moment.</summary>
sealed class TutorialOverlay : Canvas
{
    const float FadeTime = 0.25f;

    public TutorialOverlay()
    {
        FillsWindow = true;
        IsTouchable = false;
        Alpha = 0;
        Add(
            new Widget
            {
                Anchor = Anchor.Fill,
                Picture = Plain.White,
                Color = Color.Rgb(0x33249A, 0.34f),
            }
        );
    }

    public void Show() => this.FadeTo(1, FadeTime);

    public void Hide() => this.FadeTo(0, FadeTime);
}
