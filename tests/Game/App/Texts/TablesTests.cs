/*
 * Checks the text tables of the languages against the English one, and the game's source against
 * the keys. For each language the system lists, the first test reads the table file and compares
 * keys, placeholders and wording with English. The second scans the source for names that look
 * like keys and demands an English row for each. The three generated patterns at the end decide
 * what counts as a placeholder, a name or a word.
 */
using System.Text.RegularExpressions;
using TessaSort.Engine.Nodes;

namespace TessaSort.Tests.App;

/// <summary>What people write in <c>assets/texts</c>.</summary>
public sealed partial class TablesTests
{
    static readonly Dictionary<string, string> English = LocalizeString.Read("English");

    public static TheoryData<string> Languages =>
        [.. new LocalizationSystem(new Int(), "").LanguageList.Select(language => language.Language)];

    [Theory, MemberData(nameof(Languages))]
    public void A_language_has_every_text_with_the_same_placeholders(string language)
    {
        // A second row for a text would never be read.
        string[] rows = File.ReadAllLines(Assets.PathOf($"texts/{language}.tsv"));
        Assert.Distinct(rows.Select(row => row.Split('\t')[0]));
        var table = LocalizeString.Read(language);
        Assert.All(table.Keys, key => Assert.True(Enum.IsDefined(typeof(LocalizationKeywords), key), key));
        Assert.Equal(English.Keys, table.Keys);
        foreach (var (key, text) in table)
        {
            // Only a single digit in braces is taken out, so "{10}", "{name}" or a lone brace
            // stays behind and fails here.
            Assert.DoesNotMatch("[{}]", Placeholder().Replace(text, ""));
            // Sets are compared, so a translation may reorder or repeat values: "{1}: {0}" matches
            // "{0} of {1}".
            Assert.True(Placeholders(English[key]).SetEquals(Placeholders(text)), $"{key} lacks a value, or has one too many.");
            // A word or two may be the same everywhere.
            Assert.False(language != "English" && text == English[key] && Word().Count(text) > 2, $"{key} is still English.");
        }
    }

    [Fact]
    public void Each_text_that_the_code_asks_for_is_there()
    {
        // The path climbs from the test's output folder to the sources, so the test needs them in
        // place. Files that do not mention the enum are skipped.
        var names = Directory
            .EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "../../../../../src/Game"), "*.cs", SearchOption.AllDirectories)
            .Where(static path => Path.GetFileName(path) != "LocalizationKeywords.cs")
            .Select(File.ReadAllText)
            .Where(static text => text.Contains(nameof(LocalizationKeywords)))
            .SelectMany(static text => Name().Matches(text).Select(static match => match.Value));
        // Some views are called as a text is.
        var views = typeof(Game).Assembly.GetTypes().Select(static type => type.Name);
        Assert.Empty(
            Enum.GetNames<LocalizationKeywords>().Intersect(names).Except([nameof(LocalizationKeywords.None), .. English.Keys, .. views])
        );
    }

    static HashSet<string> Placeholders(string text) => [.. Placeholder().Matches(text).Select(match => match.Value)];

    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Placeholder();

    /// <summary>
    /// A name counts directly after "LocalizationKeywords.", or after a character that is no
    /// letter, digit, dot or quote. Thus Other.Play and "Play" are passed over, and a bare Play is
    /// found.
    /// </summary>
    [GeneratedRegex(@"(?<=LocalizationKeywords\.|[^\w.""])[A-Z]\w+")]
    private static partial Regex Name();

    /// <summary>
    /// Runs of two letters or more, unless a square bracket touches them. "Level {0}" has one word,
    /// too few for the check on untranslated text.
    /// </summary>
    [GeneratedRegex(@"(?<!\[)\b\p{L}{2,}\b(?!\])")]
    private static partial Regex Word();
}
