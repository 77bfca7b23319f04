using TessaSort.App;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>There is no room on the device for another world.</summary>
public sealed class FullStorageView : NoticeView
{
    public FullStorageView()
        : base(
            MetaDownloadHistoryViewDownloadStatusFullStorageText,
            FullStorageViewDescription,
            new(Niche.Day(560), 600),
            ContentToys.FullCase
        ) => ClosesOutside = true;
}
