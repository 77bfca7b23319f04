using TessaSort.Board;
using TessaSort.Level;

namespace TessaSort.Shots;

/// <summary>Waits for the cards of a level, and does nothing with what they report.</summary>
sealed class Nobody : IGameHud, IGameStateView
{
    public static readonly Nobody Instance = new();

    public void LevelResetViewClose(ViewCloseReason reason) { }

    public void LevelPauseViewClose(ViewCloseReason reason) { }

    public void ReviveViewClose(FailReason failReason) { }

    public bool CanQuit() => true;

    public void LevelCompleteViewClose(int score) { }

    public void LevelFailViewClose(ViewCloseReason reason) { }

    public void LevelReviveViewClose(ViewCloseReason reason, FailReason failReason) { }
}
