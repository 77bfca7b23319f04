using System.Diagnostics;
using System.Globalization;
using TessaSort.Month;

const string Who = "--who";

string? Option(string name) => Array.IndexOf(args, name) is >= 0 and var i && i + 1 < args.Length ? args[i + 1] : null;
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
using var camera = Option("--pictures") is { } folder ? new Camera(Path.Combine(folder, name)) : null;
using (var life = new Life(person, diary, ledger, camera))
{
    for (int day = 0; day < days; day++)
        life.Live(first.AddDays(day).AddHours(19), person.Wins[day % person.Wins.Length]);
    Console.WriteLine($"==== {name}: {life.Wins} levels in {days} days");
    diary.Print();
    ledger.Print(days, life.Wins);
    foreach (var error in life.Player.Errors.DistinctBy(static error => $"{error}").Take(20))
        Console.WriteLine(error);
}
return 0;
