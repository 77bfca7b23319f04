/*
 * Checks the introduction that shows a player what is new to him in a level, and the names and
 * texts it draws on. GameplayFtue is added to the loop of a PlayedLevel by hand, and what it does
 * is read from whether a TileTypeUnlockView is in the tree. Introduced runs one such round and
 * returns the title, so calling it repeatedly shows what the game remembers from one round to the
 * next.
 */
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Level;
using TessaSort.Mechanics;

namespace TessaSort.Tests.Level.Ftue;

public sealed class GameplayFtueTests
{
    [Fact]
    public void What_is_new_is_introduced_once_and_one_thing_in_each_level()
    {
        using var level = new PlayedLevel(["Wood2 Ice2 .", ". FireCracker2 ."], goals: ["Red 20", "Wood 5"]);
        Assert.Equal("Wood", Introduced(level));
        Assert.Equal("Fireworks", Introduced(level));
        Assert.Equal("Ice", Introduced(level));
        Assert.Null(Introduced(level));

        // Clearing the record brings back the first title, Wood, and not the one after Ice.
        level.Content.App.DebuggerOptions.Run("ClearTileFtue");
        Assert.Equal("Wood", Introduced(level));

        // Whatever became of the record: the player only sees things again.
        level.Content.GameHudGoalDataJson.SetValue("{\"Indices\":[3,");
        // The stored text breaks off inside its list and cannot be parsed. It has to count as an
        // empty record, so the order starts again with Wood.
        Assert.Equal("Wood", Introduced(level));
        Assert.Equal("Fireworks", Introduced(level));
    }

    [Fact]
    public void It_waits_until_the_player_has_put_down_his_stack_and_seen_what_becomes_of_it()
    {
        using var level = new PlayedLevel(["Wood2 0000000 .", ". . ."], ["000", "1", "2"]);
        var player = level.Player;
        var slot = player.PointOf(level.Loop.Tray.TrayItems[0]);
        player.Device.Pointer.Press(slot);
        // Added while the pointer already holds the stack, so the four seconds that follow must
        // pass without a card.
        level.Loop.Add(new GameplayFtue(level.Content, level.Loop));
        player.Wait(4);
        Assert.False(IsShown());
        player.Device.Pointer.Move(level.PlaceOf(0, 1));
        player.Frame();
        player.Device.Pointer.Release(level.PlaceOf(0, 1));
        player.WaitUntil(IsShown);
        // Seven tiles on the board and the three of the stack beside them make 10, so the card
        // came after the merge and not at the release.
        Assert.Equal(10, level.Board.LevelGoalTracker.TotalHexMerged);

        // He was about to take the next one.
        player.Tap(slot);
        player.Wait(1);
        Assert.True(IsShown());
        // The tap on the tray must leave the card open, while the back button closes it.
        player.Device.SetBack(true);
        player.Wait(0.5f);
        Assert.False(IsShown());

        bool IsShown() => player.World.Root.FindAll<TileTypeUnlockView>().Any();
    }

    [Fact]
    public void Everything_that_can_be_met_has_a_name_and_a_sentence_in_every_language()
    {
        var cells = new CellStateFactory();
        MechanicsContent.AddTo(cells);
        var names = new MultiGoalLocalisation();
        // The names are looked up by MechanicState and not by CellState, hence the detour through
        // the properties of the state.
        var known = cells
            .Known.Except([CellState.RV])
            .Append(CellState.Grass)
            .Select(state => cells.GetCellStateProperty(state).MechanicState);
        Assert.All(known, state => Assert.True(names.Knows($"{state}"), $"{state} has no name."));
        foreach (string language in new[] { "English", "German", "Japanese", "Russian" })
        {
            var texts = LocalizeString.Read(language);
            Assert.All(
                names.Infos,
                info => Assert.True(texts.ContainsKey($"{info.Name}") && texts.ContainsKey($"{info.DescriptionMessage}"))
            );
        }
    }

    // Begins the level's introduction, as it does when the level is entered, and closes it.
    static string? Introduced(PlayedLevel level)
    {
        // Four seconds are enough for a card to come; if none has, the result is null.
        var player = level.Player;
        var ftue = level.Loop.Add(new GameplayFtue(level.Content, level.Loop));
        player.Wait(4);
        var view = player.World.Root.FindAll<TileTypeUnlockView>().FirstOrDefault();
        string? title = view?.Title;
        if (view is not null)
        {
            string board = level.Stacks;
            player.Wait(12);
            // Twelve seconds under the open card must neither move a stack nor add to the score.
            Assert.Equal((board, 0), (level.Stacks, level.Board.LevelGoalTracker.CurrentScore));
            player.Tap(view.Find<Button>()!);
            player.Wait(0.5f);
            Assert.True(view.IsGone);
        }
        // Taken out of the loop, so that the next call tests a new introduction that has just the
        // stored record to go by.
        ftue.Destroy();
        return title;
    }
}
