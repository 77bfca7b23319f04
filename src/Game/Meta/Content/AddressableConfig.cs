using TessaSort.App;
using TessaSort.Services;

namespace TessaSort.Meta;

/// <summary>Where worlds come from, and what players may do about them.</summary>
public sealed class AddressableConfig(DBString remoteJsonVariable, ServiceSettings settings)
    : FirebaseJsonRemoteConfig<AddressableRemoteData>(remoteJsonVariable)
{
    /// <summary>A document may move them about on their server, but never to somebody else's.</summary>
    public string BaseURL
    {
        get
        {
            string own = settings.ContentServer is { Length: > 0 } server ? server.TrimEnd('/') : ContentServer.Address;
            return
                Uri.TryCreate(Data.BaseURL, UriKind.Absolute, out var moved)
                && moved.Scheme == Uri.UriSchemeHttps
                && Uri.TryCreate(own, UriKind.Absolute, out var known)
                && moved.Host == known.Host
                ? Data.BaseURL.TrimEnd('/')
                : own;
        }
    }

    public bool IsWorldsSyncViewEnable => Data is { IsEnabled: true, IsWorldsSyncViewEnable: true };

    public bool IsDeletingCacheAllowed => Data.IsDeletingCacheAllowed;
}
