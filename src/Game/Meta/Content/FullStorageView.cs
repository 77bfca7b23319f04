using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>There is no room on the device for another world.</summary>
public sealed class FullStorageView : UIView
{
    public FullStorageView()
    {
        this.KeyWord = MetaDownloadHistoryViewDownloadStatusFullStorageText;
        TitleTone = Palette.Current.Blue;
        HasClose = ClosesOutside = true;
        Spacing = 44;
        Content =
        [
            new Showcase(Niche.Day(560), 600)
            {
                Children =
                [
                    new Widget
                    {
                        Size = new(560),
                        Offset = new(0, -28),
                        Picture = ContentToys.FullCase,
                    },
                ],
            },
            new Label { KeyWord = FullStorageViewDescription, Style = Palette.Current.Card.Text(50) },
            new Button { KeyWord = GenericOkay, Clicked = Close },
        ];
    }
}
