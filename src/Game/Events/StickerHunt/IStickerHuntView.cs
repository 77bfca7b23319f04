using TessaSort.Economy;
using TessaSort.Engine.Interface;

namespace TessaSort.Events;

/// <summary>The event's screen, as its parts see it.</summary>
public interface IStickerHuntView
{
    /// <summary>One stage goes and the next one comes. Nobody leafs through the album meanwhile.</summary>
    bool IsStageCompletionAnimating { get; }

    bool IsFinalStage(int stageIndex);

    /// <summary>The player taps a card.</summary>
    /// <returns>What lies below it, or -1 when it stays as it is.</returns>
    int PieceTapped(int x, int y);

    /// <summary>The player wants to see what is in a chest.</summary>
    void ChestButtonPressed(Widget chest, IReadOnlyList<IAPReward> rewards);

    /// <summary>The player has earned a hint. One that cannot be shown now is kept for the next stage.</summary>
    void ShowHint(int pieceCount);

    /// <summary>Flips have reached the counter.</summary>
    void CardFlipRvSeen();

    /// <summary>Cells that still hide a sticker.</summary>
    int GetAvailableHintCount();

    /// <summary>The album turns to another page.</summary>
    void AnimateRewardsTab(int nextPageIndex);
}
