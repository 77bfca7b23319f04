/*
 * Damages the JSON texts of a running game, restarts it and checks that a level can still be
 * played. `Texts` gathers them by key, from the stored collections and from the remote documents.
 * The test writes the damaged form of each into the preferences and into the device's `remote`
 * folder, and restarts afterwards so that the game begins with them.
 */
using System.Text.RegularExpressions;
using TessaSort.App;
using TessaSort.Engine.Storage;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.App;

/// <summary>Everything the game reads at once is damaged in the same way: what it keeps, and what comes from afar.</summary>
public sealed class DamagedTextsTests
{
    /// <summary>
    /// A row holds a pattern and what replaces its matches. `(?s)^.+$` takes the whole text, the
    /// others take single values: `:2.5` becomes `:-1`, and `:"abc"` becomes `:"../x"`, where the
    /// lookahead leaves the closing quote in place.
    /// </summary>
    [Theory]
    [InlineData("(?s)^.+$", "{")]
    [InlineData("(?s)^.+$", "null")]
    [InlineData("(?s)^.+$", "[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[[")]
    [InlineData(":\"[^\"]*\"", ":null")]
    [InlineData(@":-?\d+(\.\d+)?", ":-1")]
    [InlineData(@":-?\d+(\.\d+)?", ":2147483647")]
    [InlineData(@":-?\d+(\.\d+)?", ":1e999")]
    [InlineData(""":"[^"]*(?=")""", ":\"../x")]
    public void The_player_gets_to_his_level_and_can_play_it(string part, string damage)
    {
        using var finger = new Finger(3, 0.1f, 0);
        var player = finger.Player;
        finger.EnterLevel();
        string remote = Directory.CreateDirectory(Path.Combine(player.Device.DataFolder, "remote")).FullName;
        foreach (var (key, text) in Texts(finger.Game))
        {
            string damaged = Regex.Replace(text, part, damage);
            player.Device.Preferences.SetText(key, damaged);
            File.WriteAllText(Path.Combine(remote, $"{key}.json"), damaged);
        }
        player.Frame();
        player.KillAndRestart();

        finger.EnterLevel();
        int tiles = Tiles();
        // Ends at the first step that changes the number of tiles; 20 is the limit for a board on
        // which nothing moves.
        for (int tries = 0; Tiles() == tiles && tries < 20; tries++)
            finger.Step();
        int tilesLater = Tiles();
        player.Errors.Clear();
        Assert.NotEqual(tiles, tilesLater);

        int Tiles() => finger.Game.Board.GridSystem.Cells.Values.Sum(cell => cell.GetHexTypes.Count);
    }

    static Dictionary<string, string> Texts(Game game)
    {
        // A key found in both sources ends up with the remote document's data, because that loop
        // runs last.
        var texts = new Dictionary<string, string>();
        foreach (var (key, value) in Enum.GetValues<DBCollection>().SelectMany(DBManager.GetJsonData))
            if (value is string text && text.StartsWith('{'))
                texts[key] = text;
        // Most documents are empty as long as their feature's own defaults hold.
        foreach (var document in game.Remote.FirebaseRemoteData.JsonConfigsList)
            if (
                Part(document, nameof(ServerEndpoints.RemoteJsonVariable)) is DBString variable
                && Part(document, nameof(ServerEndpoints.Data)) is { } data
            )
                texts[variable.Key] = Json.Write(data);
        return texts;
    }

    /// <summary>
    /// Gives null for a property that the document's type lacks, and the caller's patterns then
    /// skip the document.
    /// </summary>
    static object? Part(object document, string name) => document.GetType().GetProperty(name)?.GetValue(document);
}
