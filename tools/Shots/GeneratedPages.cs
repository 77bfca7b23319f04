/*
 * Registers pages for the browser of generated levels and for the form that makes tests. Begin
 * builds an editor joined to an OutsideWorld; Browse and Divide go on from there, and after a
 * second press buttons by calling their handlers, found by the text on them. The pages that show
 * failures change the settings of the same OutsideWorld through _outside, so they must do so after
 * Begin has run.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Level;
using TessaSort.Services;

namespace TessaSort.Shots;

/// <summary>Generated levels and the tests that are made of them, in a wide window (<c>--size 1920x1080</c>).</summary>
static class GeneratedPages
{
    /// <summary>
    /// Replaced by each call of Begin, so it belongs to the page opened last.
    /// </summary>
    static OutsideWorld? _outside;

    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["generated"] = device => Browse(device, isPointed: true);
        pages["generated-choose"] = device => Browse(device, isPointed: true, "Choose");
        pages["generated-new"] = device => Browse(device, isPointed: false, "New level");
        pages["generated-requests"] = device => Browse(device, isPointed: false, "My requests");
        // The designer goes on with the newest.
        pages["generated-edit"] = device => Browse(device, isPointed: false, "Edit");
        pages["generated-away"] = device =>
        {
            // Set up before Browse, but _outside is read only when the delay ends, and Begin has
            // filled it by then. At 0.9 seconds the connection goes just before Browse presses the
            // button at 1.
            device.World.Root.After(0.9f, () => _outside!.Settings.Failures.Server = Failure.Offline);
            Browse(device, isPointed: false, "Favourites");
        };
        pages["level-tests"] = device => Divide(device);
        pages["level-tests-failed"] = device =>
        {
            var form = Divide(device);
            // Divide fills in the form at second 1, so the failure set at second 2 meets only the
            // creation of the tests.
            form.After(
                2,
                () =>
                {
                    _outside!.Settings.Failures.Server = Failure.ErrorReply;
                    Press(form, "Create tests");
                }
            );
        };
    }

    static GeneratedLevels Begin(Device device, out EditorScene scene)
    {
        Statics.Begin(device);
        var app = new AppContent(device);
        var level = new LevelContent(device, new(device, app), new(device, app), new());
        var editor = new LevelEditor(device, level);
        _outside = new(device);
        var levels = new GeneratedLevels(device, editor, _outside);
        levels.Connect();
        scene = device.World.Root.Add(new EditorScene(editor));
        levels.Join(scene);
        return levels;
    }

    static EditorBulkLevelTestCreation Divide(Device device)
    {
        var levels = Begin(device, out var scene);
        scene.Mode.Visible = false;
        var chosen = LevelFolder.Open(Assets.PathOf("levels/Catalog_17.0.0"))!.All.Skip(20).Take(12).ToList();
        var form = device.World.Root.Add(new EditorBulkLevelTestCreation(levels.Api, chosen));
        form.After(
            1,
            () =>
            {
                // Texts go to the fields in the order in which FindAll yields them, and Zip stops
                // after four.
                foreach (var (field, text) in form.FindAll<TextField>().Zip(["Spring", "4", "500", "17.0.0"]))
                    field.Text = text;
                Press(form, "Divide");
            }
        );
        return form;
    }

    static void Browse(Device device, bool isPointed, params string[] pressed)
    {
        Begin(device, out var scene);
        scene.Mode.BottomBar.End.FindAll<RoundButton>().Last().Clicked!();
        scene.After(
            1,
            () =>
            {
                foreach (string text in pressed)
                    Press(scene, text);
                if (isPointed)
                    device.Pointer.Move(scene.FindAll<EditorAILevelSelectionButton>().Skip(2).First().Middle);
            }
        );
    }

    /// <summary>
    /// Throws if no active button bears exactly this text, so a changed label breaks the page.
    /// </summary>
    static void Press(Node view, string text) => view.FindAll<Button>().First(button => button.IsActive && button.Text == text).Clicked!();
}
