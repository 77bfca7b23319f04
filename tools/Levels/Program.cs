using System.Globalization;
using TessaSort;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine;
using TessaSort.Levels;

if (args is not [var path, ..] || LevelFolder.Open(path) is not { } folder)
{
    Console.Error.WriteLine("Usage: FOLDER OF LEVELS [--games 50] [--save]");
    return 2;
}

int games = Array.IndexOf(args, "--games") is > 0 and var i && i + 1 < args.Length ? int.Parse(args[i + 1]) : 50;
using var device = new Device(Directory.CreateTempSubdirectory("tessasort-").FullName);
Statics.Begin(device);
var app = new AppContent(device);

string failRatesFile = Path.Combine(path, "..", "fail-rates.csv");
Console.WriteLine("  #  level                cells  won  stacks  tightest");
var failRates = File.Exists(failRatesFile) ? MMRConfig.ExtractFailRateOfLevels(File.ReadAllText(failRatesFile)) : [];
List<string> rows =
[
    "LevelId,IsRolodex,IsDDEnabled,BaseDifficultyMultiplier,FirstAttemptMultiplier,SecondAttemptMultiplier,"
        + "ThirdAttemptMultiplier,FourthAttemptMultiplier,IsTimeBased,LevelTime",
];
for (int number = 1; number <= folder.Count; number++)
{
    if (folder[number - 1] is not { } level)
        return 1;
    var outcomes = new Outcome[games];
    Parallel.For(0, games, game => outcomes[game] = Play(level, game));
    int won = outcomes.Count(outcome => outcome.IsWon) * 100 / games;
    double stacks = outcomes.Where(outcome => outcome.IsWon).Select(outcome => outcome.Stacks).DefaultIfEmpty().Average();
    string line = $"{number, 3}  {level.Name, -20} {level.LevelData.Cells.Count, 5} {won, 3}% {stacks, 7:0}";
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{line} {outcomes.Average(outcome => outcome.FewestFree), 9:0.0}"));
    // Nobody is told that a level cannot be lost.
    failRates[level.Name] = Math.Max(100 - won, 5) / 100f;
    // Who plays a level again finds an easy one harder, and a hard one as it was; and it grows milder from try to try.
    int harder = Math.Clamp((won - 50) / 10 * 5, 0, 25);
    rows.Add($"{level.Name},{(level.IsRolodex ? "TRUE" : "FALSE")},TRUE,{-harder},100,50,0,-50,FALSE,-");
}
if (args.Contains("--save"))
{
    File.WriteAllLines(Path.Combine(path, "catalog.csv"), rows);
    File.WriteAllLines(failRatesFile, ["Level,FailRate", .. failRates.Select(rate => $"{rate.Key},{MathF.Round(100 * rate.Value)}%")]);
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
