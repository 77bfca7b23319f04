namespace TessaSort.Economy;

/// <summary>How a reward is shown when it is given.</summary>
public enum RewardAnimationType
{
    None = 0,

    /// <summary>Out of a chest.</summary>
    Chest = 1,

    /// <summary>It flies to the counters.</summary>
    Economy = 2,

    /// <summary>It rises from where the player tapped.</summary>
    Floater = 3,

    /// <summary>All together on one screen.</summary>
    Collective = 4,

    /// <summary>They jump out of a place on the screen into a fan.</summary>
    Fan = 5,
}
