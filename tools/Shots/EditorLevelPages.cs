/*
 * Registers the pages of the level editor. Most go through Open, which builds the editor without
 * the rest of the game, selects one level after a short wait and then hands the scene to the
 * page's own steps. The page editor-entered instead starts a whole Game and switches to the editor
 * from there. Press finds a button by a condition and calls its handler directly, so no pointer is
 * involved.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Level;

namespace TessaSort.Shots;

/// <summary>How levels are opened, kept and tried in the editor, in a wide window (<c>--size 1920x1080</c>).</summary>
static class EditorLevelPages
{
    /// <summary>
    /// LevelFiles must know a level by this name, because Open uses the result without a check.
    /// </summary>
    const string Name = "Rocket";

    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        // The mouse rests on a line.
        pages["editor-open"] = device =>
            Open(
                device,
                scene =>
                {
                    Press(scene.Mode.TopBar.End, button => button.Text == "Open");
                    // The wait lets the list appear and take its place, as Middle is read only
                    // when the callback runs.
                    scene.After(0.5f, () => device.Pointer.Move(scene.FindAll<EditorLevelSelectionButton>().ElementAt(5).Middle));
                }
            );
        pages["editor-several"] = device =>
            Open(
                device,
                scene =>
                {
                    Press(scene.Mode.TopBar.End, button => button.Text == "Open");
                    Press(scene, button => button.Text == "Several");
                    foreach (string goal in new[] { "Any colour", "Wood" })
                        scene.Find<EditorCustomDropdownMultiSelect>()!.Select(goal);
                    // Takes the third to fifth rows. ToArray fixes the choice before the first
                    // click, which may change the nodes being searched.
                    foreach (var row in scene.FindAll<EditorLevelSelectionButton>().Skip(2).Take(3).ToArray())
                        row.Clicked!();
                }
            );
        // From the main menu, with everything that a game has.
        pages["editor-entered"] = device =>
        {
            device.Preferences.SetInt("Level", 30);
            var game = new Game(device);
            // The times follow the game's way into the editor: the switch comes at 9 seconds, a
            // level is chosen at 14, when EditorMode has to exist, and played at 15.
            device.World.Root.After(9, game.App.SwitchEditorSceneEvent.Invoke);
            device.World.Root.After(
                14,
                () => device.World.Root.Find<EditorMode>()!.LevelSelected(new LevelFolder(Assets.PathOf("levels/Catalog_17.0.0"))[40]!)
            );
            device.World.Root.After(15, () => device.World.Root.Find<EditorMode>()!.PlayLevel());
        };
        pages["editor-save"] = device => Open(device, scene => Press(scene.Mode.TopBar.End, button => button.Text == "Save"));
        pages["editor-info"] = device =>
            Open(device, scene => Press(scene.Mode.BottomBar.End, button => button.Icon == new Engine.Pictures.Art("info")));
        pages["editor-play"] = device => Open(device, scene => scene.Mode.PlayLevel());
        pages["editor-unsaved"] = device =>
            Open(
                device,
                scene =>
                {
                    // Marks the level as changed before the plus button is pressed, so that the
                    // editor has unsaved work to ask about.
                    scene.Mode.Edited();
                    Press(scene.Mode.TopBar.End, button => button.Icon == new Engine.Pictures.Art("plus"));
                }
            );
    }

    /// <summary>
    /// Takes the first match in tree order and throws if there is none, so a renamed button stops
    /// the page instead of giving a wrong picture.
    /// </summary>
    static void Press(Node bar, Func<Button, bool> which) => bar.FindAll<Button>().First(which).Clicked!();

    static void Open(Device device, Action<EditorScene> then)
    {
        Statics.Begin(device);
        var app = new AppContent(device);
        var editor = new LevelEditor(device, new LevelContent(device, new(device, app), new(device, app), new()));
        var files = new LevelFiles();
        var scene = device.World.Root.Add(new EditorScene(editor));
        new EditorTopHud(editor, files).AddTo(scene);
        // The level is selected before the page's steps run, so each of them can count on a loaded
        // level. Times inside those steps start from here, 0.2 seconds after the scene was added.
        scene.After(
            0.2f,
            () =>
            {
                scene.Mode.LevelSelected(files.Find(Name)!.Level);
                then(scene);
            }
        );
    }
}
