using TessaSort.App;
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;
using TessaSort.Level;

namespace TessaSort.Shots;

/// <summary>Generated levels and the tests that are made of them, in a wide window (<c>--size 1920x1080</c>).</summary>
static class GeneratedPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["generated"] = device => Browse(device, "Heart");
        pages["generated-choose"] = device => Browse(device, "Heart", "Choose");
        pages["generated-new"] = device => Browse(device, null, "New level");
        pages["generated-requests"] = device => Browse(device, null, "My requests");
        pages["generated-tests"] = device => Browse(device, null, "Tests");
        pages["level-tests"] = device =>
        {
            var levels = Begin(device);
            var chosen = LevelFolder.Open(Engine.Nodes.Assets.PathOf("levels/Catalog_17.0.0"))!.All.Skip(20).Take(12).ToList();
            device.World.Root.Add(new EditorBulkLevelTestCreation(levels.Api, chosen));
        };
    }

    static GeneratedLevels Begin(Device device)
    {
        Statics.Begin(device);
        var app = new AppContent(device);
        var level = new LevelContent(device, new(device, app), new(device, app), new());
        var levels = new GeneratedLevels(device, new(device, level), new(device));
        levels.Connect();
        return levels;
    }

    static void Browse(Device device, string? pointed, params string[] pressed)
    {
        var view = device.World.Root.Add(new EditorAILevelSelection(Begin(device), static (_, _) => { }));
        view.After(
            1,
            () =>
            {
                foreach (string text in pressed)
                    view.FindAll<Button>().First(button => button.Text == text).Clicked!();
                if (pointed is not null)
                    device.Pointer.Move(view.FindAll<EditorAILevelSelectionButton>().Skip(2).First().Middle);
            }
        );
    }
}
