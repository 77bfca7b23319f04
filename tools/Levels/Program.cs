using System.Diagnostics;
using System.Globalization;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Storage;
using TessaSort.Levels;

const string One = "--one";

if (args is not [var path, ..] || LevelFolder.Open(path) is not { } folder)
{
    Console.Error.WriteLine("Usage: FOLDER OF LEVELS [--games 50] [--save]");
    return 2;
}
string games = Array.IndexOf(args, "--games") is > 0 and var i && i + 1 < args.Length ? args[i + 1] : "50";
if (args is [_, One, var place, ..])
{
    Console.WriteLine(Json.Write(Verdict.On(folder[int.Parse(place)]!, int.Parse(games))));
    return 0;
}
if (folder.All.Count(IsValid) < folder.Count)
    return 1;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
string failRatesFile = Path.Combine(path, "..", "fail-rates.csv");
var failRates = File.Exists(failRatesFile) ? MMRConfig.ExtractFailRateOfLevels(File.ReadAllText(failRatesFile)) : [];
List<string> rows =
[
    "LevelId,IsRolodex,IsDDEnabled,BaseDifficultyMultiplier,FirstAttemptMultiplier,SecondAttemptMultiplier,"
        + "ThirdAttemptMultiplier,FourthAttemptMultiplier,IsTimeBased,LevelTime",
];
using var cores = new SemaphoreSlim(Environment.ProcessorCount);
var verdicts = Enumerable.Range(0, folder.Count).Select(Judge).ToList();
Console.WriteLine("  #  level                cells  calm  quick  stacks  tightest");
for (int number = 0; number < folder.Count; number++)
{
    var level = folder[number]!;
    var verdict = await verdicts[number];
    Console.WriteLine(
        $"{number + 1, 3}  {level.Name, -20} {level.LevelData.Cells.Count, 5}  {verdict.Calm, 3}%   {verdict.Quick, 3}%"
            + $" {verdict.Stacks, 7:0} {verdict.FewestFree, 9:0.0}"
    );
    // Nobody is told that a level cannot be lost.
    failRates[level.Name] = Math.Max(100 - verdict.Calm, 5) / 100f;
    // Who plays a level again finds an easy one harder, and a hard one as it was; and it grows milder from try to try.
    int harder = Math.Clamp((verdict.Calm - 50) / 10 * 5, 0, 25);
    rows.Add($"{level.Name},{(level.IsRolodex ? "TRUE" : "FALSE")},TRUE,{-harder},100,50,0,-50,FALSE,-");
}
if (args.Contains("--save"))
{
    File.WriteAllLines(Path.Combine(path, "catalog.csv"), rows);
    File.WriteAllLines(failRatesFile, ["Level,FailRate", .. failRates.Select(rate => $"{rate.Key},{MathF.Round(100 * rate.Value)}%")]);
}
return 0;

static bool IsValid(LevelConfig level)
{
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
            new ProcessStartInfo(Environment.ProcessPath!, [path, One, $"{number}", "--games", games]) { RedirectStandardOutput = true }
        )!;
        return Json.Read<Verdict>(await process.StandardOutput.ReadToEndAsync());
    }
    finally
    {
        cores.Release();
    }
}
