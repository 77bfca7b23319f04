using TessaSort.Board;

namespace TessaSort.Level;

/// <summary>What the cards at the end of a level report.</summary>
public interface IGameStateView
{
    void LevelCompleteViewClose(int score);

    void LevelFailViewClose(ViewCloseReason reason);

    void LevelReviveViewClose(ViewCloseReason reason, FailReason failReason);
}
