using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Screens;

/// <summary>A sparse pattern that drifts over its box without end.</summary>
/// <param name="image">What the pattern is made of.</param>
/// <param name="spots">Where the image lies in the pattern, in shares of it, and how wide it is there.</param>
public sealed class BackgroundScroller(Picture image, params (float X, float Y, float Width)[] spots) : Widget, IFrame
{
    const float Period = 1242;

    Vector2 _window;

    /// <summary>How far the window through which the pattern is seen goes in a second, in shares of the pattern.</summary>
    public float X { get; set; } = -0.05f;

    public float Y { get; set; } = -0.05f;

    void IFrame.Frame()
    {
        _window += new Vector2(X, Y) * World.Clock.Delta;
        _window -= new Vector2(MathF.Floor(_window.X), MathF.Floor(_window.Y));
    }

    protected override void Paint(DrawList list, float alpha, Box? clip)
    {
        var box = Box;
        var color = Color.Fade(alpha);
        foreach (var (x, y, width) in spots)
        {
            var half = image.Size * (width / image.Size.X / 2);
            var place = (new Vector2(x, y) - _window) * Period;
            for (float across = FirstAfter(box.Left - half.X, place.X); across < box.Right + half.X; across += Period)
            for (float up = FirstAfter(box.Bottom - half.Y, place.Y); up < box.Top + half.Y; up += Period)
                list.Add(image, Box.Around(new(across, up), 2 * half), Transform, color, World.Screen.Sharpness, clip);
        }
    }

    static float FirstAfter(float edge, float place) => place + Period * MathF.Ceiling((edge - place) / Period);
}
