namespace TessaSort.Events;

/// <summary>The player's run through the clouds, and what he has done in earlier ones. It owes him his share of the treasure, in coins.</summary>
public sealed class CloudQuestRecord : OwingRun<int>
{
    public CloudQuestEventMacroState State;

    /// <summary>The last second of the state, by the game's clock. While nothing runs, no invitation comes before its end.</summary>
    public int StateEndTime;

    /// <summary>The stone on which he stands.</summary>
    public int StreakCount;

    /// <summary>How many are still in it, the player among them.</summary>
    public int UserCount;

    /// <summary>The stone on which he has seen himself last, or -1 before the players have gathered.</summary>
    public int LastSeenStreakCount = -1;

    /// <summary>How many players he has seen then.</summary>
    public int LastSeenUserCount;

    /// <summary>Those who stand round him. The others are only counted.</summary>
    public List<CloudQuestEventEntityData> Entities = [];

    public CloudQuestEventRemoteData Rules = new();

    /// <summary>Runs that he has won in a row.</summary>
    public int WinStreak;

    /// <summary>Days in a row on which he has joined.</summary>
    public int JoinedStreak;

    /// <summary>The first second of the last of these days.</summary>
    public int LastJoinDate;
}

/// <summary>Somebody else in the quest, by his places in the catalogue.</summary>
public sealed record CloudQuestEventEntityData(int AvatarID, int FrameID);
