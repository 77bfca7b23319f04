/*
 * Registers pages that show the level editor in different states. Nearly all go through Open,
 * which builds the editor without the rest of the game, loads the Shelf level after 0.2 seconds
 * and then runs the page's own step on the editor's mode; editor-game instead starts a whole game
 * and asks its debugger options for the editor. Steps that need more time call After themselves,
 * and their delays count from the moment the level is loaded.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Level;

namespace TessaSort.Shots;

/// <summary>The level editor in a wide window (<c>--size 1920x1080</c>), with a level of everything on its board.</summary>
static class EditorPages
{
    /// <summary>
    /// Seven rows of eight entries, and the first entry of each row is "-". Open moves them by 3
    /// rows and 4 columns, so, counted from 0, the used rows and columns both run from -3 to 3 and
    /// the doll lands on (0, 0). CellWith looks for a Doll, so one has to stay here.
    /// </summary>
    static readonly string[] Shelf =
    [
        "- - - Toaster2 . Toaster2 - -",
        "- - Wood2 1133 Pearl1/2 0055 Wood3 -",
        "- Ice1:6333 . . . . . Ice1:4411",
        "- . Camera . Doll3>Grass1 . Camera .",
        "- . . 2233 . 5511 . .",
        "- - . Grass2 GemBox3 Grass2 . -",
        "- - - Wood2 . Wood2 - -",
    ];

    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        // A cell is chosen, and the panel shows what it has.
        pages["editor"] = device => Open(device, mode => mode.CellSelected(CellWith(mode, CellState.Doll)));
        pages["editor-close"] = device => Open(device, mode => mode.IsGridOn = false);
        // The mouse rests on a cell.
        pages["editor-hover"] = device =>
            Open(
                device,
                mode =>
                    mode.After(
                        0.5f,
                        () => device.Pointer.Move(mode.World.Root.Find<Camera>()!.ToCanvas(HexFlatTop.GetPositionForIndex((2, -2))))
                    )
            );
        // All states to choose from, and what the one under the mouse is about; at second 4.
        pages["editor-states"] = device =>
            Open(
                device,
                mode =>
                {
                    mode.CellSelected(CellWith(mode, CellState.Doll));
                    // Both delays start together: the dropdown is tapped 0.5 seconds after Open,
                    // and the pointer moves 0.5 seconds later to the fourth item. With fewer than
                    // four items it goes to the default point instead of failing.
                    mode.After(0.3f, () => device.Tap(mode.World.Root.Find<EditorCustomDropdown>()!.Middle));
                    mode.After(
                        0.8f,
                        () => device.Pointer.Move(mode.World.Root.FindAll<EditorDropDownItem>().ElementAtOrDefault(3)?.Middle ?? default)
                    );
                }
            );
        // From the main menu, within the whole game; at second 8.
        pages["editor-game"] = device =>
        {
            var game = new Game(device);
            device.World.Root.After(5, () => game.App.DebuggerOptions.Run("Level editor"));
        };
        pages["editor-new"] = device => Open(device, mode => mode.CreateNew());
        pages["editor-paint"] = device =>
            Open(
                device,
                mode =>
                {
                    mode.PaintWith(CellState.Curtain);
                    mode.Edit(brush => brush.ChooseNext(CellState.Jelly));
                    mode.CellSelected(mode.Cells.First());
                }
            );
        // A cloud over a stack, whose tiles the designer writes.
        pages["editor-record"] = device => Open(device, mode => mode.PaintWith(CellState.Steam));
        // Everything that has several cells.
        pages["editor-joint"] = device =>
            Open(device, mode => mode.LevelSelected(LevelConfig.FromFile(Assets.PathOf("levels/Catalog_17.0.0/Chocolate.json"))!));
        // LevelConfig is taken as set because Open loads the level before it calls this step.
        pages["editor-level"] = device =>
            Open(device, mode => device.World.Root.Add(new EditorLevelProperties(mode.LevelConfig!, () => { })));
    }

    /// <summary>
    /// Takes the first match in the order of Cells and throws if no cell has the state.
    /// </summary>
    static EditorCell CellWith(EditorMode mode, CellState state) => mode.Cells.First(cell => cell.CellState == state);

    static void Open(Device device, Action<EditorMode> then)
    {
        Statics.Begin(device);
        var app = new AppContent(device);
        var level = new LevelContent(device, new(device, app), new(device, app), new());
        var mode = device.World.Root.Add(new EditorScene(new(device, level))).Mode;
        mode.After(
            0.2f,
            () =>
            {
                var drawn = DrawnLevel.Of(Shelf, ["113", "2220", "35"], ["Pearl 6", "Doll 1", "Gem 9"]);
                drawn.Name = "Toy Shelf";
                foreach (var cell in drawn.LevelData.Cells)
                    (cell.Row, cell.Col) = (cell.Row - 3, cell.Col - 4);
                mode.LoadLevel(drawn);
                then(mode);
            }
        );
    }
}
