using System.Diagnostics.CodeAnalysis;
using TessaSort.App;
using TessaSort.Services;

namespace TessaSort.Meta;

/// <summary>Where worlds come from, and what players may do about them.</summary>
public sealed class AddressableConfig(DBString remoteJsonVariable, ServiceSettings settings)
    : FirebaseJsonRemoteConfig<AddressableRemoteData>(remoteJsonVariable)
{
    /// <summary>A document may move them about on their server, but never to somebody else's.</summary>
    public string BaseURL => IsTheirs(Data.BaseURL) ? Data.BaseURL.TrimEnd('/') : Server.TrimEnd('/') + ContentServer.Place;

    public bool IsWorldsSyncViewEnable => Data is { IsEnabled: true, IsWorldsSyncViewEnable: true };

    public bool IsDeletingCacheAllowed => Data.IsDeletingCacheAllowed;

    // What comes from elsewhere comes safely, or not at all.
    string Server => IsSafe(settings.ContentServer, out _) ? settings.ContentServer : GameServer.Address;

    bool IsTheirs(string address) => IsSafe(address, out var moved) && IsSafe(Server, out var known) && moved.Authority == known.Authority;

    static bool IsSafe(string address, [NotNullWhen(true)] out Uri? uri) =>
        Uri.TryCreate(address, UriKind.Absolute, out uri) && uri.Scheme == Uri.UriSchemeHttps;
}
