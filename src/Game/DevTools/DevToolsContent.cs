using System.Diagnostics;
using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Level;

namespace TessaSort.DevTools;

/// <summary>What only developers have. Players get a build without it.</summary>
public sealed class DevToolsContent(Device device, AppContent app, LevelContent level)
{
    // Over everything, the loading screen included.
    const int Highest = 3000;

    readonly HashSet<string> _unfolded = [DebuggerOptions.DEFAULT_CATEGORY];

    public LevelEditor LevelEditor { get; } = new(device, level);

    /// <summary>Comes before the game begins and looks at the calendar.</summary>
    [Conditional("DEBUG")]
    public void Connect(RemoteContent remote)
    {
        new DebugCalendar(device.World.Clock).AddTo(app.DebuggerOptions);
        LevelEditor.Connect();
        var generated = new GeneratedLevels(device, LevelEditor, remote.Outside);
        generated.Connect();
        LevelEditor.Opened += new EditorTopHud(LevelEditor, new()) { MakeTests = levels => new(generated.Api, levels) }.AddTo;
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
}
