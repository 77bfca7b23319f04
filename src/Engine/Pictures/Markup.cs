using System.Globalization;
using System.Text;

namespace TessaSort.Engine.Pictures;

/// <summary>What tags make of a part of a text; what they leave open comes from its style.</summary>
readonly record struct Look()
{
    const float RaisedShare = 0.6f;

    /// <summary>The size of its letters, or 0 for that of the style.</summary>
    public float Size { get; init; }

    public float Share { get; init; } = 1;

    public Color? Color { get; init; }

    public bool IsHeavy { get; init; }

    public bool IsRaised { get; init; }

    public string? Link { get; init; }

    /// <summary>The size of the letters around it: that of the line, for a raised part.</summary>
    public float LineSize(TextStyle style) => (Size > 0 ? Size : style.Size) * Share;

    public float LetterSize(TextStyle style) => LineSize(style) * (IsRaised ? RaisedShare : 1);
}

/// <summary>
/// Reads the tags inside a text: <c>size=80</c>, <c>size=120%</c>, <c>color=#RRGGBB</c>, <c>b</c>, <c>sup</c>, <c>link=id</c>, each up
/// to its closing tag or the end, and <c>br</c>. Whatever else stands between angle brackets is shown as it is, and <c>lt</c> is an opening
/// bracket that opens nothing.
/// </summary>
static class Markup
{
    const float MostSize = 500;
    const string Bracket = "lt";

    /// <summary>What shows a text as it stands, in one line.</summary>
    public static string Escape(string text) =>
        string.Concat(
            text.Select(static letter =>
                IsLineEnd(letter) ? " "
                : letter == '<' ? $"<{Bracket}>"
                : $"{letter}"
            )
        );

    public static List<(string Text, Look Look)> Read(string text)
    {
        var parts = new List<(string, Look)>();
        var open = new List<(string Name, string Value)>();
        var look = new Look();
        var shown = new StringBuilder();
        int at = 0;
        for (int start; (start = text.IndexOf('<', at)) >= 0; )
        {
            shown.Append(text, at, start - at);
            at = start + 1;
            int end = text.IndexOf('>', start);
            var changed = end > 0 ? Follow(text[at..end], look, open) : null;
            if (changed is null)
            {
                shown.Append('<');
                continue;
            }
            at = end + 1;
            if (IsBreak(text.AsSpan(start + 1, end - start - 1)))
                shown.Append('\n');
            else if (text.AsSpan(start + 1, end - start - 1) is Bracket)
                shown.Append('<');
            if (changed == look)
                continue;
            Finish();
            look = changed.Value;
        }
        shown.Append(text, at, text.Length - at);
        Finish();
        return parts;

        void Finish()
        {
            if (shown.Length > 0)
                parts.Add((shown.ToString(), look));
            shown.Clear();
        }
    }

    static bool IsLineEnd(char letter) => char.IsControl(letter) || letter is '\u2028' or '\u2029';

    static bool IsBreak(ReadOnlySpan<char> tag) => tag.TrimEnd("/ ").Equals("br", StringComparison.OrdinalIgnoreCase);

    // The look after a tag, or nothing if it is none of ours.
    static Look? Follow(string tag, Look look, List<(string Name, string Value)> open)
    {
        if (tag == Bracket || IsBreak(tag))
            return look;
        if (tag.StartsWith('/'))
        {
            string closed = tag[1..].ToLowerInvariant();
            if (closed is not ("size" or "color" or "b" or "sup" or "link"))
                return null;
            int index = open.FindLastIndex(one => one.Name == closed);
            if (index < 0)
                return look;
            open.RemoveAt(index);
            return open.Aggregate(new Look(), (sum, one) => Apply(sum, one.Name, one.Value)!.Value);
        }
        int equals = tag.IndexOf('=');
        string name = (equals < 0 ? tag : tag[..equals]).ToLowerInvariant();
        string value = equals < 0 ? "" : tag[(equals + 1)..].Trim('"', '\'');
        var changed = Apply(look, name, value);
        if (changed is not null)
            open.Add((name, value));
        return changed;
    }

    static Look? Apply(Look look, string name, string value) =>
        name switch
        {
            "b" when value == "" => look with { IsHeavy = true },
            "sup" when value == "" => look with { IsRaised = true },
            "link" when value != "" => look with { Link = value },
            "color" when ReadColor(value) is { } color => look with { Color = color },
            "size" when value.EndsWith('%') && ReadSize(value[..^1]) is { } share => look with { Size = 0, Share = share / 100 },
            "size" when ReadSize(value) is { } size => look with { Size = size, Share = 1 },
            _ => null,
        };

    static float? ReadSize(string value) =>
        float.TryParse(value, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out float size) && size is > 0 and <= MostSize
            ? size
            : null;

    static Color? ReadColor(string value) =>
        value is ['#', .. { Length: 6 } digits] && uint.TryParse(digits, NumberStyles.AllowHexSpecifier, null, out uint rgb)
            ? Color.Rgb(rgb)
            : null;
}
