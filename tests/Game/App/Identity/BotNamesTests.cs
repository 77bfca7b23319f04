/*
 * Draws a thousand names for a country and an avatar, and counts how many stand in the list
 * expected from names.json.
 */
using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Tests.App;

public sealed class BotNamesTests
{
    [Theory]
    // From India, Argentina, Canada, Sweden and nowhere, to a man and to others.
    [InlineData(7, 1, "PakistaniMaleNames")]
    [InlineData(0, 2, "SpanishFemaleNames")]
    [InlineData(3, 0, "EnglishFemaleNames")]
    [InlineData(18, 2, "SwedishFemaleNames")]
    [InlineData(42, 1, "EnglishMaleNames")]
    public void Most_opponents_come_from_where_the_player_lives(int country, int avatar, string list)
    {
        var lists = Json.Read<Dictionary<string, string[]>>(File.ReadAllText(Path.Combine(Assets.Folder, "names.json")));
        var names = new BotNames(new(1));
        int home = Enumerable.Range(0, 1000).Count(_ => lists[list].Contains(names.GetRandomNameForRegion(country, avatar)));
        // The range asks for a clear majority from home but also for strangers: a thousand names
        // from the home list alone would fail.
        Assert.InRange(home, 550, 850);
    }
}
