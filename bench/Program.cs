using System.Diagnostics;
using TessaSort.App;
using TessaSort.Bench;
using TessaSort.Desktop;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;
using TessaSort.LiveOps;
using TessaSort.Meta;
using TessaSort.Quests;
using TessaSort.Screens;
using TessaSort.Social;

const int Width = 540;
const int Height = 960;
const int Frames = 300;

string data = Directory.CreateTempSubdirectory("tessasort-").FullName;
var device = new Device(data);
var window = new MeasuringWindow(Width, Height);

var world = device.World;
world.Screen.Resize(new(Width, Height));
var board = world.Root.Add(new FullBoard());
var sparks = world.Root.Add(new Particles(new Spray()));
var viewer = new Viewer(world);
Frame(static () => { });
var toFirstFrame = DateTime.Now - Process.GetCurrentProcess().StartTime;

Measure(60, static () => { });
Console.WriteLine($"{board.Tiles} tiles at {Width} x {Height}; medians of {Frames} frames");
Report("quiet", Measure(Frames, static () => { }));
int step = 0;
Report("busy", Measure(Frames, Play));
MoveSearch.Report(radius: 3);
MoveSearch.Report(radius: 4);
Console.WriteLine($"first frame after {toFirstFrame.TotalSeconds:0.00} s");
using (var process = Process.GetCurrentProcess())
    Console.WriteLine($"memory {process.WorkingSet64 >> 20} MB, of which {GC.GetTotalMemory(true) >> 20} MB objects of our own");
board.Destroy();
var special = world.Root.Add(new SpecialBoard(device));
Measure(2 * Frames, static () => { });
Console.WriteLine($"{special.Count} kinds of cells on one board");
Report("idle", Measure(Frames, static () => { }));
Report("hit", Measure(Frames, special.HitNowAndThen));
special.Destroy();
var economy = new EconomyContent(device, new(device));
var remote = new RemoteContent(device, economy.App);
var meta = new MetaContent(device, remote, new(device, new(device, economy.App), economy, new()));
meta.MetaCurrencyUnConsumed.SetValue(50_000);
var menu = world.Root.Add(new MainMenuView(economy, device, static () => false));
menu.ShowMenuAndHeader(isLevelComplete: false);
Measure(Frames, static () => { });
device.Pointer.Press(default);
Report("building", Measure(Frames, static () => { }));
device.Pointer.Release(default);
menu.ShowMainMenu();
Measure(2 * Frames, static () => { });
Report("menu", Measure(Frames, static () => { }));
world.Root.Children[^1].Destroy();
foreach (string name in new[] { "harbour", "themepark", "hellas" })
{
    var busy = world.Root.Add(new BusyIsland(name));
    Measure(60, static () => { });
    // It never stands still while somebody builds.
    Report(name, Measure(Frames, () => busy.Island.Angles = new(0, 10 * MathF.Sin(++step * 0.02f), 0)));
    busy.Destroy();
}
var game = new TessaSort.Game(device);
var streak = game.LiveOps.LevelStreakSystem;
streak.RemoteConfig.RemoteJsonVariable.SetValue(File.ReadAllText(Assets.PathOf("remote/LevelStreakConfig.json")));
var tower = world.Root.Add(new StackStreakEventPopup(streak, new AvatarCard(game.Social.UserProfileAvatars).Init()));
Measure(2 * Frames, static () => { });
Report("tower", Measure(Frames, static () => { }));
var way = tower.Find<ScrollList>()!;
Report("tower, scrolled", Measure(Frames, () => way.Place = way.End * (0.5f + 0.5f * MathF.Cos(++step * 0.02f))));
tower.Destroy();
SeasonRun.Play(game.BattlePass, game.Economy, wins: 130);
var season = world.Root.Add(new BattlePassView(game.BattlePass));
var track = season.Find<ScrollList>()!;
Measure(2 * Frames, static () => { });
Report("season, scrolled", Measure(Frames, () => track.Place = track.End * (0.5f + 0.5f * MathF.Cos(++step * 0.02f))));
season.Destroy();
var players = LongList.Of(game.Social);
world.Root.Add(new Canvas { Children = [players] });
Measure(60, static () => { });

// As after a good push: names can still be read, and most are new.
Report("1,000 players, scrolled", Measure(Frames, () => players.Place += 60));
Report("1,000 players, flying", Measure(Frames, () => players.Place = players.End * (0.5f + 0.5f * MathF.Cos(++step * 0.02f))));
game.Dispose();
window.Dispose();
device.Dispose();
QuietLevel.Report(data);
Directory.Delete(data, recursive: true);

// What a merge looks like: stacks on the move, tiles turning over, sparks, and a counter that counts.
void Play()
{
    step++;
    foreach (var stack in board.Stacks)
    {
        stack.Position = stack.Position with { Y = 1 + MathF.Sin(step * 0.1f) };
        stack.Children[^1].Angles = new(step * 9 % 360, 0, 0);
    }
    board.Counter.Text = $"{step}";
    if (step % 10 != 0)
        return;
    sparks.Burst(24, new(step % 7 - 3, 2, step % 5 - 2), TessaSort.Engine.Pictures.Color.White);
    board.Stacks[step / 10 % 3].ScaleTo(1, 0.15f);
}

(double Work, long Bytes) Frame(Action play)
{
    long bytes = GC.GetAllocatedBytesForCurrentThread();
    long start = Stopwatch.GetTimestamp();
    play();
    device.Frame();
    viewer.SeesNews();
    var work = Stopwatch.GetElapsedTime(start);
    window.Draw(viewer.Seen, world);
    return (work.TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - bytes);
}

(double Work, long Bytes, double Whole) Measure(int frames, Action play)
{
    var works = new double[frames];
    var bytes = new long[frames];
    var wholes = new double[frames];
    for (int i = 0; i < frames; i++)
    {
        long start = Stopwatch.GetTimestamp();
        (works[i], bytes[i]) = Frame(play);
        wholes[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
    Array.Sort(works);
    Array.Sort(bytes);
    Array.Sort(wholes);
    return (works[frames / 2], bytes[frames / 2], wholes[frames / 2]);
}

static void Report(string name, (double Work, long Bytes, double Whole) median) =>
    Console.WriteLine(
        $"{name} frame: {median.Work:0.00} ms of our own work, {median.Bytes} bytes, {1000 / median.Whole:0} frames a second"
    );
