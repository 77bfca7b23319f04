/*
 * Opens card packs in the economy simulator and checks the report's rows, while the player's own
 * collection data stays as it was.
 */
using TessaSort.Engine.Play;
using TessaSort.Tests.Collections;

namespace TessaSort.Tests.DevTools;

public sealed class EconomySimulatorTests
{
    [Fact]
    public void Simulated_chests_tell_their_cards_and_leave_the_album_alone()
    {
        Game game = null!;
        using var player = new Player(device => game = Albums.Start(device), keepsData: false);
        string before = game.Collections.CollectionsSystem.CollectionsUserDataJson;
        string report = game.DevTools.EconomySimulator.OpenCardPacks(" Daily_Reward #level_streak#nothing##daily_reward");
        string[] lines = report.Split('\n');
        // Five names between the # signs give rows 3 to 7; fields past the fifth are counted, so
        // seven fields give 2.
        Assert.Equal([2, 3, 0, 0, 2], lines[3..8].Select(line => Math.Max(0, line.Split(',').Length - 5)));
        Assert.Equal(before, game.Collections.CollectionsSystem.CollectionsUserDataJson);
    }
}
