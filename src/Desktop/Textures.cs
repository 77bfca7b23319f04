/*
 * Makes textures for pictures, by picture and sharpness, and tells CardMemory how to load, unload
 * and measure them. Load leaves a portrait to the renderer through take, sends a cutout to Cut and
 * bakes anything else in memory. Both Cut and Bake upload through ImageOf, which lends a bitmap's
 * pixels without a copy, so the bitmap must live until the upload is over.
 */
using Raylib_cs;
using SkiaSharp;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;

namespace TessaSort.Desktop;

/// <summary>The pictures on the graphics card, baked for each sharpness they are seen at. Portraits are taken by the renderer.</summary>
sealed class Textures(Func<Portrait, int, int, Texture2D> take) : CardMemory<(Picture Picture, float Sharpness), Texture2D>
{
    protected override Texture2D Load((Picture Picture, float Sharpness) key)
    {
        var (width, height) = key.Picture.PixelsAt(key.Sharpness);
        var texture = key.Picture switch
        {
            Portrait portrait => take(portrait, width, height),
            Cutout cutout => Cut(cutout, key.Sharpness, Math.Max(width, height)),
            _ => Bake(key.Picture, key.Sharpness),
        };
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(texture, TextureWrap.Clamp);
        return texture;
    }

    protected override void Unload(Texture2D texture) => Raylib.UnloadTexture(texture);

    /// <summary>
    /// Four bytes a pixel; 4L comes first so that the product is counted as a long.
    /// </summary>
    protected override long SizeOf(Texture2D texture) => 4L * texture.Width * texture.Height;

    static Texture2D Bake(Picture picture, float sharpness)
    {
        using var bitmap = picture.Bake(sharpness);
        return Raylib.LoadTextureFromImage(ImageOf(bitmap));
    }

    /// <summary>
    /// The size is the cutout's longer side in pixels: for 200 by 120 the portrait is taken at 200
    /// by 200.
    /// </summary>
    unsafe Texture2D Cut(Cutout cutout, float sharpness, int size)
    {
        var taken = take(cutout.Portrait, size, size);
        var image = Raylib.LoadImageFromTexture(taken);
        Raylib.UnloadTexture(taken);
        using var portrait = new SKBitmap();
        // The bitmap only points at the image's pixels, so the image must stay until the cutout is
        // baked.
        portrait.InstallPixels(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)image.Data);
        using var bitmap = cutout.Bake(sharpness, portrait);
        Raylib.UnloadImage(image);
        return Raylib.LoadTextureFromImage(ImageOf(bitmap));
    }

    /// <summary>The pixels of a bitmap as the library takes them, for as long as the bitmap is there.</summary>
    public static unsafe Image ImageOf(SKBitmap bitmap) =>
        new()
        {
            Data = (void*)bitmap.GetPixels(),
            Width = bitmap.Width,
            Height = bitmap.Height,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        };
}
