using TessaSort.Engine;

namespace TessaSort.App;

/// <summary>
/// Brings every link to the features it is for, whether the game was started with it, is already running, or got it in a message. Anybody
/// can write one, so that it never does more than name what the player wants to see.
/// </summary>
public sealed class DeepLinkSystem
{
    // Campaigns hide the link for the game in one of their own.
    const string Nested = "deep_link";

    /// <summary>In the order in which they hear of a link.</summary>
    public List<DeeplinkListener> DeepLinkListeners { get; } = [];

    public void Initialize(Device device) => device.LinkFollowed += Open;

    public void Open(string link)
    {
        // Some systems take any text that begins with a slash for a file.
        if (Uri.TryCreate(link, UriKind.Absolute, out var uri) && !uri.IsFile)
            Open(uri);
    }

    void Open(Uri uri)
    {
        if (DeeplinkListener.QueryOf(uri).GetValueOrDefault(Nested) is { Length: > 0 } nested)
        {
            if (!Uri.TryCreate(nested, UriKind.Absolute, out var inner) || inner.IsFile)
                return;
            uri = inner;
        }
        foreach (var listener in DeepLinkListeners.ToArray())
            if ($"{uri.Host}{uri.AbsolutePath}".Contains(listener.GetHost(), StringComparison.OrdinalIgnoreCase))
            {
                Action<Uri> opened = listener.DeeplinkOpened;
                opened.Tell(uri);
            }
    }
}
