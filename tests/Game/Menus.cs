using TessaSort.Engine.Play;
using TessaSort.Screens;

namespace TessaSort.Tests;

static class Menus
{
    /// <summary>What there is today stands at the sides of the main menu. It still slides in, and is hit after a second.</summary>
    public static void WaitForMenu(this Player player, Game game) =>
        player.WaitUntil(() => player.World.Root.Find<MainMenuView>() is not null && game.App.MainMenu.IsFilled);
}
