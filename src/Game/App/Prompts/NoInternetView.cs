using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.App;

/// <summary>What the player wants needs a connection, and there is none.</summary>
public sealed class NoInternetView()
    : NoticeView(NoInternetTitle, NoInternetDescription, new(Niche.Evening(560), 560), new Portrait(PromptToys.LostCloud, Color.White, 66))
{
    public static NoInternetView? Create(Action? closed = null) => Open(() => new NoInternetView { Closed = closed });
}
