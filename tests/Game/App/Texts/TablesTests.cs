using System.Text.RegularExpressions;
using TessaSort.Engine.Nodes;

namespace TessaSort.Tests.App;

/// <summary>What people write in <c>assets/texts</c>.</summary>
public sealed partial class TablesTests
{
    static readonly Dictionary<string, string> English = Read("English");

    public static TheoryData<string> Languages =>
        [.. new LocalizationSystem(new Int(), "").LanguageList.Select(language => language.Language)];

    [Theory, MemberData(nameof(Languages))]
    public void A_language_has_every_text_with_the_same_placeholders(string language)
    {
        var table = Read(language);
        Assert.All(table.Keys, key => Assert.True(Enum.IsDefined(typeof(LocalizationKeywords), key), key));
        Assert.Equal(English.Keys, table.Keys);
        foreach (var (key, text) in table)
        {
            Assert.False(string.IsNullOrWhiteSpace(text), $"{key} is empty.");
            Assert.DoesNotMatch("[{}]", Placeholder().Replace(text, ""));
            Assert.True(Placeholders(English[key]).SetEquals(Placeholders(text)), $"{key} lacks a value, or has one too many.");
        }
    }

    static HashSet<string> Placeholders(string text) => [.. Placeholder().Matches(text).Select(match => match.Value)];

    static Dictionary<string, string> Read(string language) =>
        File.ReadLines(Assets.PathOf($"texts/{language}.tsv"))
            .Skip(1)
            .Select(line => line.Split('\t'))
            .ToDictionary(row => row[0], row => row[1]);

    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Placeholder();
}
