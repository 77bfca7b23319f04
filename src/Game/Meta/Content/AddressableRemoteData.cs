using TessaSort.App;

namespace TessaSort.Meta;

public sealed class AddressableRemoteData : FirebaseJsonData
{
    /// <summary>Another place on the server of the content.</summary>
    public string BaseURL = "";

    /// <summary>Every player may see which worlds are on his device.</summary>
    public bool IsWorldsSyncViewEnable;

    /// <summary>He may delete them there.</summary>
    public bool IsDeletingCacheAllowed;
}
