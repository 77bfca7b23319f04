using System.Diagnostics;
using System.Globalization;
using TessaSort.Month;

const string Who = "--who";

string? Option(string name) => Array.IndexOf(args, name) is >= 0 and var i && i + 1 < args.Length ? args[i + 1] : null;
int seed = int.Parse(Option("--seed") ?? "7");
int days = int.Parse(Option("--days") ?? "30");
var first = DateTime.Parse(Option("--from") ?? "2027-02-01", CultureInfo.InvariantCulture);
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

// A process plays one game at a time. Where there is no display for its pictures, a virtual one does.
if (Option(Who) is not { } name)
{
    const string virtualDisplay = "/usr/bin/xvfb-run";
    bool isBlind = args.Contains("--pictures") && Environment.GetEnvironmentVariable("DISPLAY") is null or "";
    string[] self = isBlind && File.Exists(virtualDisplay) ? [virtualDisplay, "-a", Environment.ProcessPath!] : [Environment.ProcessPath!];
    var lives = Array.ConvertAll(
        Person.All,
        person => Process.Start(new ProcessStartInfo(self[0], [.. self[1..], Who, person.Name, .. args]) { RedirectStandardOutput = true })!
    );
    foreach (var diaryOfOne in Array.ConvertAll(lives, static life => life.StandardOutput.ReadToEndAsync()))
        Console.WriteLine(await diaryOfOne);
    foreach (var life in lives)
        life.WaitForExit();
    return lives.Max(static life => life.ExitCode);
}

var person = Person.All.First(person => person.Name == name);
var (diary, ledger) = (new Diary(), new Ledger());
using var camera = Option("--pictures") is { } folder ? new Camera(folder, name) : null;
using (var life = new Life(person, seed, diary, ledger, camera))
{
    // No week is like the other, or the same event would always meet him on his short day.
    var (chance, week) = (new Random(seed), person.Wins.ToArray());
    for (int day = 0; day < days; day++)
    {
        if (day > 0 && day % week.Length == 0)
            chance.Shuffle(week);
        life.Live(first.AddDays(day).AddHours(19), week[day % week.Length]);
    }
    Console.WriteLine($"==== {name}: {life.Wins} levels in {days} days");
    diary.Print();
    ledger.Print(days, life.Wins, life.Game.Economy.Coin.Balance);
    foreach (var error in life.Player.Errors.DistinctBy(static error => $"{error}").Take(20))
        Console.WriteLine(error);
}
return 0;
