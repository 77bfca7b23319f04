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
if (args.Length < 2 || !Pages.All.TryGetValue(args[0], out var build))
{
    Console.Error.WriteLine("Usage: list | NAME out.png [--at SECONDS] [--size 1242x2208] [--press 621x1104]");
    return 2;
}

string Option(string name, string otherwise) => Array.IndexOf(args, name) is > 0 and var i && i + 1 < args.Length ? args[i + 1] : otherwise;
int[] Pair(string text) => [.. text.Split('x').Select(int.Parse)];
float at = float.Parse(Option("--at", "1"), CultureInfo.InvariantCulture);
int[] size = Pair(Option("--size", "1242x2208"));
int[] press = Pair(Option("--press", "0x0"));

using var player = new Player(device =>
{
    device.World.Screen.Resize(new(size[0], size[1]));
    build(device);
    return null;
});
player.Wait(at);
if (press is not [0, 0])
{
    player.Device.Pointer.Press(player.World.Screen.ToCanvas(new(press[0], press[1])));
    player.Wait(0.2f);
}
using var studio = new Studio();
studio.Take(player.World, size[0], size[1], args[1]);
foreach (var error in player.Errors)
    Console.Error.WriteLine(error);
return player.Errors.Count == 0 ? 0 : 1;
