/*
 * Draws one page, or a board given as text, into a picture, with side commands that list names,
 * record sound, write an icon or read. Those commands return early; otherwise the options are
 * checked, the page is built in a player, time runs, a press may follow, and the studio takes the
 * picture. The exit code is 0 on success, 1 on an error and 2 on wrong usage.
 */
using System.Diagnostics;
using System.Globalization;
using TessaSort.Desktop;
using TessaSort.Engine.Play;
using TessaSort.Shots;

if (args is [] or ["list"])
{
    foreach (string name in Pages.All.Keys)
        Console.WriteLine(name);
    return 0;
}
if (args is ["sound", var sound, var target])
    return Recorder.Record(sound, target);
if (args is ["icon", var icon])
    return IconFile.Write(icon);

if (args is ["read", ..])
    return Reader.Read(args[1..]);

// An option counts only after the first argument and with something behind it; otherwise the
// default holds.
string Option(string name, string otherwise) => Array.IndexOf(args, name) is > 0 and var i && i + 1 < args.Length ? args[i + 1] : otherwise;
// A part that is no number becomes -1, so "1242x" gives 1242 and -1 and fails the checks below.
int[] Pair(string text) => [.. text.Split('x').Select(part => int.TryParse(part, out int number) ? number : -1)];
int[] size = Pair(Option("--size", "1242x2208"));
int[] press = Pair(Option("--press", "0x0"));
int[] drag = Pair(Option("--drag", "0x0"));
if (
    args.Length < 2
    || Pages.Find(args[0]) is not { } build
    || !float.TryParse(Option("--at", $"{Pages.SecondOf(args.FirstOrDefault(""))}"), CultureInfo.InvariantCulture, out float at)
    || !float.TryParse(Option("--after", "0.8"), CultureInfo.InvariantCulture, out float after)
    || size is not [> 0 and <= Studio.MostPixels, > 0 and <= Studio.MostPixels]
    || press is not [>= 0, >= 0]
    || drag is not [>= 0, >= 0]
)
{
    Console.Error.WriteLine(
        """
        Usage: list | NAME out.png | "22 Pearl/2 .|. Wood2 1|- . -" out.png [--at SECONDS] [--size 1242x2208] [--press 621x1104] [--after SECONDS] [--drag 621x1000] [--language de] [--rough]
               read LANGUAGE [PAGE …]
               sound NAME out.wav | sound all FOLDER
               icon out.ico
        """
    );
    return 2;
}

// Where there is no display, a virtual one does.
const string virtualDisplay = "/usr/bin/xvfb-run";
// The second process finds DISPLAY set by the virtual display, so it does not start a third.
if (Environment.GetEnvironmentVariable("DISPLAY") is null or "" && File.Exists(virtualDisplay))
{
    using var self = Process.Start(virtualDisplay, ["-a", Environment.ProcessPath!, .. args]);
    self.WaitForExit();
    return self.ExitCode;
}

using var player = new Player(device =>
{
    device.World.Screen.Resize(new(size[0], size[1]));
    device.Language = Option("--language", "en");
    build(device);
    return null;
});
player.Wait(at);
// 0x0 stands for no press. With the default of 0.8 seconds the waits are 0.2 and 0.6.
if (press is not [0, 0])
{
    player.Device.Pointer.Press(player.World.Screen.ToCanvas(new(press[0], press[1])));
    player.Wait(MathF.Min(0.2f, after));
    // On the way, for a board turns with the finger only once it moves.
    if (drag is not [0, 0])
        foreach (float share in new[] { 0.5f, 1 })
            player.Device.Pointer.Move(
                player.World.Screen.ToCanvas(new(float.Lerp(press[0], drag[0], share), float.Lerp(press[1], drag[1], share)))
            );
    player.Wait(after - 0.2f);
}
using var studio = new Studio();
try
{
    studio.Take(player.World, size[0], size[1], args[1], args.Contains("--rough"));
}
catch (IOException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
foreach (var error in player.Errors)
    Console.Error.WriteLine(error);
return player.Errors.Count == 0 ? 0 : 1;
