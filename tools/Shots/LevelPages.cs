/*
 * Registers pages by name; each is an action that builds its level only when it is run. Boards
 * come from rows of words, from the registered special cells, or from the level files, whose
 * folder is searched during registration though a file is read only when its page opens. Pages in
 * which something happens draw the board first and then set timers on it. Names are assigned
 * through the indexer, so a repeated one replaces the earlier page without an error.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Nodes;
using TessaSort.Level;
using TessaSort.Mechanics;

namespace TessaSort.Shots;

/// <summary>Boards: drawn ones, special cells, and the levels of the game.</summary>
static class LevelPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["level"] = device => Draw(device, "433 1133 5533", "633 033 0133", "- 2333 -");
        pages["level-grass"] = device => Draw(device, "Grass1:433 Grass1 FridgeCan3", "FridgeCan6/1 Grass2 Grass2:0133", "- Grass2:2333 -");
        pages["level-covers"] = device => Draw(device, "LockHighRise40:4335 Wood3:1133 Wood2", "Ice1:63 Cost40 Ice2:01555", "- Ice3:233 -");
        // Everything is hit again and again, from the first second on.
        pages["level-hits"] = device =>
        {
            var page = Draw(device, "LockHighRise40:4335 Wood3:11 Pearl/2", "Ice1:63 Pearl/3 Grass2", "- FridgeCan3 -");
            // Three rounds, 0.9 seconds apart. The cells are gathered anew in each round, and
            // ToList copies them, so a hit that changes the collection can't break the walk over
            // it.
            foreach (float second in new[] { 1, 1.9f, 2.8f })
                page.After(second, () => page.Level.Board.GridSystem.Cells.Values.ToList().ForEach(cell => cell.DamageCell(true)));
        };
        pages["level-combo"] = device =>
        {
            var page = Draw(device, "32222222222 01111111111 4", "5 0 6", "- 2 -");
            // Invoke is bound to its target now and not a second later, unlike the lambdas of the
            // other pages, which look up theirs when they run.
            page.After(1, page.Level.Board.ReValidateSorting.Invoke);
        };
        pages["slots"] = device => WithSlots(device);
        // The player pays for the dearer one.
        pages["slots-coins"] = device =>
        {
            var page = WithSlots(device);
            // First throws if no locked slot is of this kind, so the config set up in WithSlots
            // has to bring one.
            page.After(1, () => page.Level.ExtraSlotConfig.Locked.First(slot => slot.Kind == ExtraSlotKind.Coin).Tapped());
        };
        pages["slots-film"] = device =>
        {
            var page = WithSlots(device);
            page.After(1, () => page.Level.ExtraSlotConfig.Locked.First(slot => slot.Kind == ExtraSlotKind.Video).BuySlotWithRV());
        };
        pages["slots-choice"] = device =>
        {
            var page = WithSlots(device);
            page.After(1, () => UIView.Open(() => new ExtraSlotView(page.Level, page.Level.ExtraSlotConfig.Locked[0])));
        };
        pages["level-drag"] = device => Draw(device, "4111111 1111111 55", "611 . 01", "- 2333 -");
        pages["level-night"] = device => Draw(device, ". 1133 5533", "- 033 -", "- 2333 -").Find<Ground>()?.DarkMode(0.5f);
        pages["level-symbols"] = device =>
        {
            // Set before Play, so that the level finds it while it is being built.
            device.Preferences.SetInt("ColorBlindEnabled", 1);
            string[] rows =
            [
                "Ice3:3 11 4 Curtain30#0",
                "Bloom1#4 Pearl/2 GeneratorNuts/4 Playpen:0123",
                "5 LockHighRise12:0 HoneyTrap1:6 7",
                "Ice1:1 Wood3:222 Bloom1#6 -",
            ];
            Play(device, DrawnLevel.Of(rows, goals: ["AnyColor 90", "Blue 20", "Green 20"]));
        };
        // Every special cell in its moments, as in "cell-Pearl".
        var cells = new CellStateFactory();
        // Has to come before Known is read, or the states of the mechanics would get no pages.
        MechanicsContent.AddTo(cells);
        foreach (var state in cells.Known)
            pages[$"cell-{state}"] = device => device.World.Root.Add(new CellPage(device, state));
        // Every level that comes with the game, as in "Catalog_17.0.0/Heart"; from second 5 on with the launcher of its event.
        foreach (string file in Directory.GetFiles(Assets.PathOf("levels"), "*.json", SearchOption.AllDirectories))
            pages[$"{Path.GetFileName(Path.GetDirectoryName(file))}/{Path.GetFileNameWithoutExtension(file)}"] = device =>
                Play(device, LevelConfig.FromFile(file)!, launcherShots: 1);
    }

    static SoloLevel WithSlots(Device device)
    {
        // The config has to stand before Draw builds the level.
        Configure(device, "ExtraSlotConfig");
        return Draw(device, "433 1133 5533", "RV 0333 0133 44 RV", "- 2333 RV 11155");
    }
}
