using System.IO.Compression;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>The server of level catalogs as it ships: each is a folder on the player's disk, which it packs for who asks by its name.</summary>
public sealed class CatalogServer(string folder)
{
    public const string Address = GameServer.Address + Place;

    const string Place = "/catalogs";

    public void AnswerAt(GameServer server) => server.Answer(Place, text => Pack(Json.Read<Request>(text).catalogName));

    object Pack(string name)
    {
        if (
            !Directory.Exists(folder)
            || Directory.GetDirectories(folder).FirstOrDefault(path => Path.GetFileName(path) == name) is not { } found
        )
            return new ServerReply(404, $"There is no catalog {name}.");
        using var archive = new MemoryStream();
        ZipFile.CreateFromDirectory(found, archive);
        return new ServerReply(200, archive.ToArray());
    }

    sealed class Request
    {
        public string catalogName = "";
    }
}
