/*
 * Checks how LocalizeString reads the tables of texts, falls back to English and turns
 * translators' marks into breaks and placeholders. Each test works in a temporary assets folder
 * with a small English table, to which it adds or which it replaces before calling Load. Errors
 * are counted through the log. Folder, log listener and language are static, so Dispose has to put
 * them back.
 */
using TessaSort.Engine.Nodes;

namespace TessaSort.Tests.App;

public sealed class LocalizeStringTests : IDisposable
{
    /// <summary>
    /// Taken before the constructor points Assets.Folder elsewhere, so that Dispose can restore it.
    /// </summary>
    readonly string _shipped = Assets.Folder;
    readonly List<string> _log = [];

    public LocalizeStringTests()
    {
        Assets.Folder = Directory.CreateTempSubdirectory().FullName;
        Directory.CreateDirectory(Assets.PathOf("texts"));
        Log.Written += Listen;
        Write("English", "id\tEnglish\nHello\tHello\nOnlyHere\tOnly in English\nBlank\tNot blank\n");
    }

    [Theory]
    [InlineData("\n")]
    [InlineData("\r")]
    [InlineData("\r\n")]
    public void What_a_language_lacks_is_English(string lineEnd)
    {
        // The columns follow the header, not a fixed order: here the ID is third. The line that is
        // too short is skipped, the first of two entries for "Hello" wins, and a text of blanks
        // counts as missing.
        string[] lines = ["x\tHallo\tHello", "", "x\tzu kurz", "x\tZweimal\tHello", "x\t \tBlank", ""];
        // The header ends with "\r\n" in each case, so a table with mixed line ends is read as
        // well.
        Write("German", "note\tGerman\tid\r\n" + string.Join(lineEnd, lines));
        LocalizeString.Load("German");

        Assert.Equal("Hallo", LocalizeString.Get("Hello"));
        Assert.Equal("Only in English", LocalizeString.Get("OnlyHere"));
        Assert.Equal("Not blank", LocalizeString.Get("Blank"));
        Assert.Equal("", LocalizeString.Get("Unknown"));
        Assert.Equal("default", LocalizeString.Get("Unknown", "default"));
    }

    /// <summary>
    /// In turn: no file, an empty file, no column for the language, and no column for the IDs.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("id\tDeutsch\nHello\tHallo")]
    [InlineData("key\tGerman\nHello\tHallo")]
    public void A_table_that_cannot_be_used_is_reported_and_leaves_English(string? table)
    {
        if (table is not null)
            Write("German", table);
        LocalizeString.Load("German");

        Assert.Equal("Hello", LocalizeString.Get("Hello"));
        Assert.Single(_log, line => line.StartsWith("[ERR]"));
    }

    /// <summary>
    /// A break takes the brackets and blanks around it along, also when they are not balanced.
    /// "[[[000]]]", a name in braces and "{0)" all become {0}, while "[1]", "{1}" and bold tags
    /// stay as they are.
    /// </summary>
    [Theory]
    [InlineData("Ten[[[<newline>]]]of [[[000]]]<newline>left", "Ten\nof {0}\nleft")]
    [InlineData("[[[[[[[<newline> ]]] <newline>]]]]", "\n\n")]
    [InlineData("a[[[<newline>]]]]]]b<newline>]]]]c[[[Newline >]]]d", "a\nb\nc\nd")]
    [InlineData("{Event Name Tiles} and {0) in {[DurationNamingConvention]}", "{0} and {0} in {0}")]
    [InlineData("[1] <b>bold</b> {1}", "[1] <b>bold</b> {1}")]
    public void Marks_of_translators_become_breaks_and_placeholders(string written, string shown)
    {
        Write("English", $"id\tEnglish\nKey\t{written}");
        LocalizeString.Load("English");
        Assert.Equal(shown, LocalizeString.Get("Key"));
    }

    [Fact]
    public void A_translation_with_a_wrong_placeholder_is_reported_once_and_English_from_then_on()
    {
        Write("English", "id\tEnglish\nGenericLevelNo\tLevel {0}");
        Write("German", "id\tGerman\nGenericLevelNo\tStufe {1}");
        LocalizeString.Load("German");
        // {1} has no value when only one argument is given. The text is asked for twice to show
        // that the error is logged only the first time.
        for (int level = 1; level <= 2; level++)
            Assert.Equal($"Level {level}", $"{LocalizationKeywords.GenericLevelNo.With(level)}");
        Assert.Single(_log, line => line.StartsWith("[ERR]"));
    }

    [Fact]
    public void A_language_that_no_font_can_write_is_neither_offered_nor_spoken()
    {
        // U+0378 is not assigned to any character in Unicode, so no font is expected to have it.
        const string nobodysLetter = "\u0378";
        Write("German", $"id\tGerman\nGenericPlay\tLos\nLanguageJapanese\t{nobodysLetter}");
        // A table without any texts does not rule a language out, for what it lacks is English.
        Write("Russian", "id\tRussian");
        Write("Japanese", $"id\tJapanese\nGenericPlay\t{nobodysLetter}");
        var languages = new LocalizationSystem(new Int(2), "ja");
        Assert.Equal("English", languages.CurrentLanguage.Language);
        Assert.DoesNotContain("Japanese", languages.WritableLanguages.Select(language => language.Language));
        Assert.Contains("Russian", languages.WritableLanguages.Select(language => language.Language));
    }

    public void Dispose()
    {
        Log.Written -= Listen;
        // Has to come before the folder is set back, or it would delete the shipped assets.
        Directory.Delete(Assets.Folder, recursive: true);
        Assets.Folder = _shipped;
        Statics.Forget();
    }

    void Listen(LogLine line) => _log.Add($"{line}");

    static void Write(string language, string table) => File.WriteAllText(Assets.PathOf($"texts/{language}.tsv"), table);
}
