using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>This version of the game is too old to go on. Only a newer one gets past it, unless there is a cross.</summary>
public sealed class UpdateAppView : UIView
{
    UpdateAppView(Action update, bool hasCross)
    {
        HasClose = hasCross;
        this.KeyWord = UpdateAppTitle;
        TitleTone = Palette.Current.Blue;
        Order = 500;
        Content =
        [
            new Showcase(Niche.Morning(480), 340)
            {
                Children =
                [
                    new Widget
                    {
                        Size = new(440),
                        Offset = new(0, -22),
                        Picture = Gift.Icon,
                    },
                ],
            },
            new Label
            {
                KeyWord = UpdateAppViewDescText,
                Style = Palette.Current.Card.Text(50),
                MostWidth = 846,
            },
            new Button { KeyWord = UpdateAppBtnText, Clicked = update },
        ];
    }

    /// <summary>It is asked for again and again, and stands there once.</summary>
    public static void Show(Node root, Action update, bool hasCross = false)
    {
        if (root.Find<UpdateAppView>() is null)
            root.Add(new UpdateAppView(update, hasCross));
    }
}
