/*
 * Animates a widget's alpha or colour by handing the shared Change tween a getter, a setter, the
 * target and a blending function.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Interface;

public static class WidgetTweens
{
    /// <summary>Fades the widget and all below it.</summary>
    public static Tween FadeTo(this Widget widget, float alpha, float seconds) =>
        widget.Change(static widget => widget.Alpha, static (widget, value) => widget.Alpha = value, alpha, float.Lerp, seconds);

    /// <summary>
    /// Blends with Color.Mix; the colour belongs to this widget's own picture, so children keep
    /// theirs.
    /// </summary>
    public static Tween ColorTo(this Widget widget, Color color, float seconds) =>
        widget.Change(static widget => widget.Color, static (widget, value) => widget.Color = value, color, Color.Mix, seconds);
}
