using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// Links on their way to the game, in the player's data folder. Whoever is started with one lays it down there, and the game that runs in the
/// folder picks it up, be it the same program or another one. So one that has ended without a word takes no link with it.
/// </summary>
public sealed class LinkBox(string folder)
{
    const string Scheme = "tessasort";
    const string Ending = ".link";
    const int MostLetters = 2000;

    /// <summary>It is meant as a link to this game, even if nobody can follow it.</summary>
    public static bool IsLink(string text) => text.StartsWith($"{Scheme}:", StringComparison.OrdinalIgnoreCase);

    /// <summary>Null for everything that is no link to this game.</summary>
    public static Uri? Read(string text) =>
        text.Length <= MostLetters && Uri.TryCreate(text, UriKind.Absolute, out var link) && link.Scheme == Scheme ? link : null;

    /// <returns>Where it lies until it is picked up; null when nothing can be written there.</returns>
    public string? Put(Uri link)
    {
        // The names have the order in which they came.
        string path = Path.Combine(folder, $"{DateTime.UtcNow.Ticks:D19}-{Guid.NewGuid():N}{Ending}");
        string draft = $"{path}~";
        try
        {
            FileUse.MakePrivateFolder(folder);
            // Nobody finds one that is half written.
            File.WriteAllText(draft, link.AbsoluteUri);
            File.Move(draft, path);
            return path;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("Links", $"A link cannot be handed over: {exception.Message}");
            Try(() => File.Delete(draft));
            return null;
        }
    }

    /// <summary>Picks up what has come, each link once and the oldest first.</summary>
    public IReadOnlyList<Uri> Take()
    {
        List<Uri> links = [];
        Try(() =>
        {
            foreach (string path in Directory.GetFiles(folder, $"*{Ending}").Order(StringComparer.Ordinal))
                Try(() => Take(path, links));
        });
        return links;
    }

    static void Take(string path, List<Uri> links)
    {
        string text = new FileInfo(path).Length <= MostLetters ? File.ReadAllText(path) : "";
        // One that cannot be deleted would come again and again.
        File.Delete(path);
        if (Read(text) is { } link)
            links.Add(link);
    }

    // Somebody may look at a file just now, which keeps none of the others back.
    static void Try(Action use)
    {
        try
        {
            use();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { }
    }
}
