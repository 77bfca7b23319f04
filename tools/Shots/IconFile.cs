/*
 * Bakes the art in six sizes and packs the PNGs into one ICO file: a head, one entry of 16 bytes
 * for each size, then the pictures in the same order. The pictures are drawn before the target is
 * opened, so a failed drawing leaves an existing file as it was.
 */
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Shots;

/// <summary>Writes the icon that Windows shows for the program, which only takes a file of its own kind.</summary>
static class IconFile
{
    static readonly int[] Sizes = [16, 24, 32, 48, 64, 256];

    public static int Write(string target)
    {
        var art = new Art("tessasort");
        byte[][] pictures = [.. Sizes.Select(size => Draw(art, size))];
        using var file = new BinaryWriter(File.Create(target));
        const short icon = 1;
        file.Write((short)0);
        file.Write(icon);
        file.Write((short)Sizes.Length);
        const int headLength = 6;
        const int entryLength = 16;
        // The first picture starts at 6 + 6 * 16 = 102, and each next one where the last ends.
        int place = headLength + Sizes.Length * entryLength;
        foreach (var (size, picture) in Sizes.Zip(pictures))
        {
            // Its greatest size counts as 0.
            file.Write((byte)size);
            file.Write((byte)size);
            file.Write((short)0);
            file.Write((short)1);
            file.Write((short)32);
            file.Write(picture.Length);
            file.Write(place);
            place += picture.Length;
        }
        foreach (byte[] picture in pictures)
            file.Write(picture);
        return 0;
    }

    static byte[] Draw(Art art, int size)
    {
        // The scale comes from the width alone, so the art has to be square.
        using var bitmap = art.Bake(size / art.Size.X);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
