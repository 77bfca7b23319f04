namespace TessaSort.App;

/// <summary>What can be done with the main menu in which the player is.</summary>
public interface IMainMenuView
{
    /// <summary>The menu is hidden, or about to be, as on the way into a level. Nothing opens over it any more.</summary>
    bool IsLeaving { get; }

    /// <summary>Into the next level, or to where lives come from.</summary>
    void PlayLevel();

    /// <summary>To another page.</summary>
    void OnTabButtonPressed(MainMenuTabType tab);

    /// <summary>Another world lies behind it.</summary>
    void UpdateMainMenuBarColors(MainMenuBarColorInfo colors);

    void HideMainMenu();

    /// <summary>Lets it come in, with all that features have to show.</summary>
    void ShowMainMenu();
}
