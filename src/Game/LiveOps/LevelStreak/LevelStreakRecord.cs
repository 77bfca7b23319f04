namespace TessaSort.LiveOps;

/// <summary>The player's run through a level streak. It owes the chests that he has reached and not opened: their steps, and their places among all.</summary>
public sealed class LevelStreakRecord : OwingRun<int>
{
    public LevelStreakEventMacroState StreakEventState;

    /// <summary>The last second of the invitation, or of the run, by the game's clock.</summary>
    public int StreakLastTime;

    /// <summary>How many chests he has reached. No loss takes them.</summary>
    public int StreakCheckPointIndex;

    /// <summary>How many levels he has won since the last one.</summary>
    public int StreakCountForCheckPoint;

    /// <summary>A lost level has taken those, and he may still go on with it.</summary>
    public bool HasFailStarted;

    /// <summary>The step on which he stands.</summary>
    public int StreakCount => Rules.CountUntil(StreakCheckPointIndex - 1) + (HasFailStarted ? 0 : StreakCountForCheckPoint);

    /// <summary>The step on which he has seen himself last.</summary>
    public int StackEventStreakLastSeenRank;

    /// <summary>A <see cref="App.GameEventTheme"/>.</summary>
    public int StackStreakActiveThemeType;

    /// <summary>When he joined a run for the last time, and with which level.</summary>
    public int LastStreakPlayedTime;

    /// <inheritdoc cref="LastStreakPlayedTime"/>
    public int LastStreakPlayedLevel;

    public LevelStreakConfig Rules = new();

    /// <summary>There is a chest at this step that he has reached and not opened, on whatever device.</summary>
    public bool IsOwed(int rank) => Owed.ContainsKey($"{rank}") && !Paid.Contains($"{rank}");
}
