/*
 * Judges chosen levels of a folder by playing each one many times, prints what came out, and with
 * --save writes it to files. It runs in two roles. With --one it plays a single level and prints
 * its verdict as JSON. Otherwise it validates the chosen levels, starts its own executable once
 * for each in that first role, and reads the JSON back. The tables and the save methods share the
 * list of verdicts, which is complete only after the first printing loop has awaited every child
 * process.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Storage;
using TessaSort.Levels;

const string One = "--one";
const int Block = 10;

if (args is not [var path, ..] || LevelFolder.Open(path) is not { } folder)
{
    Console.Error.WriteLine("Usage: FOLDER OF LEVELS [--levels 11-60,77] [--games 50] [--cores 4] [--launcher SHOTS] [--save]");
    return 2;
}
int games = int.Parse(Option("--games") ?? "50");
int launcherShots = int.Parse(Option("--launcher") ?? "0");
// The number after --one counts from zero, as the folder's indexer does, while --levels counts
// from one. Only the JSON may go to standard output here, because the calling process reads that
// whole stream as one verdict.
if (Option(One) is { } place)
{
    Console.WriteLine(Json.Write(Verdict.On(folder[int.Parse(place)]!, games, launcherShots)));
    return 0;
}
var numbers = (Option("--levels") ?? $"1-{folder.Count}").Split(',').SelectMany(Span).ToList();
// Count visits every number instead of stopping at the first failure, so that all faulty levels
// have their logs printed before the program ends with 1.
if (numbers.Count(number => IsValid(number)) < numbers.Count)
    return 1;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
using var cores = new SemaphoreSlim(int.Parse(Option("--cores") ?? $"{Environment.ProcessorCount}"));
// All tasks are started here and wait for a free core inside Judge. The list keeps the order of
// the numbers, which lets Zip pair them below.
var judging = numbers.ConvertAll(Judge);
var verdicts = new List<(int Number, LevelConfig Level, Verdict Verdict)>();
Console.WriteLine("  #  level                cells  beginner  calm  quick  simulated  stacks  tightest");
foreach (var (number, judged) in numbers.Zip(judging))
{
    var level = folder[number - 1]!;
    var verdict = await judged;
    verdicts.Add((number, level, verdict));
    Console.WriteLine(
        $"{number, 3}  {level.Name, -20} {level.LevelData.Cells.Count, 5}  {verdict.Beginner, 7}%  {verdict.Calm, 3}%   {verdict.Quick, 3}%"
            + $"  {(verdict.Simulated is { } simulated ? $"{simulated}%" : "-"), 9}"
            + $" {verdict.Stacks, 7:0} {verdict.FewestFree, 9:0.0}{(IsHard(level) ? "  hard" : "")}"
    );
}

Console.WriteLine("\n  levels   beginner  calm  quick");
foreach (var block in verdicts.GroupBy(verdict => (verdict.Number - 1) / Block))
foreach (var alike in block.GroupBy(verdict => IsHard(verdict.Level)).OrderBy(alike => alike.Key))
    Console.WriteLine(
        $"{(alike.Key ? "hard" : $"{block.First().Number}-{block.Last().Number}"), 8}   {alike.Average(one => one.Verdict.Beginner), 7:0}%"
            + $"  {alike.Average(one => one.Verdict.Calm), 3:0}%   {alike.Average(one => one.Verdict.Quick), 3:0}%"
    );

// Where this rises steeply, players stop.
Console.WriteLine("\n  games until all are won\n  levels   beginner  calm  quick");
foreach (var block in verdicts.GroupBy(verdict => (verdict.Number - 1) / Block))
{
    // With 50 games, 100% counts as 51 / 51 = 1 game, 50% as 51 / 26, about 2, and 0% as 51
    // instead of a division by zero.
    float beginner = block.Sum(one => GamesToWin(one.Verdict.Beginner));
    Console.WriteLine(
        $"{$"{block.First().Number}-{block.Last().Number}", 8}   {beginner, 8:0.0}  {block.Sum(one => GamesToWin(one.Verdict.Calm)), 4:0.0}"
            + $"  {block.Sum(one => GamesToWin(one.Verdict.Quick)), 5:0.0}  {new string('#', (int)MathF.Round(beginner))}"
    );
}

if (args.Contains("--save"))
{
    SaveDifficulty();
    SaveFailRates();
    if (new DirectoryInfo(path).Name == CatalogConfig.DefaultCatalog)
        SaveHardLevels();
}
return 0;

// Index 0 holds the folder, so a name counts only after it. A missing name, or one with nothing
// behind it, gives null.
string? Option(string name) => Array.IndexOf(args, name) is > 0 and var i && i + 1 < args.Length ? args[i + 1] : null;

static IEnumerable<int> Span(string text)
{
    // A lone 77 is both the first and the last end and gives one number; 11-60 gives 60 - 11 + 1 =
    // 50.
    int[] ends = [.. text.Split('-').Select(int.Parse)];
    return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1);
}

static bool IsHard(LevelConfig level) => level.Difficulty == LevelDifficulty.Hard;

// In a few games a rare win may not happen at all, so that one more of each is counted.
float GamesToWin(int percentage) => (games + 1) / (games * percentage / 100f + 1);

bool IsValid(int number)
{
    if (folder[number - 1] is not { } level)
        return false;
    var validation = new LevelValidatorSystem(level).Validate(ValidationType.Error);
    if (!validation.IsLevelValid)
        Console.Error.Write($"{level.Name}:\n{validation.ValidationLogs}");
    return validation.IsLevelValid;
}

// A process plays one game at a time, so that each level has its own.
async Task<Verdict> Judge(int number)
{
    await cores.WaitAsync();
    try
    {
        using var process = Process.Start(
            new ProcessStartInfo(
                Environment.ProcessPath!,
                [path, One, $"{number - 1}", "--games", $"{games}", "--launcher", $"{launcherShots}"]
            )
            {
                RedirectStandardOutput = true,
            }
        )!;
        return Json.Read<Verdict>(await process.StandardOutput.ReadToEndAsync());
    }
    finally
    {
        cores.Release();
    }
}

// What was not measured this time stays as it was.
void SaveDifficulty()
{
    string file = Path.Combine(path, "catalog.csv");
    var rows = File.Exists(file) ? File.ReadLines(file).Skip(1).ToDictionary(row => row[..row.IndexOf(',')]) : [];
    foreach (var (_, level, verdict) in verdicts)
    {
        // Who plays a level again finds an easy one harder, and a hard one as it was; and it grows milder from try to try.
        int harder = Math.Clamp((verdict.Calm - 50) / 10 * 5, 0, 25);
        // The whole-number division makes steps of five: a calm 59% gives 0, 75% gives 25 / 10 * 5
        // = 10, and 100% gives 25. It is written negated, so 75% becomes -10; below 50% the clamp
        // holds it at 0.
        rows[level.Name] = $"{level.Name},{(level.IsRolodex ? "TRUE" : "FALSE")},TRUE,{-harder},100,50,0,-50,FALSE,-";
    }
    // Rows follow the order of the folder, and a row whose level is no longer in it is dropped.
    File.WriteAllLines(
        file,
        [
            "LevelId,IsRolodex,IsDDEnabled,BaseDifficultyMultiplier,FirstAttemptMultiplier,SecondAttemptMultiplier,"
                + "ThirdAttemptMultiplier,FourthAttemptMultiplier,IsTimeBased,LevelTime",
            .. folder.All.Where(level => rows.ContainsKey(level.Name)).Select(level => rows[level.Name]),
        ]
    );
}

void SaveFailRates()
{
    string file = Path.Combine(path, "..", "fail-rates.csv");
    var rates = File.Exists(file) ? MMRConfig.ExtractFailRateOfLevels(File.ReadAllText(file)) : [];
    // Nobody is told that a level cannot be lost.
    foreach (var (_, level, verdict) in verdicts)
        rates[level.Name] = Math.Max(100 - verdict.Calm, 5) / 100f;
    File.WriteAllLines(file, ["Level,FailRate", .. rates.Select(rate => $"{rate.Key},{MathF.Round(100 * rate.Value)}%")]);
}

// The document knows levels by their number, which changes with each level that is inserted.
void SaveHardLevels()
{
    string file = Path.Combine(path, "..", "..", "remote", "HardLevelTagConfig.json");
    var hard = Enumerable.Range(1, folder.Count).Where(number => folder[number - 1] is { } level && IsHard(level));
    // Only the bracketed list behind the key is replaced, and the rest of the document stays. It
    // names all hard levels of the folder, judged this time or not.
    File.WriteAllText(file, Regex.Replace(File.ReadAllText(file), @"(?<=""HardLevels"": )\[[^\]]*\]", $"[{string.Join(", ", hard)}]"));
}
