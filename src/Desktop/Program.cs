using System.Runtime.InteropServices;
using TessaSort;
using TessaSort.Desktop;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

string dataFolder = Settings.DataFolder(args);
using var log = new LogFile(dataFolder);
AppDomain.CurrentDomain.UnhandledException += (_, crash) => Log.Error("Crash", (Exception)crash.ExceptionObject);
using var device = new Device(dataFolder) { Language = SystemLanguage.Name };
if (device.Preferences.IsTaken)
{
    Console.Error.WriteLine("TessaSort is already running.");
    return 1;
}
using var window = new GameWindow(device);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Leave);
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Leave);
using var speaker = new Speaker(device.Mixer);
using var game = new Game(device);
window.Run();
return 0;

void Leave(PosixSignalContext signal)
{
    signal.Cancel = true;
    device.Quit();
}
