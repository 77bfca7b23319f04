using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Mechanics;

namespace TessaSort.Level;

/// <summary>What the parts of a level share, and what it keeps of its player.</summary>
public sealed class LevelContent
{
    public LevelContent(AppContent app, BoardContent board, Clock clock)
    {
        (App, Board) = (app, board);
        LevelContinueOnRelaunchConfig = new(LevelContinueOnRelaunchJson, this, clock);
        MechanicsContent.AddTo(board.CellStateFactory);
    }

    public AppContent App { get; }

    public BoardContent Board { get; }

    public DBString LastLevelLoadedHash => Board.LastLevelLoadedHash;

    public DBInt RolodexLevelAttempts => Board.RolodexLevelAttempts;

    public DBInt LastLevelCompleteScore { get; } = new("LastLevelCompleteScore", DBCollection.UserState);

    /// <summary>The main menu has yet to hear of a win.</summary>
    public DBBool IsLevelComplete { get; } = new("IsLevelComplete", DBCollection.Local);

    public DBString LevelContinueOnRelaunchJson { get; } = new("LevelContinueOnRelaunch", DBCollection.RemoteConfig);

    /// <summary>How many levels in a row the player has won at his first try.</summary>
    public DBInt CurrentWinStreak { get; } = new("CurrentWinStreak", DBCollection.UserState);

    public LevelContinueOnRelaunchConfig LevelContinueOnRelaunchConfig { get; }

    /// <summary>Whoever may ask the player what he thinks of the game.</summary>
    public InAppReview? InAppReview { get; set; }

    /// <summary>Figures over the level, for developers.</summary>
    public Func<string>? Stats { get; set; }

    /// <summary>Asks the player whether he wants all that he has deleted.</summary>
    public Action? DeleteAccount { get; set; }

    /// <summary>Why the player comes to the main menu.</summary>
    public String MainMenuOpenIntent { get; } = new();

    /// <summary>The level that was last played since the game was started.</summary>
    public Int LastPlayedLevel { get; } = new();
}
