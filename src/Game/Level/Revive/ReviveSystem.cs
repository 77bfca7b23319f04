/*
 * Execute locks the tray, picks the cells and starts Clear, which sends one PropellerAnimation to
 * each. When the last stack has left, Clear unlocks the tray, shows the display and calls done.
 */
using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Level;

/// <summary>Makes room on a full board: propellers come for some of its stacks.</summary>
sealed class ReviveSystem(BoardContent board, Tray tray, ReviveConfig config) : Node
{
    const float Hovering = 0.4f;

    /// <summary>The player goes on as soon as the last stack is gone.</summary>
    public void Execute(GameHud gameHud, Action done)
    {
        tray.DisableDrag(this);
        var values = config.Values;
        // Must come before the pick, which looks for the colours that now lie in the tray.
        if (config.UserRevivedWithCoins && values.ShouldRefreshTrayBeforeAlgo)
            tray.ReviveTrayRefresh(values.EasyModeAfterPlayon, values.EasyModeTemporary, values.EasyModeTemporaryCount);
        var cells = ReviveCells.Pick(board.GridSystem, tray.GetTopTrayTypes(), config.GetCellsToRemoveCount(), values.IsNewAlgoEnabled);
        this.Run(Clear(cells, gameHud, done));
    }

    IEnumerator<Wait> Clear(List<Cell> cells, GameHud gameHud, Action done)
    {
        // With no cell to clear, the tray is unlocked and done is called without any wait.
        if (cells.Count > 0)
        {
            // Centres the propellers: four cells give 1.5, and so places from -1.5 to 1.5.
            float middle = (cells.Count - 1) / 2f;
            PropellerAnimation[] propellers = [.. cells.Select((cell, index) => Add(new PropellerAnimation(cell, board, index - middle)))];
            yield return Wait.Seconds(Hovering);
            float duration = 0;
            for (int i = 0; i < propellers.Length; i++)
                duration = MathF.Max(duration, propellers[i].Move(i));
            yield return Wait.Seconds(duration);
        }
        tray.EnableDrag(this);
        gameHud.Show();
        done();
    }
}
