/*
 * Checks that settings which are locked, cut short or of the wrong type load as defaults and leave
 * exactly one error with the running player, instead of throwing.
 */
using TessaSort.Engine.Play;
using TessaSort.Services;

namespace TessaSort.Tests.App;

public sealed class ServiceSettingsTests
{
    [Theory]
    [InlineData("{\"IsPayer\": true}", FileShare.None)]
    [InlineData("{\"IsPayer\": true", FileShare.Read)]
    [InlineData("{\"IsPayer\": \"very\"}", FileShare.Read)]
    public void Settings_that_cannot_be_read_are_named_and_stop_nobody(string text, FileShare others)
    {
        string folder = Directory.CreateTempSubdirectory("tessasort-").FullName;
        string path = Path.Combine(folder, "settings.json");
        File.WriteAllText(path, text);
        using var player = new Player(_ => null);
        // FileShare.None makes the valid text of the first case unreadable while this handle is
        // open. FileShare.Read lets the others be read, so they fail at parsing.
        using (File.Open(path, FileMode.Open, FileAccess.Read, others))
            Assert.False(ServiceSettings.Load(folder).IsPayer);
        Assert.Contains("settings.json", $"{Assert.Single(player.Errors)}");
        Directory.Delete(folder, recursive: true);
    }
}
