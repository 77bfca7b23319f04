using System.Numerics;

namespace TessaSort.Engine.Drawing;

/// <summary>An upright box of a plane whose y goes up.</summary>
public readonly record struct Box(float Left, float Bottom, float Right, float Top)
{
    public float Width => Right - Left;

    public float Height => Top - Bottom;

    public Vector2 Size => new(Width, Height);

    public Vector2 Center => new((Left + Right) / 2, (Bottom + Top) / 2);

    public static Box Around(Vector2 center, Vector2 size) =>
        new(center.X - size.X / 2, center.Y - size.Y / 2, center.X + size.X / 2, center.Y + size.Y / 2);

    public bool Contains(Vector2 point) => point.X >= Left && point.X <= Right && point.Y >= Bottom && point.Y <= Top;

    /// <summary>The box, large enough to hold a point, too.</summary>
    internal Box With(Vector3 point) =>
        new(MathF.Min(Left, point.X), MathF.Min(Bottom, point.Y), MathF.Max(Right, point.X), MathF.Max(Top, point.Y));

    /// <summary>What both boxes cover; nothing has no size.</summary>
    public Box Within(Box other)
    {
        float left = MathF.Max(Left, other.Left);
        float bottom = MathF.Max(Bottom, other.Bottom);
        return new(left, bottom, MathF.Max(left, MathF.Min(Right, other.Right)), MathF.Max(bottom, MathF.Min(Top, other.Top)));
    }
}
