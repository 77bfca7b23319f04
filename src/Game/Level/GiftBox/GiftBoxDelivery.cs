using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Level;

/// <summary>Brings the gift box of a level when one is due: into the free slot of the tray, so that it is in nobody's way.</summary>
sealed class GiftBoxDelivery(DynamicRVSystem system, GameLoop loop) : Node
{
    // After the player has put down a stack, and has seen what became of it.
    const float Delay = 0.8f;

    bool _hasCome;

    bool IsWelcome => !_hasCome && loop is { IsComplete: false, IsFail: false, Boosters.Active: null };

    protected override void Enabled() => Tray.PiecePlaced += PiecePlaced;

    protected override void Disabled() => Tray.PiecePlaced -= PiecePlaced;

    void PiecePlaced(int index, bool isDeadMove, int tilesCount)
    {
        if (IsWelcome)
            this.After(Delay, Deliver);
    }

    void Deliver()
    {
        // With two stacks left the player has time for it.
        if (
            !IsWelcome
            || loop.Tray.TrayItems.FindAll(item => item.State == TrayItemState.Empty) is not [var slot]
            || !system.IsDue(loop.Boosters.Board.LevelGoalTracker.CalculateGoalPercentage())
        )
            return;
        _hasCome = true;
        if (system.TakeGift() is { } gift)
            slot.Add(new GiftBox(system, loop, slot, gift));
    }
}
