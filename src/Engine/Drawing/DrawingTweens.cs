/*
 * Animates one property of a model, sprite or camera by handing Change a getter, a setter, the
 * target, a way to mix and the seconds. The lambdas are static and get the node as an argument, so
 * they capture nothing.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Drawing;

public static class DrawingTweens
{
    public static Tween ColorTo(this Model model, Color color, float seconds) =>
        model.Change(static model => model.Color, static (model, value) => model.Color = value, color, Color.Mix, seconds);

    /// <summary>
    /// Writes only alpha, into the colour the model has at that moment, so red, green and blue set
    /// meanwhile survive. ColorTo writes alpha too, so the two overwrite each other when they run
    /// together.
    /// </summary>
    public static Tween FadeTo(this Model model, float alpha, float seconds) =>
        model.Change(
            static model => model.Color.A,
            static (model, value) => model.Color = model.Color with { A = value },
            alpha,
            float.Lerp,
            seconds
        );

    public static Tween FadeTo(this Sprite sprite, float alpha, float seconds) =>
        sprite.Change(
            static sprite => sprite.Color.A,
            static (sprite, value) => sprite.Color = sprite.Color with { A = value },
            alpha,
            float.Lerp,
            seconds
        );

    public static Tween GlowTo(this Model model, float glow, float seconds) =>
        model.Change(static model => model.Glow, static (model, value) => model.Glow = value, glow, float.Lerp, seconds);

    public static Tween GreyTo(this Model model, float grey, float seconds) =>
        model.Change(static model => model.Grey, static (model, value) => model.Grey = value, grey, float.Lerp, seconds);

    /// <summary>Shows more or less of the world.</summary>
    public static Tween SizeTo(this Camera camera, float size, float seconds) =>
        camera.Change(static camera => camera.Size, static (camera, value) => camera.Size = value, size, float.Lerp, seconds);
}
