/*
 * Asks a geolocation service for the player's country and keeps the answer on the device. Init
 * restores the stored answer first, because a known country makes the fetch return without asking.
 * Accept alone writes the stored values and tells the listeners; a failed or unreadable answer is
 * only logged and leaves them as they were.
 */
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>Learns once where the player lives. Until somebody knows, it asks again at each start and in each main menu.</summary>
public sealed class IPAddressInfoSystem(ServerClient server, ServerEndpoints endpoints)
{
    const string Tag = "IPAddress";
    const string Unknown = "Unknown";

    bool _isFetching;
    bool _isAnswered;

    /// <summary>Two letters, as the service gave them.</summary>
    public DBString CountryCode { get; } = new("CountryCode", DBCollection.Device);

    public DBString UserRegionName { get; } = new("UserRegionName", DBCollection.Device);

    /// <summary>The last answer.</summary>
    public DBString UserIPAddressInfo { get; } = new("UserIPAddressInfo", DBCollection.Device);

    /// <summary>A new answer has come.</summary>
    public GameEventWithParam<string> CountryFound { get; } = new();

    public IPAddressDetails? UserIPInfo { get; private set; }

    public string CountryName => OrUnknown(UserIPInfo?.CountryCode);

    public string RegionName => OrUnknown(UserIPInfo?.RegionName);

    public void Init()
    {
        if (Json.TryRead<IPAddressDetails>(UserIPAddressInfo, out var known))
            UserIPInfo = known;
        FetchIPAddressInfo();
    }

    public void MainMenuOpened()
    {
        // An answer without a country also counts here, so the menu stops asking; the next start
        // asks again, since the stored answer has no code.
        if (!_isAnswered)
            FetchIPAddressInfo();
    }

    /// <summary>For developers who have moved.</summary>
    public void ReFetchIPAddressInfo()
    {
        // The known country would otherwise end the fetch at once.
        UserIPInfo = null;
        FetchIPAddressInfo();
    }

    async void FetchIPAddressInfo()
    {
        string address = endpoints.IPAddressInfoURL;
        if (UserIPInfo is { CountryCode.Length: > 0 } || _isFetching || address.Length == 0)
            return;
        _isFetching = true;
        var reply = await server.Get(address);
        // Cleared before the reply is judged, so that after a failure the next main menu can ask
        // again.
        _isFetching = false;
        if (!reply.IsSuccess)
            Log.Error(Tag, $"IP Address Error Msg {reply.Reason}");
        else if (!Json.TryRead<IPAddressDetails>(reply.Text, out var details) || details.Status != "success")
            Log.Error(Tag, "Invalid json From Server");
        else
            Accept(details);
    }

    void Accept(IPAddressDetails details)
    {
        _isAnswered = true;
        UserIPInfo = details;
        CountryCode.SetValue(details.CountryCode ?? "");
        UserRegionName.SetValue(details.RegionName ?? "");
        UserIPAddressInfo.SetValue(Json.Write(details));
        // Raised last, so that listeners who read the other values find the new ones.
        CountryFound.Raise(CountryCode);
    }

    static string OrUnknown(string? name) => string.IsNullOrWhiteSpace(name) ? Unknown : name;
}
