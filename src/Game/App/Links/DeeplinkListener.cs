using System.Net;

namespace TessaSort.App;

/// <summary>A feature that can be reached by links. It shows what they name, and does nothing that the player has not been asked for.</summary>
public abstract class DeeplinkListener
{
    /// <summary>Those that have this as their host, or in their path.</summary>
    public abstract string GetHost();

    public abstract void DeeplinkOpened(Uri uri);

    /// <summary>What a link says after its question mark. Of two values with one name the first counts.</summary>
    public static Dictionary<string, string> QueryOf(Uri uri)
    {
        Dictionary<string, string> query = [];
        foreach (string part in uri.Query.TrimStart('?').Split('&'))
            if (part.Split('=', 2) is [{ Length: > 0 } name, var value])
                query.TryAdd(WebUtility.UrlDecode(name), WebUtility.UrlDecode(value));
        return query;
    }

    /// <summary>Names a value in the log. Whoever wrote the link cannot write lines of his own there.</summary>
    protected static string Quoted(string value) => Uri.EscapeDataString(value);
}
