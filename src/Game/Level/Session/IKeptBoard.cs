using TessaSort.Board;

namespace TessaSort.Level;

/// <summary>A board in play, as <see cref="BoardKeeper"/> needs to know it.</summary>
interface IKeptBoard
{
    /// <summary>It stands, and the player has neither lost nor left it.</summary>
    bool IsOpen { get; }

    bool IsMoving { get; }

    bool IsWon { get; }

    /// <summary>Room is being made on it, as was promised.</summary>
    bool IsReviving { get; }

    /// <summary>As it is now, or null for a level that is not to be kept.</summary>
    BoardStateInfo? Record(BoardStateInfo.Placement placement);

    /// <summary>The player has left the window, or closes it. The board is kept.</summary>
    void Left();

    void CameBack();
}
