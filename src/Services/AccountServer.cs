using System.Security.Cryptography;
using System.Text;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// The game's account server as it ships: which social accounts lead to which player, and which devices may play on his documents. It
/// believes nobody who is not one of them, and nobody's account without a token for it.
/// </summary>
public sealed class AccountServer
{
    /// <summary>Who was deleted, by the <see cref="TraceOf"/> him.</summary>
    public const string Deletions = "Deletions";

    /// <summary>For each device that played on another one's documents: where they are since that one has signed out.</summary>
    public const string MovedTo = "MovedTo";

    // What a player has in the cloud.
    static readonly string[] Documents = [Players, "RemoteConfig", "Analytics", "IAPRecords", "Others", "Gifts"];

    const string Accounts = "Accounts";
    const string MainDevice = "DeviceId";
    const string Provider = "Platform";
    const string Players = "UserState";

    // By this field the player's devices know whether another one has saved.
    const string Saves = "Saves";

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

    /// <summary>Hears of names under which nobody plays any more, and by which name the player goes on, if not by one that he had already.</summary>
    public Func<string, string?, Task>? Left { get; init; }

    /// <summary>By this a device that still has a deleted player's progress learns of it. It says nothing of him.</summary>
    public static string TraceOf(string userId) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(userId)));

    /// <summary>The account with a provider by which somebody has signed in already.</summary>
    public async Task<string?> FindAccount(string platform) =>
        await _cloud.Find(Accounts, Provider, [platform]) is [var account, ..] ? account.Id[(platform.Length + 1)..] : null;

    async Task<object> Connect(string text)
    {
        var request = Json.Read<Request>(text);
        if (!_tokens.Prove(request.AccountToken, request.Account) || !await Belongs(request.OriginalDeviceId, request.UserId))
            return Refused;
        var account = await _cloud.Get(Accounts, request.Account);
        var known = account.Fields.GetValueOrDefault("UserId") as string;
        string owner = known ?? request.UserId;
        bool isFetchRequired = owner != request.UserId;
        // Whoever comes back to his own progress takes it over from the device that had it meanwhile.
        string mainDevice = account.Fields.GetValueOrDefault(MainDevice) as string ?? request.OriginalDeviceId;
        bool isMainDeviceNew = !isFetchRequired && mainDevice != request.OriginalDeviceId;
        if (known is null || isMainDeviceNew)
            await Write(
                Accounts,
                request.Account,
                new()
                {
                    ["UserId"] = owner,
                    [MainDevice] = request.OriginalDeviceId,
                    [Provider] = request.AccountPlatform,
                }
            );
        var devices = await DevicesOf(owner);
        if (owner != request.OriginalDeviceId && !devices.Exists(device => IsNamed(device, request.OriginalDeviceId)))
        {
            devices.Add(new() { ["UserId"] = request.OriginalDeviceId, ["Platform"] = request.Platform });
            await WriteDevices(owner, devices);
        }
        if (isFetchRequired && request.UserId == request.OriginalDeviceId && (await DevicesOf(request.UserId)).Count == 0)
            await (Left?.Invoke(request.UserId, null) ?? Task.CompletedTask);
        return new
        {
            UserId = owner,
            FetchRequired = isFetchRequired,
            IsPrimaryDeviceUpdated = isMainDeviceNew,
        };
    }

    async Task<object> Logout(string text)
    {
        var request = Json.Read<Request>(text);
        // Who asks again, because he did not hear the answer, has left already.
        if (!await Belongs(request.OriginalDeviceId, request.CurrentUserId))
            return new { };
        var devices = await DevicesOf(request.CurrentUserId);
        if (devices.RemoveAll(device => IsNamed(device, request.OriginalDeviceId)) > 0)
            await WriteDevices(request.CurrentUserId, devices);
        var account = await _cloud.Get(Accounts, request.Account);
        if (
            request.CurrentUserId == request.OriginalDeviceId
            && account.Fields.GetValueOrDefault("UserId") as string == request.CurrentUserId
        )
            await Part(request.CurrentUserId, devices);
        return new { };
    }

    // Who signs out where his account began takes it with him: it goes on with documents of its own. The device keeps what it has, under
    // its own name, for whoever plays there next.
    async Task Part(string device, List<Dictionary<string, object?>> others)
    {
        string userId = $"{Guid.NewGuid():N}";
        // Again, if another device has saved meanwhile.
        while (!await _cloud.Commit(await WritesOfParting(device, userId, others))) { }
        await (Left?.Invoke(device, userId) ?? Task.CompletedTask);
    }

    async Task<List<CloudWrite>> WritesOfParting(string device, string userId, List<Dictionary<string, object?>> others)
    {
        var player = await _cloud.Get(Players, device);
        var left = new Dictionary<string, object?>
        {
            [MovedTo] = others.ToDictionary(static other => $"{other["UserId"]}", _ => (object?)userId),
            ["AllowedDeviceIds"] = new List<object?>(),
            // What another device is just sending belongs to the account, and must not arrive here.
            [Saves] = new Dictionary<string, object?> { [userId] = 1 },
        };
        var writes = new List<CloudWrite>
        {
            new(Players, device, left) { OnlyIf = KeyValuePair.Create(Saves, player.Fields.GetValueOrDefault(Saves)) },
        };
        foreach (string collection in Documents)
            if (await _cloud.Get(collection, device) is { Exists: true } document)
                writes.Add(new(collection, userId, document.Fields.Where(static field => field.Key != MovedTo).ToDictionary()));
        foreach (var account in await _cloud.Find(Accounts, "UserId", [device]))
            writes.Add(new(Accounts, account.Id, new Dictionary<string, object?> { ["UserId"] = userId }));
        return writes;
    }

    async Task<object> Delete(string text)
    {
        var request = Json.Read<Request>(text);
        // Who asks again, because he did not hear the answer, belongs to nobody any more.
        if ((await _cloud.Get(Players, request.CurrentUserId)).Exists && !await Belongs(request.OriginalDeviceId, request.CurrentUserId))
            return Refused;
        var accounts = await _cloud.Find(Accounts, "UserId", [request.CurrentUserId]);
        // The device's own documents would bring back what it had before it played on others.
        string[] players = [request.CurrentUserId, request.OriginalDeviceId];
        await _cloud.Commit([
            .. players
                .Distinct()
                .Select(id => new CloudWrite(Deletions, TraceOf(id), new Dictionary<string, object?> { ["IsDeleted"] = true })),
        ]);
        await _cloud.Delete([.. accounts.Select(account => account.Id), .. players]);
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
