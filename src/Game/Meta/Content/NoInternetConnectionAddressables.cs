using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>A world does not come, because the player is not connected, or because its server is not to be found.</summary>
public sealed class NoInternetConnectionAddressables : NoticeView
{
    public NoInternetConnectionAddressables(LastAddressanleMetaDownloadType errorType)
        : this(errorType == LastAddressanleMetaDownloadType.BrokenLink) { }

    NoInternetConnectionAddressables(bool isBroken)
        : base(
            isBroken ? MetaDownloadHistoryViewDownloadStatusBrokenLinkText : NoInternetTitle,
            isBroken ? NoInternetConnectionBrokenLinkViewDescription : NoInternetConnectionViewDescription,
            new(Niche.Evening(560), 560),
            isBroken ? ContentToys.BrokenLink : new Portrait(PromptToys.LostCloud, Color.White, 66)
        ) => ClosesOutside = true;
}
