/*
 * Checks which cards InGamePopUpSystem picks for the cells of a board, with a list of its own on a
 * running game's level number, and then that the overlay for such a card can be closed.
 */
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Level;

namespace TessaSort.Tests.Level;

public sealed class InGamePopUpTests
{
    [Fact]
    public void Each_kind_of_cell_brings_its_card_once_and_the_level_waits_for_it()
    {
        using var finger = new Finger(20, 0.1f, 0.1f);
        finger.EnterLevel();
        var cards = new[] { CellState.Wood, CellState.Ice, CellState.Wood }
            .Select((type, i) => new InGamePopUp(type, RewardTypes.Coins.Icon, $"Card {i}", "What it does", MinLevelReq: 10 * i + 1))
            .ToArray();
        var system = new InGamePopUpSystem(finger.Game.App.Level, cards);
        CellState[] board = [CellState.Ice, CellState.Wood, CellState.Doll];
        // The order is that of the cells on the board, Ice before Wood, and not that of the cards.
        // Doll has no card and is passed over.
        Assert.Equal([cards[1], cards[0]], system.GetAvailablePopUpList(board));
        Assert.Empty(system.GetAvailablePopUpList(board));
        finger.Game.App.Level.SetValue(21);
        Assert.Equal([cards[2]], system.GetAvailablePopUpList(board));

        var loop = finger.Game.Level.GameState.GameLoop!;
        var overlay = loop.World.Root.Add(new InGamePopUpOverlay(cards[0], finger.Player.Find<GameHud>(), loop.Tray));
        finger.Player.Wait(1);
        finger.Player.Tap(overlay.Find<RoundButton>()!);
        finger.Player.Wait(1);
        Assert.True(overlay.IsGone);
    }
}
