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

    public DBString LastLevelLoadedHash => Board.LastLevelLoadedHash;

    public DBInt RolodexLevelAttempts => Board.RolodexLevelAttempts;

    public DBInt LastLevelCompleteScore { get; } = new("LastLevelCompleteScore", DBCollection.UserState);

    /// <summary>The main menu has yet to hear of a win.</summary>
    public DBBool IsLevelComplete { get; } = new("IsLevelComplete", DBCollection.Local);

    /// <summary>Why the player comes to the main menu.</summary>
    public String MainMenuOpenIntent { get; } = new();

    /// <summary>The level that was last played since the game was started.</summary>
    public Int LastPlayedLevel { get; } = new();
}
