using System.Numerics;
using TessaSort.Engine.Drawing;

namespace TessaSort.Events;

/// <summary>
/// Where stickers lie on a page of the album: as large as they fit together, and with the same air between all of them. The same stickers always
/// lie in the same places, so nobody has to keep these.
/// </summary>
static class StickerHuntBookStickersPlacement
{
    const float MaxScale = 1.1f;
    const float ScaleStep = 0.96f;
    const float Step = 14;

    // Less air than this, and rims touch.
    const float Gap = 14;
    const float MostLean = 6;
    const int Rounds = 12;

    /// <param name="stickers">Their sizes; large ones first need the least room.</param>
    /// <param name="room">The size of the page.</param>
    /// <returns>How large all are, and where the middle of each lies from that of the page, and how it leans.</returns>
    public static (float Scale, (Vector2 Place, float Lean)[] Stickers) RearrangeObjects(IReadOnlyList<Vector2> stickers, Vector2 room)
    {
        // However many they are: at some size they fit.
        for (float scale = MaxScale; ; scale *= ScaleStep)
        {
            var boxes = new Box[stickers.Count];
            int placed = 0;
            while (placed < boxes.Length && FindRoom(SizeOf(stickers[placed], placed, scale), boxes.AsSpan(0, placed), room) is { } box)
                boxes[placed++] = box;
            if (placed < boxes.Length)
                continue;
            for (int round = 0; round < Rounds; round++)
                Spread(boxes, room);
            return (scale, [.. boxes.Select((box, i) => (box.Center - room / 2, LeanOf(i)))]);
        }
    }

    /// <summary>Some lean to the left, others to the right.</summary>
    static float LeanOf(int index) => MostLean * MathF.Sin(2.4f * index + 1);

    // With the room in which it leans, and the air on one side.
    static Vector2 SizeOf(Vector2 sticker, int index, float scale)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(MathF.Abs(LeanOf(index))));
        return scale * new Vector2(sticker.X * cos + sticker.Y * sin, sticker.Y * cos + sticker.X * sin) + new Vector2(Gap);
    }

    static Box? FindRoom(Vector2 size, ReadOnlySpan<Box> taken, Vector2 room)
    {
        for (float y = room.Y - size.Y; y >= 0; y -= Step)
        for (float x = 0; x + size.X <= room.X; x += Step)
        {
            var box = new Box(x, y, x + size.X, y + size.Y);
            if (!Overlaps(box, taken))
                return box;
        }
        return null;
    }

    static bool Overlaps(in Box box, ReadOnlySpan<Box> taken)
    {
        foreach (var other in taken)
            if (box.Left < other.Right && other.Left < box.Right && box.Bottom < other.Top && other.Bottom < box.Top)
                return true;
        return false;
    }

    // Each goes into the middle of what its neighbours leave it.
    static void Spread(Box[] boxes, Vector2 room)
    {
        for (int i = 0; i < boxes.Length; i++)
        {
            var (left, right) = (0f, room.X);
            var box = boxes[i];
            foreach (var other in boxes.Where(other => other != box && box.Bottom < other.Top && other.Bottom < box.Top))
                (left, right) = other.Right <= box.Left ? (MathF.Max(left, other.Right), right) : (left, MathF.Min(right, other.Left));
            float x = (left + right - box.Width) / 2;
            box = new(x, box.Bottom, x + box.Width, box.Top);
            var (bottom, top) = (0f, room.Y);
            foreach (var other in boxes.Where((other, at) => at != i && box.Left < other.Right && other.Left < box.Right))
                (bottom, top) = other.Top <= box.Bottom ? (MathF.Max(bottom, other.Top), top) : (bottom, MathF.Min(top, other.Bottom));
            float y = (bottom + top - box.Height) / 2;
            boxes[i] = new(box.Left, y, box.Right, y + box.Height);
        }
    }
}
