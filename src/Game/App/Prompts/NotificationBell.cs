/*
 * Sets the bell mesh from PromptToys in a night Niche and, once started, hands Breathe a callback
 * that punches the bell's angles by 16 over half a second. Both notification popups begin their
 * content with it.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.App;

/// <summary>A bell that rings now and then.</summary>
sealed class NotificationBell : Widget
{
    readonly Widget _bell = new()
    {
        Pivot = new(0.5f, 0.9f),
        Size = new(480),
        Offset = new(0, 200),
        Picture = new Portrait(PromptToys.Bell, Color.White, 12),
    };

    public NotificationBell()
    {
        Size = new(846, 560);
        Add(new Showcase(Niche.Night(560), 380) { Children = [_bell] });
    }

    protected override void Started() => _bell.Breathe(() => _bell.PunchAngles(new(0, 0, 16), 0.5f));
}
