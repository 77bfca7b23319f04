/*
 * Offers level tests to a running game through remote JSON and checks which level the catalog
 * would serve next. The constructor puts the player at level 50 and uploads three small levels to
 * the simulated cloud, because an offer names its levels only by hash. Offer then brings in a
 * test, Play reports one of its levels as played, and Next shows what the player would get. The
 * cloud also keeps the results, so tests read them back or make it fail.
 */
using TessaSort.Board;
using TessaSort.Engine.Play;
using TessaSort.Services;

namespace TessaSort.Tests.Board;

public sealed class LevelTestingTests : IDisposable
{
    readonly Player _player;
    readonly List<LevelConfig> _levels;
    Game _game = null!;

    public LevelTestingTests()
    {
        _player = new(device => _game = new(device));
        _player.Wait(1);
        _game.App.Level.SetValue(50);
        _levels = [.. new[] { "A", "B", "C" }.Select(LevelOf)];
        Wait(new LevelLibrary(Cloud, _player.Device.DataFolder).Upload(_levels));
    }

    LevelTestingConfig Tests => (LevelTestingConfig)_game.Board.LevelTestingConfig!;

    ICloudDocuments Cloud => _game.Remote.Outside.Cloud;

    string Next => _game.Board.CatalogSystem.GetCurrentCatalog().GetLevel("").Name;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_test_serves_its_levels_in_order_and_then_the_catalog_goes_on()
    {
        string before = Next;
        Offer();
        Assert.Equal("A", Next);
        Play(_levels[0]);
        Assert.Equal("B", Next);
        Play(_levels[1]);
        Assert.Equal("C", Next);
        Play(_levels[2]);
        // Play has raised the level three times, from 50 to 53, so the catalog goes on at a later
        // level than the one before the test.
        Assert.NotEqual(before, Next);
        Assert.False(Tests.IsPartOfTest);
        Assert.Equal(3, Tests.UserDetailData.user_tests_data[0].progress);

        var kept = Wait(Cloud.Get("LevelTesting/Summer/Users", _game.App.UserId)).Fields;
        Assert.Equal(1L, kept["entry"]);
        Assert.Contains(kept.Values.OfType<Dictionary<string, object?>>(), result => result["Status"] is true && result["CoinSink"] is 0L);
        // Summer is finished, and the player now stands at level 53 while the offer still names
        // entry level 50.
        Offer();
        Assert.False(Tests.IsPartOfTest);
    }

    [Fact]
    public void A_test_for_any_platform_is_for_everybody_and_leaves_out_levels_without_a_goal()
    {
        // The hash depends on the content, so it is calculated anew and the level uploaded again
        // before Offer can name it. Without goals, A is dropped from the test's list and B comes
        // first.
        _levels[0].Goals.Clear();
        _levels[0].CalculateHash();
        Wait(new LevelLibrary(Cloud, _player.Device.DataFolder).Upload(_levels));
        Offer("\"Platform\": \"\", \"EntryLevel\": -1");
        Assert.Equal("B", Next);
    }

    /// <summary>
    /// Each case breaks one rule of an offer that would otherwise fit. At level 50 an entry level
    /// of 51 is refused, and so is 0, which does not stand for any level.
    /// </summary>
    [Theory]
    [InlineData("\"IsFull\": true")]
    [InlineData("\"MaxUsers\": 0")]
    [InlineData("\"EntryLevel\": 51")]
    [InlineData("\"EntryLevel\": 0")]
    [InlineData("\"Platform\": \"ios\"")]
    [InlineData("\"MinimumAppVersion\": \"99.0\"")]
    [InlineData("\"MinimumAppVersion\": \"newest\"")]
    [InlineData("\"MinTestPlayed\": 1")]
    [InlineData("\"Levels\": [\"../../preferences.db\"]")]
    [InlineData("\"Levels\": [null]")]
    [InlineData("\"TestName\": null")]
    [InlineData("\"MaxUsers\": \"many\"")]
    public void Whom_a_test_is_not_for_notices_nothing(string rule)
    {
        string before = Next;
        Offer(rule);
        Assert.Equal(before, Next);
    }

    [Theory]
    [InlineData("null")]
    [InlineData("7")]
    [InlineData("""{"IsEnabled": true, "TestName": "Broken", "Platform": null, "MinimumAppVersion": null}""")]
    [InlineData("""{"IsEnabled": true, "TestName": "Broken", "MaxUsers": "many"}""")]
    public void A_broken_test_does_not_stop_the_next_one(string broken)
    {
        Offer(before: broken + ",");
        Assert.Equal("A", Next);
    }

    [Fact]
    public void A_slow_or_broken_world_changes_nothing()
    {
        string before = Next;
        // Entering a test needs the cloud, so an error reply leaves the player in his catalog.
        _game.Remote.Outside.Settings.Failures.Cloud = Failure.ErrorReply;
        Offer();
        Assert.Equal(before, Next);
        _game.Remote.Outside.Settings.Failures.Cloud = Failure.None;
        Offer(name: "Autumn");
        Assert.Equal("A", Next);
        // Once he is in a test, neither an unreadable list nor a broken entry under the same name
        // takes him out.
        Tests.RemoteJsonVariable.SetValue("{\"Tests\": [");
        Tests.FetchComplete();
        Assert.Equal("Autumn", Tests.UserData.CurrentTest);
        Offer("\"MaxUsers\": \"many\"", "Autumn");
        Assert.Equal("Autumn", Tests.UserData.CurrentTest);
    }

    /// <summary>
    /// The rule stands last in the entry, so a key it repeats overrides the default before it:
    /// "MaxUsers": 0 wins over 2. Text in before must end with a comma, as it is put directly in
    /// front of the entry.
    /// </summary>
    void Offer(string rule = "\"IsFull\": false", string name = "Summer", string before = "")
    {
        string hashes = string.Join(',', _levels.Select(level => $"\"{level.Hash}\""));
        Tests.RemoteJsonVariable.SetValue(
            $$"""{"Tests": [{{before}}{"IsEnabled": true, "TestName": "{{name}}", "MaxUsers": 2, "EntryLevel": 50, "Region": "all", "Platform": "both", "Levels": [{{hashes}}], {{rule}}}]}"""
        );
        Tests.FetchComplete();
        _player.Wait(0.5f);
    }

    void Play(LevelConfig level)
    {
        // LevelStarted takes no argument, so the hash of the loaded level has to be set first.
        _game.Board.LastLevelLoadedHash.SetValue(level.Hash);
        Tests.LevelStarted();
        _game.App.Level.ApplyChange(1);
        Tests.LevelComplete();
        _player.Wait(0.1f);
    }

    /// <summary>
    /// The hash comes last because it covers the name and the cells; the names alone make the three
    /// hashes differ.
    /// </summary>
    static LevelConfig LevelOf(string name)
    {
        var level = LevelConfig.CreateNew();
        level.Name = name;
        level.LevelData.Cells.Add(new());
        level.CalculateHash();
        return level;
    }

    void Wait(Task task) => _player.WaitUntil(() => task.IsCompleted);

    T Wait<T>(Task<T> task)
    {
        // The cast picks the overload without a result; without it this method would call itself
        // forever. The task is complete afterwards, so Result does not block.
        Wait((Task)task);
        return task.Result;
    }
}
