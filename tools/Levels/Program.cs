using TessaSort;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine;
using TessaSort.Levels;

if (args is not [var path, ..] || !File.Exists(path))
{
    Console.Error.WriteLine("Usage: LEVELS.txt [--games 50] [--from 1]");
    return 2;
}

int Option(string name, int otherwise) =>
    Array.IndexOf(args, name) is > 0 and var i && i + 1 < args.Length ? int.Parse(args[i + 1]) : otherwise;
int games = Option("--games", 50);
var levels = LevelDrawing.Read(File.ReadAllText(path));
string data = Directory.CreateTempSubdirectory("tessasort-").FullName;
using var device = new Device(data);
Statics.Begin(device);
var app = new AppContent(device);

Console.WriteLine("  #  level                 cells  won  stacks  tightest");
for (int i = Option("--from", 1) - 1; i < levels.Count; i++)
{
    var level = levels[i];
    var outcomes = new Outcome[games];
    Parallel.For(0, games, game => outcomes[game] = Play(level, game));
    var won = outcomes.Where(outcome => outcome.IsWon).ToList();
    Console.WriteLine(
        $"{i + 1, 3}  {level.Name, -20} {level.LevelData.Cells.Count, 6} {won.Count * 100 / games, 3}% {(won.Count > 0 ? won.Average(outcome => outcome.Stacks) : 0), 7:0} {outcomes.Average(outcome => outcome.FewestFree), 9:0.0}"
    );
}
return 0;

Outcome Play(LevelConfig level, int seed)
{
    var random = new Random(seed);
    var created = new Int();
    var dynamic = new DDSystem(new(new("", DBCollection.Local), app.Level), new(), new(), new());
    var smart = new SmartTrayConfig(new("", DBCollection.Local), app.Level);
    var spawning = new SpawningAlgorithm(null!, created, dynamic, smart, random, device.World.Clock);
    return new Player(spawning, created, random).Play(level);
}
