namespace TessaSort.Board;

/// <summary>A level in the middle of play, as it is kept while the player is away.</summary>
public sealed class BoardStateInfo
{
    public int Score;
    public List<LevelGoalTracker.GoalTracker> Goals = [];
    public int TotalHexCreatedInLevel;
    public int Level;
    public LevelData LevelData = new();
    public Placement SavePlacement;

    /// <summary>Where the player last put a stack, which decides between equal moves.</summary>
    public int LastRow;
    public int LastCol;

    /// <summary>In seconds since 1970.</summary>
    public long SavedAt;

    /// <summary>The board is full, and the player has been promised room.</summary>
    public bool IsRevived;

    public BoardStateInfo() { }

    public BoardStateInfo(BoardContent content, int level, Placement placement)
    {
        var tracker = content.LevelGoalTracker;
        (Score, Goals, Level, SavePlacement) = (tracker.TotalHexMerged, tracker.CopyGoals(), level, placement);
        TotalHexCreatedInLevel = content.TotalHexCreatedInLevel;
        (LastRow, LastCol) = content.GridSystem.LastIndexAdded;
        LevelData = new()
        {
            Cells = [.. content.GridSystem.Cells.Values.Select(Record)],
            Pieces = content.Tray?.TrayItems.ConvertAll(item => new PieceData { Types = item.PieceData }) ?? [],
        };
    }

    /// <summary>Why the player left.</summary>
    public enum Placement
    {
        Home = 0,
        Quit = 1,
        Ad = 2,
        IAP = 3,
    }

    /// <summary>It can be played, and won.</summary>
    public bool IsValid => LevelData.IsValid && Goals.Count > 0 && Goals.TrueForAll(goal => Enum.IsDefined(goal.Type));

    CellData Record(Cell cell)
    {
        var data = cell.CellData.Copy();
        data.Types = cell.GetHexTypes;
        data.State = cell.State;
        (data.Cost, data.RequiredType, data.Probability, data.AdditionalParam) = (
            cell.Cost,
            cell.RequiredType,
            cell.ParamOne,
            cell.AdditionalParam
        );
        FinishAnimation(data);
        cell.Ask(thing => thing.BoardKept(data, this));
        return data;
    }

    // What is done but still shows its last animation is kept as what comes after it. Its items have counted already.
    void FinishAnimation(CellData data)
    {
        const int flownAway = -2;
        switch (data.State)
        {
            case CellState.FridgeCan or CellState.FireCracker or CellState.Playpen or CellState.Safe when data.Cost == 0:
                data.BecomeOpen();
                break;
            case CellState.Drone when data.Cost == 0:
                data.BecomeNext();
                break;
            case CellState.DroneHandler when data.Probability == flownAway:
                data.BecomeNext();
                break;
        }
    }
}
