namespace TessaSort.App;

/// <summary>How it stands with what a button leads to, in the order in which the menu shows them.</summary>
public enum MainMenuButtonState
{
    /// <summary>It is over, and still has something for the player.</summary>
    Over,

    /// <summary>The player has earned something and can take it.</summary>
    Reward,
    EndingSoon,
    New,
    Running,
    Locked,
}
