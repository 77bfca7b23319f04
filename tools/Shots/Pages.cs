using TessaSort.App;
using TessaSort.Bench;
using TessaSort.Board;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Level;
using TessaSort.Screens;

namespace TessaSort.Shots;

/// <summary>Everything that can be drawn into a picture, by name. A new screen, cell or level adds its line here.</summary>
public static class Pages
{
    public static readonly SortedDictionary<string, Action<Device>> All = new()
    {
        ["board300"] = device => device.World.Root.Add(new FullBoard()),
        ["debug"] = device =>
        {
            var game = new Game(device);
            game.App.DebuggerValidUsers.ShowPanel?.Invoke();
        },
        ["kit"] = device => device.World.Root.Add(new KitPage()),
        ["kit2"] = device => device.World.Root.Add(new KitPiecesPage()),
        ["loading"] = device => LoadingPage.Show(device, 0.07f),
        ["loading-half"] = device => LoadingPage.Show(device, 0.5f),
        ["loading-later"] = device => LoadingPage.Show(device, 0.8f, isFirst: false),
        ["loading-christmas"] = device => LoadingPage.Show(device, 0.65f, GameEventTheme.Christmas),
        ["loading-tips"] = device => device.World.Root.Add(new TipsPage()),
        ["text"] = device => device.World.Root.Add(new TextPage()),
        ["texts"] = device => device.World.Root.Add(new TextsPage()),
        ["opening"] = device => _ = new Game(device),
        ["level"] = device => device.World.Root.Add(new LevelPage(device, "033", "1133", "2333", "433", "5533", "633", "0133")),
        ["level-grass"] = device => device.World.Root.Add(new LevelPage(device, "gg", "g", "2333gg", "433g", "fff", "fffffo", "0133gg")),
        ["level-covers"] = device =>
            device.World.Root.Add(new LevelPage(device, "c", "1133www", "233iii", "4335h", "ww", "63i", "01555ii")),
        // Everything is hit again and again, from the first second on.
        ["level-hits"] = device =>
        {
            var page = device.World.Root.Add(new LevelPage(device, "c", "11www", "fff", "4335h", "ww", "63i", "gg"));
            foreach (float second in new[] { 1, 1.9f, 2.8f })
                page.After(second, () => page.Level.Board.GridSystem.Cells.Values.ToList().ForEach(cell => cell.DamageCell(true)));
        },
        ["level-combo"] = device =>
        {
            var page = device.World.Root.Add(new LevelPage(device, "0", "01111111111", "2", "32222222222", "4", "5", "6"));
            page.After(1, page.Level.Board.ReValidateSorting.Invoke);
        },
        ["level-drag"] = device => device.World.Root.Add(new LevelPage(device, "", "1111111", "2333", "4111111", "55", "611", "01")),
        ["level-night"] = device =>
            device.World.Root.Add(new LevelPage(device, "033", "1133", "2333", "", "5533")).Find<Ground>()?.DarkMode(0.5f),
        ["level-symbols"] = device =>
        {
            device.Preferences.SetInt("ColorBlindEnabled", 1);
            device.World.Root.Add(new LevelPage(device, "0", "11", "222", "3", "4", "5", "6"));
        },
        ["menu"] = device => device.World.Root.Add(new MainMenuScene(42)),
        ["settings"] = device => Over(device, level => new PauseGameView(level)),
        ["pause"] = device => Over(device, level => new PauseGameView(level, Nobody.Instance)),
        ["language"] = device => Over(device, level => new LanguageSelectionView(level.App)),
        ["won"] = device => Over(device, _ => new LevelCompleteView(Nobody.Instance, 120)),
        ["full"] = device => Over(device, _ => new LevelReviveView(Nobody.Instance, FailReason.out_of_space)),
        ["lost"] = device => Over(device, _ => new LevelFailView(Nobody.Instance)),
        ["update"] = device =>
        {
            device.World.Root.Add(new Ground());
            UpdateAppView.Show(device.World.Root, () => { });
        },
        ["restored"] = device =>
        {
            device.World.Root.Add(new LevelPage(device, "0", "11", "222"));
            device.World.Root.Add(new OutOfSyncView(12));
        },
        ["shapes"] = device => device.World.Root.Add(new ShapesPage()),
    };

    /// <summary>Every level that comes with the game, as in "Catalog_17.0.0/Heart".</summary>
    static Pages()
    {
        foreach (string file in Directory.GetFiles(Assets.PathOf("levels"), "*.json", SearchOption.AllDirectories))
            All[$"{Path.GetFileName(Path.GetDirectoryName(file))}/{Path.GetFileNameWithoutExtension(file)}"] = device =>
                device.World.Root.Add(new LevelPage(device, LevelConfig.FromFile(file)!));
    }

    static void Over(Device device, Func<LevelContent, Popup> card)
    {
        var page = device.World.Root.Add(new LevelPage(device, "033", "1133", "2333", "433", "5533", "633", "0133"));
        device.World.Root.Add(card(page.Level));
    }
}
