using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;

namespace TessaSort.Shots;

/// <summary>
/// Reads all pages in a language, and says where a text is too small to read, does not fit, leaves the window or what it stands on, or
/// lies over another one.
/// </summary>
static class Reader
{
    const float Width = 1242;
    const float Height = 2208;
    const float LeastSize = 35.5f;
    const float StillGrowing = 12;

    // What moves on a page is where it belongs after some seconds.
    const float AtRest = 4;
    const float Slack = 6;

    // Only designers see them; they speak English.
    static readonly string[] Tools =
    [
        "editor",
        "generated",
        "debug",
        "simulator",
        "cell-",
        "level-tests",
        "kit",
        "shapes",
        "faces",
        "cards",
        "text",
        "rewards",
        "worlds-sync",
        "loading-tips",
    ];

    public static int Read(string[] args)
    {
        string language = args.FirstOrDefault("en");
        IEnumerable<string> names = args.Length > 1 ? args[1..] : Pages.All.Keys.Where(IsForPlayers);
        int found = 0;
        foreach (string name in names)
        {
            using var player = new Player(device =>
            {
                device.World.Screen.Resize(new(Width, Height));
                device.Language = language;
                Pages.Find(name)!(device);
                return null;
            });
            player.Wait(MathF.Max(AtRest, Pages.SecondOf(name)));
            var viewer = new Viewer(player.World);
            viewer.SeesNews();
            foreach (string fault in Faults(viewer.Seen).Distinct())
            {
                Console.WriteLine($"{name}: {fault}");
                found++;
            }
        }
        return found == 0 ? 0 : 1;
    }

    static bool IsForPlayers(string name) => !name.Contains('/') && name != "worlds" && !Tools.Any(name.StartsWith);

    static IEnumerable<string> Faults(DrawList seen)
    {
        var shown = Shown(seen);
        for (int i = 0; i < shown.Count; i++)
        {
            if (shown[i] is not { Picture: Lettering text, Box: var box } || !IsWords(text) || IsHidden(i))
                continue;
            float size = text.LetterSize * box.Height / (text.Size.Y + 2 * text.Bleed);
            if (size is > StillGrowing and < LeastSize)
                yield return $"{size:0} units small: \"{text.Text}\"";
            if (!text.Fits)
                yield return $"has no room: \"{text.Text}\"";
            if (box.Left < -Slack || box.Right > Width + Slack)
                yield return $"leaves the window: \"{text.Text}\"";
            for (int below = i - 1; below >= 0; below--)
            {
                var other = shown[below];
                if (other.Picture is Lettering covered && IsWords(covered))
                {
                    var common = other.Box.Within(box);
                    if (common.Width > Slack && common.Height > Slack + 2 * text.Bleed && !Overlies(common.Center, below + 1, i))
                        yield return $"\"{text.Text}\" lies over \"{covered.Text}\"";
                }
            }
            // What it stands on is the last thing below it that is about as large.
            int ground = shown.FindLastIndex(
                i,
                i + 1,
                thing =>
                    thing.Picture is not Lettering
                    && thing.Box.Contains(box.Center)
                    && thing.Box.Height > text.LetterSize
                    && thing.Box.Width > 0.6f * box.Width
            );
            if (
                ground >= 0
                && shown[ground].Box is var card
                && MathF.Max(card.Left - box.Left, box.Right - card.Right) > Slack + text.Bleed
            )
                yield return $"leaves what it stands on: \"{text.Text}\"";
        }

        bool IsHidden(int text) => Overlies(shown[text].Box.Center, text + 1, shown.Count);

        bool Overlies(Vector2 point, int first, int end)
        {
            for (int i = first; i < end; i++)
                if (shown[i].Picture is not Lettering && shown[i].IsOpaque && shown[i].Box.Contains(point))
                    return true;
            return false;
        }
    }

    static bool IsWords(Lettering text) => text.Text.Count(char.IsLetter) > 2;

    // All flat things from the lowest to the highest, in units of the canvas.
    static List<(Picture? Picture, Box Box, bool IsOpaque)> Shown(DrawList seen)
    {
        var shown = new List<(Picture?, Box, bool)>();
        foreach (ref readonly var pass in seen.Passes)
        {
            foreach (ref readonly var step in seen.Steps.Slice(pass.First, pass.Count))
            {
                if (step.Mesh is not null)
                    continue;
                for (int quad = 0; quad < step.Count; quad++)
                {
                    var corners = seen.Flats.Slice(step.First + 4 * quad, 4);
                    var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
                    foreach (var corner in corners)
                    {
                        var point = Vector4.Transform(new Vector4(corner.Point, 1), pass.ToWindow);
                        var place = new Vector2((point.X / point.W + 1) / 2 * Width, (point.Y / point.W + 1) / 2 * Height);
                        (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place));
                    }
                    bool isOpaque = corners[0].Color >> 24 > 200;
                    // The quads of one picture touch each other.
                    if (quad > 0 && step.Picture is not Lettering && shown[^1] is var (_, before, _) && Touches(before, low, high))
                        shown[^1] = (
                            step.Picture,
                            new(
                                MathF.Min(before.Left, low.X),
                                MathF.Min(before.Bottom, low.Y),
                                MathF.Max(before.Right, high.X),
                                MathF.Max(before.Top, high.Y)
                            ),
                            isOpaque
                        );
                    else
                        shown.Add((step.Picture, new(low.X, low.Y, high.X, high.Y), isOpaque));
                }
            }
        }
        return shown;
    }

    static bool Touches(Box box, Vector2 low, Vector2 high) =>
        low.X <= box.Right + 1 && high.X >= box.Left - 1 && low.Y <= box.Top + 1 && high.Y >= box.Bottom - 1;
}
