/*
 * Dims the whole window with a tinted sheet that takes no touches, invisible until Show fades it
 * in and Hide fades it out.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>Takes some light from all that does not matter at the moment.</summary>
sealed class TutorialOverlay : Canvas
{
    const float FadeTime = 0.25f;

    Tween? _fading;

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

    public void Show() => FadeTo(1);

    public void Hide() => FadeTo(0);

    void FadeTo(float alpha)
    {
        // Without this, a Hide soon after Show would leave two tweens pulling Alpha to 1 and to 0.
        _fading?.Stop();
        _fading = this.FadeTo(alpha, FadeTime);
    }
}
