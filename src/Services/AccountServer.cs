using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// The game's account server as it ships: which social accounts lead to which player, and which devices may play on his documents. It
/// believes nobody who is not one of them, and nobody's account without a token for it.
/// </summary>
public sealed class AccountServer
{
    const string Accounts = "Accounts";
    const string Players = "UserState";

    static readonly ServerReply Refused = new(403, "This device does not belong to the player.");

    readonly ICloudDocuments _cloud;
    readonly SignInTokens _tokens;

    public AccountServer(GameServer server, ICloudDocuments cloud, SignInTokens tokens)
    {
        (_cloud, _tokens) = (cloud, tokens);
        server.Answer("/account/connect", Connect);
        server.Answer("/account/logout", Logout);
        server.Answer("/account/delete", Delete);
    }

    async Task<object> Connect(string text)
    {
        var request = Json.Read<Request>(text);
        if (!_tokens.Prove(request.AccountToken, request.Account) || !await Belongs(request.OriginalDeviceId, request.UserId))
            return Refused;
        var account = await _cloud.Get(Accounts, request.Account);
        if (account.Fields.GetValueOrDefault("UserId") is not string owner)
        {
            await Write(Accounts, request.Account, new() { ["UserId"] = request.UserId });
            owner = request.UserId;
        }
        var devices = await DevicesOf(owner);
        if (owner != request.OriginalDeviceId && !devices.Exists(device => IsNamed(device, request.OriginalDeviceId)))
        {
            devices.Add(new() { ["UserId"] = request.OriginalDeviceId, ["Platform"] = request.Platform });
            await WriteDevices(owner, devices);
        }
        return new
        {
            UserId = owner,
            FetchRequired = owner != request.UserId,
            IsPrimaryDeviceUpdated = false,
        };
    }

    async Task<object> Logout(string text)
    {
        var request = Json.Read<Request>(text);
        if (!await Belongs(request.OriginalDeviceId, request.CurrentUserId))
            return Refused;
        var devices = await DevicesOf(request.CurrentUserId);
        if (devices.RemoveAll(device => IsNamed(device, request.OriginalDeviceId)) > 0)
            await WriteDevices(request.CurrentUserId, devices);
        return new { };
    }

    async Task<object> Delete(string text)
    {
        var request = Json.Read<Request>(text);
        // Who asks again, because he did not hear the answer, belongs to nobody any more.
        if ((await _cloud.Get(Players, request.CurrentUserId)).Exists && !await Belongs(request.OriginalDeviceId, request.CurrentUserId))
            return Refused;
        var accounts = await _cloud.Find(Accounts, "UserId", [request.CurrentUserId]);
        // The device's own documents would bring back what it had before it played on others.
        await _cloud.Delete([.. accounts.Select(account => account.Id), request.CurrentUserId, request.OriginalDeviceId]);
        return new { Status = true, Message = "" };
    }

    async Task<bool> Belongs(string deviceId, string userId) =>
        deviceId.Length > 0 && (deviceId == userId || (await DevicesOf(userId)).Exists(device => IsNamed(device, deviceId)));

    static bool IsNamed(Dictionary<string, object?> device, string deviceId) => $"{device.GetValueOrDefault("UserId")}" == deviceId;

    async Task<List<Dictionary<string, object?>>> DevicesOf(string userId)
    {
        var player = await _cloud.Get(Players, userId);
        return player.Fields.GetValueOrDefault("AllowedDeviceIds") is List<object?> devices
            ? [.. devices.OfType<Dictionary<string, object?>>()]
            : [];
    }

    Task WriteDevices(string userId, List<Dictionary<string, object?>> devices) =>
        Write(Players, userId, new() { ["AllowedDeviceIds"] = devices });

    Task Write(string collection, string id, Dictionary<string, object?> fields) => _cloud.Commit([new(collection, id, fields)]);

    // What the three requests have together.
    sealed class Request
    {
        public string AccountPlatform = "";
        public string AccountId = "";
        public string UserId = "";
        public string CurrentUserId = "";
        public string OriginalDeviceId = "";
        public string Platform = "";
        public string AccountToken = "";

        public string Account => $"{AccountPlatform}:{AccountId}";
    }
}
