using TessaSort.App;
using TessaSort.Board;
using TessaSort.Mechanics;

namespace TessaSort.Level;

/// <summary>What the parts of a level share, and what it keeps of its player.</summary>
public sealed class LevelContent
{
    public LevelContent(AppContent app, BoardContent board)
    {
        (App, Board) = (app, board);
        MechanicsContent.AddTo(board.CellStateFactory);
    }

    public AppContent App { get; }

    public BoardContent Board { get; }

    public DBString LastLevelLoadedHash { get; } = new("LastLevelLoadedHash", DBCollection.UserState);

    public DBInt RolodexLevelAttempts => Board.RolodexLevelAttempts;

    /// <summary>The level that was last played since the game was started.</summary>
    public Int LastPlayedLevel { get; } = new();
}
