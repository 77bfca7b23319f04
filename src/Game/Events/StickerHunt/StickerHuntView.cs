using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;

namespace TessaSort.Events;

/// <summary>The cards, and above them the album for what lies below.</summary>
public sealed class StickerHuntView(StickerHuntSystem system) : UIView, IStickerHuntView
{
    public bool IsStageCompletionAnimating => false;

    public bool IsFinalStage(int stageIndex) => stageIndex + 1 == system.UserData.StagesData.Count;

    public int PieceTapped(int x, int y) => system.TryPieceReveal(x, y);

    public void ChestButtonPressed(Widget chest, IReadOnlyList<IAPReward> rewards) { }

    public void ShowHint(int pieceCount) => system.HintEarned(pieceCount);

    public void CardFlipRvSeen() { }

    public int GetAvailableHintCount() => system.UserData.GetStickersOnGridCount();

    public void AnimateRewardsTab(int nextPageIndex) { }
}
