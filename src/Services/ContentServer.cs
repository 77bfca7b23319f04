namespace TessaSort.Services;

/// <summary>The server of content as it ships: it hands out the files of some folders, of which the first one that has a file counts.</summary>
public sealed class ContentServer(params string[] folders)
{
    public const string Address = GameServer.Address + Place;

    /// <summary>Where its files lie, on any server.</summary>
    public const string Place = "/api/addressables";

    public void AnswerAt(GameServer server) => server.Answer($"{Place}/*", path => Find(Path.GetFileName(path)));

    object Find(string file)
    {
        if (file == ContentCatalog.List)
            return Files.ToDictionary(entry => entry.Key, entry => ContentCatalog.Print(File.ReadAllText(entry.Value)));
        return Files.GetValueOrDefault(file) is { } path
            ? new ServerReply(200, File.ReadAllBytes(path))
            : new ServerReply(404, $"There is no {file}.");
    }

    Dictionary<string, string> Files =>
        folders
            .Where(Directory.Exists)
            .SelectMany(folder => Directory.GetFiles(folder, "*.json"))
            .DistinctBy(Path.GetFileName)
            .ToDictionary(path => Path.GetFileName(path));
}
