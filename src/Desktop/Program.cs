using System.Diagnostics;
using System.Runtime.InteropServices;
using TessaSort;
using TessaSort.Desktop;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Services;

AppDomain.CurrentDomain.UnhandledException += (_, crash) => Log.Error("Crash", (Exception)crash.ExceptionObject);
if (Settings.Answer(args) is { } code)
    return code;
string dataFolder = Settings.DataFolder(args);
var links = new LinkBox(dataFolder);
var given = args.Select(LinkBox.Read).OfType<Uri>().FirstOrDefault();
string? link = given is null ? null : links.Put(given);

// Another game in the same folder picks the link up and comes to the front. If it is just closing, its place is soon free.
var patience = TimeSpan.FromSeconds(5);
for (var watch = Stopwatch.StartNew(); ; Thread.Sleep(100))
{
    using var log = new LogFile(dataFolder);
    using var device = new Device(dataFolder) { Language = SystemLanguage.Name };
    if (!device.Preferences.IsTaken)
        return Play(device, links, link is null ? given : null);
    link ??= links.Put(new("tessasort://game"));
    if (link is not null && !File.Exists(link))
        return 0;
    if (watch.Elapsed > patience)
    {
        Terminal.Say("TessaSort is already running.", isError: true);
        return 1;
    }
}

// A link comes this way only where it could not be laid down in the box, since nothing can be written.
static int Play(Device device, LinkBox links, Uri? link)
{
    var making = Device.Beside(() => new Game(device));
    using var window = new GameWindow(device, links, making);
    using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Leave);
    using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Leave);
    using var speaker = new Speaker(device.Mixer);
    using var game = making.Result;
    if (link is not null)
        device.Follow(link);
    window.Run();
    return 0;

    void Leave(PosixSignalContext signal)
    {
        signal.Cancel = true;
        device.QuitAtOnce();
    }
}
