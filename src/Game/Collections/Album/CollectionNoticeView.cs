/*
 * Tells the player in one popup why he cannot fill an album now. The constructor is private, so a
 * notice is made through End, ComingSoon or UpdateApp, which choose its name, words and button.
 * Only UpdateApp hands over something to do when the button is pressed.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>Why there is no album to be seen today.</summary>
sealed class CollectionNoticeView : UIView
{
    CollectionNoticeView(string name, LocalizedText text, LocalizedText button, Action? pressed = null)
    {
        // Comes from the factory, because the three notices share this one class.
        UIName = name;
        ShowActionType = GlobalViewActionType.None;
        this.KeyWord = MainMenuTabCollections;
        TitleTone = Palette.Current.Violet;
        HasClose = ClosesOutside = true;
        Spacing = 44;
        Content =
        [
            new Showcase(Niche.Evening(600), 400)
            {
                Children =
                [
                    new Widget
                    {
                        Size = new(470),
                        Offset = new(0, -20),
                        Picture = AlbumToys.Album,
                    },
                ],
            },
            new PopupWords { KeyWord = text },
            new Button
            {
                KeyWord = button,
                Clicked = () =>
                {
                    // The press is logged before the action runs. For End and ComingSoon there is
                    // no action, so their button logs nothing here and only closes.
                    if (pressed is not null)
                    {
                        LogPress("main_menu");
                        pressed();
                    }
                    Close();
                },
            },
        ];
    }

    /// <summary>
    /// The album's name is put into the text when the notice is made.
    /// </summary>
    public static CollectionNoticeView End(CollectionsSystem system) =>
        new("CollectionEndView", CollectionEndView.With(system.GetCurrentCollectionName()), GenericContinue);

    public static CollectionNoticeView ComingSoon(LocalizedText text) => new("CollectionComingSoonView", text, GenericOkay);

    public static CollectionNoticeView UpdateApp(Action update) =>
        new("CollectionUpdateAppView", CollectionUpdateAppViewTxt, UpdateAppBtnText, update);
}
