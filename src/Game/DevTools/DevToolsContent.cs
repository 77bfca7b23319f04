/*
 * Puts the developer tools together and hangs them into the world and the debugger options. The
 * editor and the simulators are created with this object, but they are attached only by Connect,
 * whose calls are left out where DEBUG is not defined. From then on everything waits for a press:
 * the options open the simulator or copy a report, and the level editor hands its level to the
 * same simulator.
 */
using System.Diagnostics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Collections;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Level;
using TessaSort.LiveOps;

namespace TessaSort.DevTools;

/// <summary>What only developers have. Players get a build without it.</summary>
public sealed class DevToolsContent(Device device, AppContent app, LevelContent level, CollectionsSystem collections)
{
    // Over everything, the loading screen included.
    const int Highest = 3000;

    /// <summary>
    /// One set for all panels. Each opening makes a new DebugPanel, and this is what keeps the
    /// headings as they were.
    /// </summary>
    readonly HashSet<string> _unfolded = [DebuggerOptions.DEFAULT_CATEGORY];

    public LevelEditor LevelEditor { get; } = new(device, level);

    /// <summary>
    /// A single loop serves every SimulatorView, and ReplayLastTry takes its LastMoves from here.
    /// </summary>
    public SimulatorLoop Simulator { get; } = new(level.Board);

    public EconomySimulator EconomySimulator { get; } = new(collections, device.World.Random);

    /// <summary>Comes before the game begins and looks at the calendar.</summary>
    [Conditional("DEBUG")]
    public void Connect(RemoteContent remote, LiveOpsSystem liveOps)
    {
        // The constructor already applies the offset saved on the device, so it must run before
        // the game asks for the date. FetchTime is called after each later move.
        var calendar = new DebugCalendar(device.World.Clock, remote.ServerTimeSystem.FetchTime);
        calendar.AddTo(app.DebuggerOptions);
        calendar.AddTo(app, device.World.Root, liveOps);
        device.World.Root.Add(Simulator);
        AddSimulators(app.DebuggerOptions);
        LevelEditor.Connect();
        // Runs at each opening of the editor. With no edited level the simulator takes the
        // player's own.
        LevelEditor.Opened += scene =>
            scene.Mode.Simulator = edited => OpenSimulator(edited is null ? [.. PlayersLevel()] : [Named(edited)]);
        var generated = new GeneratedLevels(device, LevelEditor, remote.Outside);
        generated.Connect();
        // There is one EditorTopHud for all openings, since it is created here and only its AddTo
        // is subscribed.
        LevelEditor.Opened += new EditorTopHud(LevelEditor, new()) { MakeTests = levels => new(generated.Api, levels) }.AddTo;
        // The layers are 3000 for the button and the error notice, 3001 for this panel and 3002
        // for the simulator, which can therefore open from the panel and lie above it.
        app.DebuggerValidUsers.ShowPanel = () =>
            device.World.Root.Add(new DebugPanel(app.DebuggerOptions, _unfolded) { Order = Highest + 1 });
        device.World.Root.Add(
            new Canvas
            {
                Order = Highest,
                Children =
                [
                    new DebuggerButton(app.DebuggerValidUsers) { Anchor = Anchor.Top, Size = new(400, 60) },
                    new DebuggerErrorNotify(app.DebuggerValidUsers) { Anchor = Anchor.Top, Offset = new(0, -10) },
                ],
            }
        );
    }

    /// <summary>Shows how often levels are lost, as soon as its button is pressed.</summary>
    public void OpenSimulator(params IReadOnlyList<LevelConfig> levels) =>
        device.World.Root.Add(new SimulatorView(Simulator, levels) { Order = Highest + 2 });

    void AddSimulators(DebuggerOptions options)
    {
        const string category = "Simulators";
        var replay = new SimulatorTester(level.Board, device.World.Root);
        // The level is looked up at the press, not now. Outside a game, level 7 takes the first
        // seven of the catalog and keeps the seventh; level 0 is raised to 1, and a level beyond a
        // catalog of 50 gives the fiftieth.
        options.CreateAction("SimulateLevel", () => OpenSimulator([.. PlayersLevel()]), category: category);
        options.CreateBoolOption(
            "PrintEndIterationStatus",
            () => Simulator.PrintEndIterationStatus,
            isOn => Simulator.PrintEndIterationStatus = isOn,
            category
        );
        // It leads away, so DebugPanel closes before the replay starts. LastMoves is read at the
        // press and thus belongs to the latest run.
        options.CreateAction("ReplayLastTry", () => replay.Replay(Simulator.LastMoves), isCheating: true, category, leadsAway: true);
        options.CreateAction("Simulate100Chests", SimulateChests, category: category);
    }

    static LevelConfig Named(LevelConfig edited)
    {
        // The name is filled in on a copy, so the level in the editor keeps its empty one.
        var level = edited.Copy();
        if (level.Name.Length == 0)
            level.Name = "New level";
        return level;
    }

    // The one in play, or the next. After the last there are only old ones.
    IEnumerable<LevelConfig> PlayersLevel() =>
        level.GameState is { GameLoop: not null, LevelConfig: { } own }
            ? [own]
            : level.Board.CatalogSystem.GetCurrentCatalog().Levels.Take(Math.Max(1, app.Level)).TakeLast(1);

    // A table for the clipboard.
    void SimulateChests()
    {
        // The remainder goes round the chests until there are a hundred, so there must be at least
        // one. Of 8 chests the first four are opened 13 times and the others 12 times, as 100 = 8
        // * 12 + 4.
        var chests = EconomySimulator.Chests;
        string report = EconomySimulator.OpenCardPacks(
            string.Join('#', Enumerable.Range(0, 100).Select(i => chests[i % chests.Count].Name))
        );
        device.Copy(report);
        Log.Info("EconomySimulator", report);
    }
}
