/*
 * Binds page names to the developers' tools: the debug panel, a search in it, and the level
 * simulator. Each action builds its own Game and opens the tool through it; input that needs the
 * open view is scheduled on the root node.
 */
using TessaSort.Engine.Interface;

namespace TessaSort.Shots;

/// <summary>What only developers see, without the editor.</summary>
static class DevToolsPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["debug"] = device =>
        {
            var game = new Game(device);
            game.App.DebuggerValidUsers.ShowPanel?.Invoke();
        };
        pages["debug-search"] = device =>
        {
            var game = new Game(device);
            game.App.DebuggerValidUsers.ShowPanel?.Invoke();
            // The field takes the focus a tenth of a second before the keys are typed, so that
            // they have somewhere to go.
            device.World.Root.After(0.5f, () => device.World.Root.Find<TextField>()!.Focus());
            device.World.Root.After(0.6f, () => device.Keyboard.Type("leag"));
        };
        // All levels of the catalog, with a few tries each.
        pages["simulator"] = device =>
        {
            var game = new Game(device);
            game.DevTools.Simulator.TotalIterations = 20;
            game.DevTools.OpenSimulator(game.Board.CatalogSystem.GetCurrentCatalog().Levels.First());
            device.World.Root.After(0.5f, game.DevTools.Simulator.SimulateCatalog);
        };
    }
}
