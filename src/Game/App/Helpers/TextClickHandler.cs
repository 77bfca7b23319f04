using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>Opens the links in a text: <c>label.LinkTapped += TextClickHandler.Open</c>.</summary>
public static class TextClickHandler
{
    public static void Open(string link)
    {
        Log.Info("Links", $"Open link {link}");
        if (Uri.TryCreate(link, UriKind.Absolute, out var page))
            Statics.Device.Open(page);
    }
}
