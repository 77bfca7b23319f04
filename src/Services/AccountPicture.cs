/*
 * Draws a letter in the middle of a golden square and serves it as a PNG. Url writes the letter,
 * escaped, behind Path; the handler registered by AnswerAt cuts Path off, unescapes the rest and
 * draws the picture from that alone. Nothing is stored, so both must keep the same form.
 */
using System.Globalization;
using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Services;

/// <summary>Stands for somebody whose account has no picture: the first letter of his name, and nothing else of it.</summary>
public sealed record AccountPicture(string Letter) : Picture
{
    const string Path = "/pictures/";
    const int Side = 256;

    static readonly Gradient Ground = new(Color.Rgb(0xFFDF7E), Color.Rgb(0xFFCC56), Color.Rgb(0xFFB92E));

    /// <summary>Where the game's server has it.</summary>
    public string Url => $"{GameServer.Address}{Path}{Uri.EscapeDataString(Letter)}";

    public override Vector2 Size => new(Side);

    /// <summary>
    /// Takes a whole text element and not one char, so a letter made of several chars, such as one
    /// with a combining accent, is not cut apart.
    /// </summary>
    public static AccountPicture Of(string name) => new(StringInfo.GetNextTextElement(name).ToUpperInvariant());

    public static void AnswerAt(GameServer server) =>
        server.Answer($"{Path}*", path => new ServerReply(200, new AccountPicture(Uri.UnescapeDataString(path[Path.Length..])).ToFile()));

    public override void Draw(SKCanvas canvas)
    {
        Ground.Draw(canvas);
        var text = new Lettering(Lettering.Literal(Letter), new(150, Color.White) { Outline = Color.Rgb(0xCB8A00) });
        canvas.Translate((Side - text.Size.X) / 2, (Side - text.Size.Y) / 2);
        text.Draw(canvas);
    }

    byte[] ToFile()
    {
        using var pixels = Bake(1);
        using var file = pixels.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }
}
