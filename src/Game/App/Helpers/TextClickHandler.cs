using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>Opens the links in a text: <c>label.LinkTapped += TextClickHandler.Open</c>.</summary>
public static class TextClickHandler
{
    public static void Open(string link)
    {
        if (!Uri.TryCreate(link, UriKind.Absolute, out var page))
            return;
        // What follows may say who the player is.
        Log.Info("Links", $"Open link {page.GetLeftPart(UriPartial.Path)}");
        Statics.Device.Open(page);
    }
}
