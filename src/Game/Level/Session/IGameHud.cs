using TessaSort.Board;

namespace TessaSort.Level;

/// <summary>How a view over a level was closed.</summary>
public enum ViewCloseReason
{
    Close = 0,
    Refill = 1,
    Fail = 2,
    Reset = 3,
    Revive = 4,
    Home = 5,
    Abandon = 6,
}

/// <summary>What the menus over a level report.</summary>
public interface IGameHud
{
    void LevelResetViewClose(ViewCloseReason reason);

    void LevelPauseViewClose(ViewCloseReason reason);

    void ReviveViewClose(FailReason failReason);

    /// <summary>Nothing is going on that could still save the level.</summary>
    bool CanQuit();
}
