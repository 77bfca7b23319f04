using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.App;

/// <summary>What the player wants needs a connection, and there is none.</summary>
public sealed class NoInternetView : UIView
{
    public NoInternetView()
    {
        this.KeyWord = NoInternetTitle;
        TitleTone = Palette.Current.Blue;
        HasClose = true;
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
                        Picture = new Portrait(PromptToys.LostCloud, Color.White, 66),
                    },
                ],
            },
            new Label { KeyWord = NoInternetDescription, Style = Palette.Current.Card.Text(50) },
            new Button { KeyWord = GenericOkay, Clicked = Close },
        ];
    }

    public static NoInternetView? Create(Action? closed = null) => Open(() => new NoInternetView { Closed = closed });
}
