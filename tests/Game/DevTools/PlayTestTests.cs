/*
 * Tries levels from the level editor and checks that the developer's own progress comes through
 * unharmed. The constructor starts a game at level 30 and opens the editor, so each test begins
 * with the editor active. A test then chooses a level with LevelSelected, starts it with PlayLevel
 * and leaves it in its own way: by winning, by killing the game, for the main menu or for
 * generated levels. Afterwards it compares the count of changes to the preferences, the stored
 * values or the level number with what they were before. The tests run only where
 * DebugLinesTests.IsDebugBuild holds.
 */
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.DevTools;

/// <summary>A developer tries levels in the editor of his own game.</summary>
public sealed class PlayTestTests : IDisposable
{
    readonly Player _player;
    /// <summary>
    /// Set by the callback given to the player each time that it starts a game. Tests must go
    /// through this field, since a game held from before a restart is the old one.
    /// </summary>
    Game _game = null!;

    public PlayTestTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            return _game = Menus.Start(device, 30);
        });
        OpenEditor();
    }

    /// <summary>
    /// Looked up on each use, so it also finds the new editor after a restart. Single throws if
    /// there is no editor scene or more than one.
    /// </summary>
    EditorMode Mode => _player.World.Root.FindAll<EditorScene>().Single().Mode;

    EditorPlayLevel Play => _player.Find<EditorPlayLevel>();

    public void Dispose()
    {
        // The errors are read only after the player is disposed, so one that is raised while
        // closing fails the test, too.
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact(Skip = DebugLinesTests.ForDevelopers, SkipType = typeof(DebugLinesTests), SkipUnless = nameof(DebugLinesTests.IsDebugBuild))]
    public void He_wins_is_back_at_the_board_and_nothing_of_his_own_game_has_changed()
    {
        var before = Kept();
        Mode.LevelSelected(LevelConfig.FromFile(Engine.Nodes.Assets.PathOf("levels/Catalog_17.0.0/Hello.json"))!);
        _player.Frame();
        // Counted after the level was chosen and a frame has passed, so that only what playing
        // writes can make a difference.
        int changes = _player.Device.Preferences.Changes;
        Mode.PlayLevel();
        Assert.False(Mode.IsActive);
        var hand = new Hand(_player, new(1));
        // One stack is put down per turn until the level is over and its loop is gone. The limit
        // of 200 turns keeps a level that is not won from running for ever.
        for (int turn = 0; turn < 200 && Play.GameLoop is not null; turn++)
        {
            hand.PutStack(_game.Board, 0.2f);
            _player.Wait(1);
        }
        Assert.True(Mode.IsActive);
        Assert.Equal(changes, _player.Device.Preferences.Changes);
        Assert.Equal(before, Kept());
    }

    [Fact(Skip = DebugLinesTests.ForDevelopers, SkipType = typeof(DebugLinesTests), SkipUnless = nameof(DebugLinesTests.IsDebugBuild))]
    public void Who_kills_the_game_in_the_middle_of_it_has_what_he_had()
    {
        Mode.LevelSelected(LevelConfig.FromFile(Engine.Nodes.Assets.PathOf("levels/Catalog_17.0.0/Heart.json"))!);
        Mode.CellSelected(Mode.Cells.First(cell => !cell.IsDead));
        // The change is not saved to a file, so after the restart it can come only from what the
        // editor itself has kept.
        Mode.Edit(values => values.Choose(CellState.Ice));
        string drawn = Mode.LevelConfig!.GetJson();
        Mode.PlayLevel();
        _player.Wait(4);
        new Hand(_player, new(1)).PutStack(_game.Board, 0.2f);
        // Stands for progress made during the try. After the restart the level must be 30 again,
        // not 3.
        _game.App.Level.SetValue(3);
        _player.Wait(2);
        _player.KillAndRestart();
        Assert.Equal((30, ""), (_game.App.Level.Value, _game.Board.LastLevelLoadedHash.Value));
        OpenEditor();
        Assert.Equal((drawn, true), (Mode.LevelConfig!.GetJson(), Mode.IsChanged));
    }

    [Fact(Skip = DebugLinesTests.ForDevelopers, SkipType = typeof(DebugLinesTests), SkipUnless = nameof(DebugLinesTests.IsDebugBuild))]
    public void The_main_menu_knows_nothing_of_a_level_that_he_leaves_for_it()
    {
        Mode.LevelSelected(LevelConfig.FromFile(Engine.Nodes.Assets.PathOf("levels/Catalog_17.0.0/Heart.json"))!);
        _player.Frame();
        int changes = _player.Device.Preferences.Changes;
        Mode.PlayLevel();
        _player.Wait(2);
        // The 3 must be gone once the editor is closed, and the count of changes shows that
        // neither setting it nor going back to 30 wrote to the preferences.
        _game.App.Level.SetValue(3);
        _game.DevTools.LevelEditor.Close();
        _player.WaitUntil(() => _game.App.Level == 30);
        Assert.Equal(changes, _player.Device.Preferences.Changes);
        _player.WaitForMenu();
        Assert.Equal(30, _game.App.Level.Value);
    }

    [Fact(Skip = DebugLinesTests.ForDevelopers, SkipType = typeof(DebugLinesTests), SkipUnless = nameof(DebugLinesTests.IsDebugBuild))]
    public void He_leaves_it_for_generated_levels_and_comes_back_to_his_own_game()
    {
        Mode.LevelSelected(LevelConfig.FromFile(Engine.Nodes.Assets.PathOf("levels/Catalog_17.0.0/Heart.json"))!);
        Mode.PlayLevel();
        _player.Wait(2);
        // Leaves the running try without ending it first, so coming back has to clear both the
        // loop and the scratch state.
        _game.App.DebuggerOptions.Run("Generated levels");
        _player.Wait(1);
        Assert.False(Mode.IsActive);
        _player.Device.SetBack(true);
        _player.Frame();
        Assert.True(Mode.IsActive);
        Assert.Null(Play.GameLoop);
        // This state is static and not part of one game, so if it stayed on it would outlive the
        // try.
        Assert.False(DBManager.IsScratch);
    }

    void OpenEditor()
    {
        _player.Wait(8);
        _game.App.DebuggerOptions.Run("Level editor");
        // Asks with FindAll and Any, since the editor may not be there yet and Mode would throw
        // until it is.
        _player.WaitUntil(() => _player.World.Root.FindAll<EditorMode>().Any(mode => mode.IsActive));
        _player.Wait(2);
    }

    /// <summary>
    /// Takes the entries of all collections as text, sorted by key. DistinctBy is needed because a
    /// key that comes from two collections would make ToDictionary throw.
    /// </summary>
    static SortedDictionary<string, string> Kept() =>
        new(
            Enum.GetValues<DBCollection>()
                .SelectMany(DBManager.GetJsonData)
                .DistinctBy(entry => entry.Key)
                // It goes on in the editor, too.
                .Where(entry => entry.Key != "TotalAppTime")
                .ToDictionary(entry => entry.Key, entry => $"{entry.Value}")
        );
}
