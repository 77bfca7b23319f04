using System.Numerics;

namespace TessaSort.Engine.Interface;

/// <summary>
/// What a widget hangs on: a point or a stretch of its parent's box, from 0 at the left and the bottom to 1 at the right and the top.
/// </summary>
public readonly record struct Anchor(Vector2 Min, Vector2 Max)
{
    public static readonly Anchor Center = At(0.5f, 0.5f);
    public static readonly Anchor Top = At(0.5f, 1);
    public static readonly Anchor Bottom = At(0.5f, 0);
    public static readonly Anchor Left = At(0, 0.5f);
    public static readonly Anchor Right = At(1, 0.5f);
    public static readonly Anchor TopLeft = At(0, 1);
    public static readonly Anchor TopRight = At(1, 1);
    public static readonly Anchor BottomLeft = At(0, 0);
    public static readonly Anchor BottomRight = At(1, 0);

    /// <summary>As large as the parent, less the widget's insets.</summary>
    public static readonly Anchor Fill = new(Vector2.Zero, Vector2.One);

    public static readonly Anchor FillTop = new(Vector2.UnitY, Vector2.One);
    public static readonly Anchor FillBottom = new(Vector2.Zero, Vector2.UnitX);
    public static readonly Anchor FillMiddle = new(new(0, 0.5f), new(1, 0.5f));
    public static readonly Anchor FillLeft = new(Vector2.Zero, Vector2.UnitY);
    public static readonly Anchor FillRight = new(Vector2.UnitX, Vector2.One);

    public static Anchor At(float x, float y) => new(new(x, y), new(x, y));

    public Vector2 Middle => (Min + Max) / 2;
}
