using TessaSort.Engine.Pictures;

namespace TessaSort.App;

/// <summary>The pages of the main menu.</summary>
public enum MainMenuTabType
{
    Shop = 0,
    Home = 1,
    Events = 2,
    Collections = 3,
    Social = 4,
}

/// <summary>A page that a feature brings to the main menu.</summary>
/// <param name="Name">Stands below the icon of the page on which the player is.</param>
/// <param name="Open">Opens it, or says that it cannot be opened now.</param>
public sealed record MainMenuTab(MainMenuTabType Type, Picture Icon, LocalizationKeywords Name, Func<UIView?> Open)
{
    /// <summary>How many things the player can take there for nothing.</summary>
    public Func<int> News { get; init; } = static () => 0;

    /// <summary>There is something that he has not looked at yet.</summary>
    public Func<bool> IsUnread { get; init; } = static () => false;

    /// <summary>It has just opened for him, and after the next won level he is led there.</summary>
    public Func<bool> IsNew { get; init; } = static () => false;

    /// <summary>He can't do anything there yet: it comes when it opens.</summary>
    public Func<bool> IsLocked { get; init; } = static () => false;
}
