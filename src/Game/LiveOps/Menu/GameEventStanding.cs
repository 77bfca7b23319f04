using TessaSort.Economy;
using TessaSort.Engine.Pictures;

namespace TessaSort.LiveOps;

/// <summary>How it stands with the player's run through an event.</summary>
public sealed record GameEventStanding
{
    /// <summary>Its last second, by the game's clock; 0 for one without end.</summary>
    public int ExpiryTime { get; init; }

    /// <summary>He has yet to begin.</summary>
    public bool IsNew { get; init; }

    /// <summary>It has ended, whatever its time says, and he can only look at how.</summary>
    public bool IsOver { get; init; }

    /// <summary>He has to wait until then, and misses nothing.</summary>
    public bool IsPause { get; init; }

    /// <summary>All that he has collected in this run.</summary>
    public int Collected { get; init; }

    /// <summary>How far he is on his way to the next reward.</summary>
    public int Value { get; init; }

    /// <summary>How far that is; 0 when there is none.</summary>
    public int Most { get; init; }

    public IAPReward? Next { get; init; }

    /// <summary>What he gets in the place of a reward, and how much of it.</summary>
    public (Picture Toy, string Amount)? Prize { get; init; }

    /// <summary>What its button says where there is no time to tell.</summary>
    public string Words { get; init; } = "";

    /// <summary>How many things he has won there and not taken, where they are taken one by one.</summary>
    public int Waiting { get; init; }

    /// <summary>He has something there that he can use now.</summary>
    public bool CanGoOn { get; init; }

    /// <summary>What becomes of all that he has left when it is over.</summary>
    public LocalizedText? Rest { get; init; }

    /// <summary>How many of its steps he has reached.</summary>
    public int Reached { get; init; }

    public int Steps { get; init; }
}
