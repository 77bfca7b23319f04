using TessaSort.Services;

namespace TessaSort.Desktop;

/// <summary>What the player's machine decides about the game before it starts.</summary>
static class Settings
{
    const string Data = "--data";

    /// <summary>
    /// Answers whoever asks about the program, and whoever asks for something that it does not know: he would come into another progress than he
    /// means.
    /// </summary>
    /// <returns>The code with which the program ends; null when the game can begin.</returns>
    public static int? Answer(string[] args)
    {
        for (int i = 0; i < args.Length; i++)
        {
            switch (args[i])
            {
                case "--help":
                    Terminal.Say(
                        """
                        TessaSort [--data FOLDER] [LINK]
                          --data FOLDER  plays with the progress in this folder
                          LINK           opens a screen, as in tessasort://deeplinkoffer?offerenabled=true&offertype=shop
                        """
                    );
                    return 0;
                case "--version":
                    Terminal.Say($"TessaSort {typeof(Settings).Assembly.GetName().Version?.ToString(3)}");
                    return 0;
                case Data when FolderAt(args, i + 1) is not null:
                    i++;
                    break;
                case Data:
                    return Refuse($"{Data} needs a folder.");
                case var other when !LinkBox.IsLink(other):
                    return Refuse($"TessaSort does not know \"{other}\"; --help says what it knows.");
            }
        }
        return null;
    }

    /// <summary>Where the player's progress lies: <c>--data FOLDER</c>, else TESSASORT_DATA, else the system's place for it.</summary>
    public static string DataFolder(string[] args)
    {
        int option = Array.IndexOf(args, Data);
        if (option >= 0 && FolderAt(args, option + 1) is { } given)
            return Path.GetFullPath(given);
        if (Environment.GetEnvironmentVariable("TESSASORT_DATA") is { Length: > 0 } folder)
            return Path.GetFullPath(folder);
        var system = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(system, "TessaSort");
    }

    // Another option is no folder.
    static string? FolderAt(string[] args, int index) =>
        args.ElementAtOrDefault(index) is { Length: > 0 } folder && !folder.StartsWith("--") && !LinkBox.IsLink(folder) ? folder : null;

    static int Refuse(string reason)
    {
        Terminal.Say(reason, isError: true);
        return 2;
    }
}
