using TessaSort.Board;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Level;

/// <summary>
/// Keeps the board while it is played. A process may end at any moment, so that is done after every move, again when all has come to rest,
/// now and then, and whenever the player turns away.
/// </summary>
sealed class BoardKeeper(Device device, SaveSystem saves, IKeptBoard board) : Node, IFrame
{
    // Who thinks about a move is not away: the kept board is never older than this.
    const float SecondsBetweenSaves = 30;

    bool _isMoving;

    /// <summary>Keeps it as it is now. Nobody loses a level that is won, however long he stays away.</summary>
    public void Keep() => Save(board.IsWon ? BoardStateInfo.Placement.Home : BoardStateInfo.Placement.Quit);

    /// <summary>Keeps the lost board with the promise of room: whoever closes the game now gets it when he comes back.</summary>
    public void KeepRevived()
    {
        var lost = board.Record(BoardStateInfo.Placement.Quit);
        lost?.IsRevived = true;
        saves.Save(lost);
    }

    /// <summary>The player goes to the main menu, and nothing that still moves until it stands is kept.</summary>
    public void KeepForHome()
    {
        Save(BoardStateInfo.Placement.Home);
        // The room that is being made is still a promise on the kept board.
        if (board.IsReviving && saves.Load() is { } promised)
        {
            promised.SavePlacement = BoardStateInfo.Placement.Home;
            saves.Save(promised);
        }
    }

    void IFrame.Frame()
    {
        bool wasMoving = _isMoving;
        _isMoving = board.IsMoving;
        if (wasMoving && !_isMoving)
            Keep();
    }

    protected override void Started()
    {
        this.Run(KeepNowAndThen());
        device.FocusChanged += FocusChanged;
        device.PauseChanged += PauseChanged;
        device.Quitting += Leave;
    }

    protected override void Destroyed()
    {
        device.FocusChanged -= FocusChanged;
        device.PauseChanged -= PauseChanged;
        device.Quitting -= Leave;
    }

    IEnumerator<Wait> KeepNowAndThen()
    {
        while (true)
        {
            yield return Wait.RealSeconds(SecondsBetweenSaves);
            Keep();
        }
    }

    // Until there is the promised room, the board stays kept as it was, with the promise.
    void Save(BoardStateInfo.Placement placement)
    {
        if (board is { IsOpen: true, IsReviving: false })
            saves.Save(board.Record(placement));
    }

    void FocusChanged(bool hasFocus)
    {
        if (hasFocus)
            board.CameBack();
        else
            Leave();
    }

    void PauseChanged(bool isPaused)
    {
        if (isPaused)
            Keep();
    }

    void Leave()
    {
        Keep();
        board.Left();
    }
}
