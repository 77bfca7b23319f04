using TessaSort.App;
using TessaSort.Board;

namespace TessaSort.Level;

/// <summary>What the parts of a level share, and what it keeps of its player.</summary>
public sealed class LevelContent(AppContent app, BoardContent board)
{
    public AppContent App => app;

    public BoardContent Board => board;

    public DBString LastLevelLoadedHash { get; } = new("LastLevelLoadedHash", DBCollection.UserState);

    public DBInt RolodexLevelAttempts => board.RolodexLevelAttempts;

    /// <summary>The level that was last played since the game was started.</summary>
    public Int LastPlayedLevel { get; } = new();
}
