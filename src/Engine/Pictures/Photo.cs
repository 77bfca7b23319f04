using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>A picture that somebody took or painted and sent as a file, such as a player's face.</summary>
public sealed record Photo(SKImage Pixels) : Picture
{
    // What a few bytes unfold to could fill the memory.
    const int MostPixels = 1 << 24;

    public override Vector2 Size => new(Pixels.Width, Pixels.Height);

    public override float MostSharpness => 1;

    /// <param name="mostSide">Nobody shows it larger.</param>
    /// <exception cref="InvalidDataException">This is no picture, or one too large.</exception>
    public static Photo Read(byte[] file, int mostSide = 512)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is not { Info: var info } || (long)info.Width * info.Height > MostPixels)
            throw new InvalidDataException("This is no picture, or one too large.");
        using var whole = SKBitmap.Decode(codec) ?? throw new InvalidDataException("This picture cannot be read.");
        float scale = Math.Min(1, (float)mostSide / Math.Max(info.Width, info.Height));
        var size = new SKSizeI(Math.Max(1, (int)(info.Width * scale)), Math.Max(1, (int)(info.Height * scale)));
        using var bitmap = whole.Resize(size, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return new(SKImage.FromBitmap(bitmap));
    }

    public override void Draw(SKCanvas canvas) =>
        canvas.DrawImage(Pixels, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
}
