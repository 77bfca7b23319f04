namespace TessaSort;

/// <summary>Turns what translators write for a line break or a placeholder into what the game understands.</summary>
static class LocalizationParsing
{
    // One marker may lie within another, so the order counts.
    static readonly (string Marker, string Text)[] Rules =
    [
        ("[[[[[[[<newline> ]]] <newline>]]]]", "\n\n"),
        ("[[[[[[[<newline> ]]]", "\n"),
        ("[[[<newline>]]]]]]", "\n"),
        ("[[[<newline> ]]]", "\n"),
        ("[[[ <newline>]]]", "\n"),
        ("[[[<newline>]]]]", "\n"),
        ("[[[<newline>]]]", "\n"),
        ("[[[<Newline>]]]", "\n"),
        ("[[[Newline >]]]", "\n"),
        ("[[[<Newline>]]", "\n"),
        ("[[<Newline>]]]", "\n"),
        ("<newline>]]]]", "\n"),
        ("<newline>", "\n"),
        ("<NEWLINE>", "\n"),
        ("<NewLine>", "\n"),
        ("{Event Name}", "{0}"),
        ("{Event Name Tiles}", "{0}"),
        ("{Event Tile Name}", "{0}"),
        ("{{[DurationNamingConvention]}", "{0}"),
        ("{[DurationNamingConvention]}", "{0}"),
        ("{0)", "{0}"),
        ("[[[00]]]", "{0}"),
        ("[[[ 0 ]]]", "{0}"),
        ("[[[0]]]", "{0}"),
        ("[[[000]]]", "{0}"),
        ("[[000]]]", "{0}"),
        ("[[[000]]", "{0}"),
        ("[[[00 H 00 M]]]", "{0}"),
    ];

    public static string Parse(string text) => Rules.Aggregate(text, (cleaned, rule) => cleaned.Replace(rule.Marker, rule.Text));
}
