using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>A world does not come, because the player is not connected, or because its server is not to be found.</summary>
public sealed class NoInternetConnectionAddressables : UIView
{
    public NoInternetConnectionAddressables(LastAddressanleMetaDownloadType errorType)
    {
        bool isBroken = errorType == LastAddressanleMetaDownloadType.BrokenLink;
        this.KeyWord = isBroken ? MetaDownloadHistoryViewDownloadStatusBrokenLinkText : NoInternetTitle;
        TitleTone = Palette.Current.Blue;
        HasClose = ClosesOutside = true;
        Spacing = 44;
        Content =
        [
            new Showcase(Niche.Evening(560), 560)
            {
                Children =
                [
                    new Widget
                    {
                        Size = new(560),
                        Offset = new(0, -28),
                        Picture = isBroken ? ContentToys.BrokenLink : new Portrait(PromptToys.LostCloud, Color.White, 66),
                    },
                ],
            },
            new Label
            {
                KeyWord = isBroken ? NoInternetConnectionBrokenLinkViewDescription : NoInternetConnectionViewDescription,
                Style = Palette.Current.Card.Text(50),
            },
            new Button { KeyWord = GenericOkay, Clicked = Close },
        ];
    }
}
