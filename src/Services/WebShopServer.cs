using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// The server of the web shop as it ships. It has no page to buy on: its orders lie in <c>weborders.json</c> in the player's data folder,
/// until the game says that he has got them.
/// </summary>
public sealed class WebShopServer
{
    readonly string _path;

    public WebShopServer(GameServer server, string dataFolder)
    {
        _path = Path.Combine(dataFolder, "weborders.json");
        server.Answer("/api/*/purchases/unclaimed", _ => new { status = "success", data = Read() });
        server.Answer("/api/*/purchases/status", Claim);
    }

    /// <summary>Somebody has bought something.</summary>
    public void Add(object order) => Write([.. Read(), order]);

    object Claim(string text)
    {
        var claimed = Json.Read<Request>(text).orderIds;
        Write(Read().FindAll(order => !claimed.Contains($"{(order as Dictionary<string, object?>)?.GetValueOrDefault("orderId")}")));
        return new { status = "success" };
    }

    List<object> Read() => File.Exists(_path) ? Json.Read<List<object>>(File.ReadAllText(_path)) : [];

    void Write(List<object> orders)
    {
        File.WriteAllText($"{_path}~", Json.Write(orders, indented: true));
        File.Move($"{_path}~", _path, overwrite: true);
    }

    sealed class Request
    {
        public List<string> orderIds = [];
    }
}
