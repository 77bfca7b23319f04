/*
 * Plays pages at two window sizes and turns what is drawn into a flat list of boxes, the lowest
 * first, on which the texts are judged. `Read` goes through the names and prints what `FaultsOf`
 * returns. That runs a page in a player of its own, lets it settle, and keeps only the faults that
 * a second look repeats. For a look, `Shown` projects the quads into canvas units and `Faults`
 * compares the boxes. Both rely on the order of the list, since a later entry lies over an earlier
 * one.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;

namespace TessaSort.Shots;

/// <summary>
/// Reads all pages in a language, and says where a text is too small to read, does not fit, leaves the window or what it stands on, or
/// lies over another one.
/// </summary>
public static class Reader
{
    // A phone's shape, and that of most desks.
    static readonly Vector2[] Windows = [new(1242, 2208), new(1920, 1080)];

    /// <summary>
    /// In canvas units, as drawn. Letters of 36 pass; those of 35 are reported.
    /// </summary>
    const float LeastSize = 35.5f;
    /// <summary>
    /// Letters of this size or less are not reported as small, since a text may be popping up from
    /// nothing.
    /// </summary>
    const float StillGrowing = 12;

    // What moves on a page is where it belongs after some seconds. What is not yet then is elsewhere a little later.
    const float AtRest = 4;
    const float Later = 1.5f;
    /// <summary>
    /// Canvas units by which a box may stick out, or two texts overlap, before it counts.
    /// </summary>
    const float Slack = 6;

    // From the edge of a line to its capitals, in sizes of the letters.
    const float Air = 0.24f;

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

    /// <summary>
    /// The first argument is the language, "en" without one, so page names can only follow a
    /// language. Without names it reads the pages for players and a "new-" page for each goal info.
    /// The result is an exit code: 1 as soon as one fault was printed.
    /// </summary>
    public static int Read(string[] args)
    {
        string language = args.FirstOrDefault("en");
        IEnumerable<string> names =
            args.Length > 1
                ? args[1..]
                : [.. Pages.All.Keys.Where(IsForPlayers), .. new MultiGoalLocalisation().Infos.Select(static cell => $"new-{cell.Id}")];
        int found = 0;
        foreach (string name in names)
        {
            foreach (string fault in FaultsOf(name, language))
            {
                Console.WriteLine($"{name}: {fault}");
                found++;
            }
        }
        return found == 0 ? 0 : 1;
    }

    /// <summary>
    /// The window's size is appended after the two looks were compared, so a fault in both windows
    /// is listed twice, once for each.
    /// </summary>
    public static IReadOnlyList<string> FaultsOf(string name, string language) =>
        [.. Windows.SelectMany(pixels => FaultsOf(name, language, pixels).Select(fault => $"{fault} ({pixels.X}x{pixels.Y})"))];

    static IReadOnlyList<string> FaultsOf(string name, string language, Vector2 pixels)
    {
        using var player = new Player(device =>
        {
            // Size and language are set before the page is built, so that it is laid out with them
            // from the start.
            device.World.Screen.Resize(pixels);
            device.Language = language;
            Pages.Find(name)!(device);
            return null;
        });
        // A page that is worth seeing only later gets its time: with a second of 6 it waits 6,
        // with a second of 1 it still waits 4.
        player.Wait(MathF.Max(AtRest, Pages.SecondOf(name)));
        var faults = Look();
        if (faults.Count == 0)
            return faults;
        player.Wait(Later);
        // Faults are compared by their wording. A text that grows from 30 to 33 units between the
        // looks gives two different lines and drops out, as does one that only passed over
        // another.
        return [.. faults.Intersect(Look())];

        List<string> Look()
        {
            var viewer = new Viewer(player.World);
            viewer.SeesNews();
            var window = player.World.Screen.Window;
            return [.. Faults(Shown(viewer.Seen, window), window.X)];
        }
    }

    /// <summary>
    /// The entries of `Tools` are beginnings of names, so "cards" also shuts out a page called
    /// "cards-new". "worlds" is compared whole, which keeps longer names that begin with it.
    /// </summary>
    static bool IsForPlayers(string name) => !name.Contains('/') && name != "worlds" && !Tools.Any(name.StartsWith);

    static IEnumerable<string> Faults(List<Thing> shown, float width)
    {
        for (int i = 0; i < shown.Count; i++)
        {
            // Left out are texts of fewer than three letters, those whose middle is covered, and
            // those wholly beside the window, as on a neighbouring page that can be swiped in. One
            // that is only partly outside goes on to the checks.
            if (
                shown[i] is not { Picture: Lettering text, Box: var box }
                || !IsWords(text)
                || IsHidden(i)
                || box.Right < 0
                || box.Left > width
            )
                continue;
            // The letters are scaled as the text is drawn. With letters of 40 in a picture 50
            // high, drawn 40 high, the size is 40 * 40 / 50 = 32, which is too small.
            float size = text.LetterSize * box.Height / text.Size.Y;
            if (size is > StillGrowing and < LeastSize)
                yield return $"{size:0} units small: \"{text.Text}\"";
            if (!text.Fits)
                yield return $"has no room: \"{text.Text}\"";
            // What a list cuts off is read by scrolling.
            if (!shown[i].IsClipped && (box.Left < -Slack || box.Right > width + Slack))
                yield return $"leaves the window: \"{text.Text}\"";
            // Only texts further down are compared, so a pair is judged once, from its upper text.
            for (int below = i - 1; below >= 0; below--)
            {
                if (shown[below].Picture is not Lettering covered || !IsWords(covered))
                    continue;
                var common = Letters(shown[below]).Within(Letters(shown[i]));
                // The overlap must exceed the slack in both directions. It is no fault when
                // something opaque between the two covers its middle, for then the lower text
                // can't be seen there.
                if (common.Width > Slack && common.Height > Slack && !Overlies(common.Center, below + 1, i))
                    yield return $"\"{text.Text}\" lies over \"{covered.Text}\"";
            }
            // What it stands on is the last surface below it that is about as large, or the darkness over all of them. The filling of a
            // bar ends where it likes.
            int ground = shown.FindLastIndex(
                i,
                i + 1,
                thing =>
                    (thing.IsSurface || thing.Box.Width >= width - Slack)
                    && thing.Box.Contains(box.Center)
                    && thing.Box.Height > text.LetterSize
                    && thing.Box.Width > 0.6f * box.Width
            );
            // A bar from 0 to 400, filled to 240, may carry a text from 75 to 325. The text leaves
            // the filling, which is its ground, but not the bar below, so nothing is reported.
            if (
                ground >= 0
                && Leaves(shown[ground])
                && !shown.Take(ground).Any(thing => IsFilledBy(thing, shown[ground]) && !Leaves(thing))
            )
                yield return $"leaves what it stands on: \"{text.Text}\"";

            // Sideways the whole box counts, but up and down only the letters, as the air above
            // and below them may stick out unseen.
            bool Leaves(Thing card) =>
                MathF.Max(card.Box.Left - box.Left, box.Right - card.Box.Right) > Slack
                || Letters(shown[i]) is var letters && MathF.Max(card.Box.Bottom - letters.Bottom, letters.Top - card.Box.Top) > Slack;
        }

        // Only the middle is tested, so a text that is covered at one end is still judged.
        bool IsHidden(int text) => Overlies(shown[text].Box.Center, text + 1, shown.Count);

        // Looks from `first` up to but not including `end`. Texts don't cover anything here,
        // however opaque they are.
        bool Overlies(Vector2 point, int first, int end)
        {
            for (int i = first; i < end; i++)
                if (shown[i].Picture is not Lettering && shown[i].IsOpaque && shown[i].Box.Contains(point))
                    return true;
            return false;
        }
    }

    /// <summary>
    /// The bar may be less than one and a half times as high as its filling: 60 over 44 is a bar,
    /// 60 over 36 is a card with something on it.
    /// </summary>
    static bool IsFilledBy(Thing bar, Thing filling) =>
        bar.IsSurface && bar.Box.Contains(filling.Box.Center) && bar.Box.Height < 1.5f * filling.Box.Height;

    /// <summary>
    /// Digits and signs don't count: "x25" has one letter and is skipped, "Win" has three and is
    /// read.
    /// </summary>
    static bool IsWords(Lettering text) => text.Text.Count(char.IsLetter) > 2;

    /// <summary>
    /// Takes the air off above and below: 12 units each for letters of 50. The cast demands that
    /// the picture is a `Lettering`, which callers check first.
    /// </summary>
    static Box Letters(Thing text)
    {
        float air = Air * ((Lettering)text.Picture!).LetterSize;
        return text.Box with { Bottom = text.Box.Bottom + air, Top = text.Box.Top - air };
    }

    // All flat things from the lowest to the highest, in units of the canvas.
    static List<Thing> Shown(DrawList seen, Vector2 window)
    {
        var shown = new List<Thing>();
        foreach (ref readonly var pass in seen.Passes)
        {
            foreach (ref readonly var step in seen.Steps.Slice(pass.First, pass.Count))
            {
                if (step.Mesh is not null)
                    continue;
                // Where this step's entries begin. Quads are joined only within a step, and a
                // text's quads stay apart, so this also tells which entries still have their bleed
                // on.
                int first = shown.Count;
                for (int quad = 0; quad < step.Count; quad++)
                {
                    // Four corners make a quad: quad 2 of a step that starts at 100 has the
                    // corners 108 to 111.
                    var corners = seen.Flats.Slice(step.First + 4 * quad, 4);
                    // The bounds start inside out, so that the first corner sets both.
                    var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
                    foreach (var corner in corners)
                    {
                        var point = Vector4.Transform(new Vector4(corner.Point, 1), pass.ToWindow);
                        // Dividing by W gives -1 to 1 across the window, which becomes 0 to 1 and
                        // then canvas units: 0.5 in a window 1000 wide lands at 750. Y grows
                        // upwards.
                        var place = (new Vector2(point.X, point.Y) / point.W + Vector2.One) / 2 * window;
                        (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place));
                    }
                    // The highest byte of the colour is its alpha, and above 200 of 255 hides what
                    // is below. The first corner speaks for the quad, and the last quad for a
                    // joined picture.
                    bool isOpaque = corners[0].Color >> 24 > 200;
                    // The quads of one picture touch each other.
                    if (quad > 0 && step.Picture is not Lettering && shown[^1] is { Box: var before } && Touches(before, low, high))
                        shown[^1] = new(
                            step.Picture,
                            new(
                                MathF.Min(before.Left, low.X),
                                MathF.Min(before.Bottom, low.Y),
                                MathF.Max(before.Right, high.X),
                                MathF.Max(before.Top, high.Y)
                            ),
                            isOpaque,
                            step.Clip is not null
                        );
                    else
                        shown.Add(new(step.Picture, new(low.X, low.Y, high.X, high.Y), isOpaque, step.Clip is not null));
                }
                // This waits until the quads are joined, because the bleed surrounds the whole
                // picture. Taken off quad by quad, it would cut into the inside as well.
                for (int i = first; i < shown.Count; i++)
                    shown[i] = shown[i].WithoutBleed();
            }
        }
        return shown;
    }

    /// <summary>
    /// A gap of up to one unit still counts as touching, which allows for rounding.
    /// </summary>
    static bool Touches(Box box, Vector2 low, Vector2 high) =>
        low.X <= box.Right + 1 && high.X >= box.Left - 1 && low.Y <= box.Top + 1 && high.Y >= box.Bottom - 1;

    readonly record struct Thing(Picture? Picture, Box Box, bool IsOpaque, bool IsClipped)
    {
        public bool IsSurface => Picture is Surface or Groove or Ribbon;

        // Shadows and outlines reach beyond what is meant.
        public Thing WithoutBleed()
        {
            if (Picture is not { Bleed: > 0 and var bleed, Size.Y: var height })
                return this;
            // The bleed is scaled as the picture is drawn. A picture 100 high with a bleed of 10
            // fills 120; drawn 60 high, it loses 10 * 60 / 120 = 5 on each side and 50 remain.
            bleed *= Box.Height / (height + 2 * bleed);
            return this with { Box = new(Box.Left + bleed, Box.Bottom + bleed, Box.Right - bleed, Box.Top - bleed) };
        }
    }
}
