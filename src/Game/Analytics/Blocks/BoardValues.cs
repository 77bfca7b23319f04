namespace TessaSort.Analytics;

/// <summary>The level as the board has it, for the reports.</summary>
public sealed class BoardValues
{
    /// <summary>What the player has reached of the goals.</summary>
    public int Score { get; init; }

    /// <summary>Where the level comes from: a catalog, or a test.</summary>
    public string Catalog { get; init; } = "";

    /// <summary>Its place there; -1 for one from elsewhere.</summary>
    public int LevelSequenceInCatalog { get; init; }

    /// <summary>The player has finished the catalog and plays its levels again.</summary>
    public bool IsRolodexLevel { get; init; }

    /// <summary>How long the level's steps last for this player, in percent.</summary>
    public int DDValue { get; init; } = 100;

    /// <summary>The tests that the player was in.</summary>
    public object? TestData { get; init; }

    public bool IsColorBlindEnabled { get; init; }

    public bool IsNumbersEnabled { get; init; }

    /// <summary>The stacks on the tray were chosen to help.</summary>
    public bool IsSmartRefreshUsed { get; init; }

    /// <summary>Some of them came for the hammer's sake.</summary>
    public bool DidGetPowerupPieces { get; init; }
}
