using TessaSort;
using TessaSort.Desktop;
using TessaSort.Engine;

string dataFolder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "TessaSort");
using var device = new Device(dataFolder);
using var window = new GameWindow(device);
using var speaker = new Speaker(device.Mixer);
using var game = new Game(device);
window.Run();
