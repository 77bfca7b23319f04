namespace TessaSort.Desktop;

/// <summary>What the player's machine decides about the game before it starts.</summary>
static class Settings
{
    /// <summary>Where the player's progress lies: <c>--data FOLDER</c>, else TESSASORT_DATA, else the system's place for it.</summary>
    public static string DataFolder(string[] args)
    {
        int option = Array.IndexOf(args, "--data");
        if (option >= 0 && args.ElementAtOrDefault(option + 1) is { Length: > 0 } given)
            return Path.GetFullPath(given);
        if (Environment.GetEnvironmentVariable("TESSASORT_DATA") is { Length: > 0 } folder)
            return Path.GetFullPath(folder);
        var system = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(system, "TessaSort");
    }
}
