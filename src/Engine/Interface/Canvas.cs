using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Interface;

/// <summary>
/// A layer of the interface. It fills the canvas of the screen, or the whole window, and follows its changes. One below a widget, such as
/// a popup that belongs to a screen, is a layer of its own all the same.
/// </summary>
public class Canvas : Widget, IView
{
    public int Order { get; set; }

    /// <summary>It also covers what a wide or tall window shows beside the canvas: for skies and dimmers.</summary>
    public bool FillsWindow { get; set; }

    /// <summary>What the back key does here. Views below this one do not hear of it, even while this one cannot be used.</summary>
    public Action? BackPressed { get; set; }

    protected override void Enabled()
    {
        World.Screen.Resized += Fit;
        Fit();
    }

    protected override void Disabled() => World.Screen.Resized -= Fit;

    public void Draw(DrawList list)
    {
        var window = World.Screen.Window;
        list.Look(Matrix4x4.CreateScale(2 / window.X, 2 / window.Y, 0), hasDepth: false);
        Draw(this, list, 1, null);
    }

    public Node? Hit(Vector2 point) => Hit(this, point);

    bool IView.GoBack()
    {
        if (BackPressed is null || !Visible)
            return false;
        if (IsTouchable)
            BackPressed();
        return true;
    }

    void Draw(Widget widget, DrawList list, float alpha, Box? clip)
    {
        alpha *= widget.Alpha;
        if (!widget.Visible || alpha <= 0)
            return;
        float sharpness = World.Screen.Sharpness;
        if (widget.Picture is { } picture)
        {
            var box = widget.PictureBox;
            var corner = new Vector2(box.Left - picture.Bleed, box.Top + picture.Bleed);
            if (clip is not { } window || IsWithin(window, widget, box, picture.Bleed))
                list.Add(picture, box, OnPixels(widget.Transform, corner), widget.Color.Fade(alpha), sharpness, clip);
        }
        widget.Paint(list, alpha, clip);
        if (widget.Clips)
        {
            var box = widget.Box;
            var low = widget.ToWorld(new(box.Left, box.Bottom, 0));
            var high = widget.ToWorld(new(box.Right, box.Top, 0));
            var shown = new Box(low.X, low.Y, high.X, high.Y);
            clip = clip?.Within(shown) ?? shown;
        }
        var children = widget.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i] is Widget below and not Canvas)
                Draw(below, list, alpha, clip);
            else if (children[i] is Particles { Visible: true } particles)
                particles.Show(list, Matrix4x4.Identity, sharpness, alpha, clip);
    }

    // Most of a long list is outside its window, and costs nothing there.
    static bool IsWithin(Box window, Widget widget, Box box, float bleed)
    {
        var middle = widget.ToWorld(new(box.Center, 0));
        var edge = widget.ToWorld(new(box.Right + bleed, box.Top + bleed, 0));
        float reach = Vector3.Distance(middle, edge);
        return middle.X + reach > window.Left
            && middle.X - reach < window.Right
            && middle.Y + reach > window.Bottom
            && middle.Y - reach < window.Top;
    }

    // What is neither turned nor scaled has its corner on a whole pixel, and so keeps its edges as sharp as they were baked.
    Matrix4x4 OnPixels(Matrix4x4 place, Vector2 corner)
    {
        if (place.M11 != 1 || place.M12 != 0 || place.M22 != 1)
            return place;
        var pixel = World.Screen.ToPixels(corner + new Vector2(place.M41, place.M42));
        var shift = World.Screen.ToCanvas(Vector2.Round(pixel)) - World.Screen.ToCanvas(pixel);
        place.M41 += shift.X;
        place.M42 += shift.Y;
        return place;
    }

    static Widget? Hit(Widget widget, Vector2 point)
    {
        // What has yet to grow from nothing is nowhere.
        if (!widget.Visible || !widget.IsTouchable || !Matrix4x4.Invert(widget.Transform, out var fromCanvas))
            return null;
        var inside = Vector2.Transform(point, fromCanvas);
        bool isCovered = widget.Covers(inside);
        if (widget.Clips && !isCovered)
            return null;
        for (int i = widget.Children.Count - 1; i >= 0; i--)
            if (widget.Children[i] is Widget child and not Canvas && Hit(child, point) is { } hit)
                return hit;
        return isCovered && (widget.StopsTouches || widget is ITouchable) ? widget : null;
    }

    void Fit() => Size = FillsWindow ? World.Screen.Window : World.Screen.Canvas;
}
