/*
 * Registers pages for messages and questions, most of them opened through Over, which hands its
 * callback the level content. The empty callbacks stand where a view wants something to do, so
 * pressing such a button leads nowhere. The update notice is the exception: it shows itself on a
 * root that has been given only a ground.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Screens;

namespace TessaSort.Shots;

/// <summary>What the game has to say or to ask, wherever the player is.</summary>
static class PromptPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["language"] = device => Over(device, level => new LanguageSelectionView(level.App));
        pages["update"] = device =>
        {
            device.World.Root.Add(new Ground());
            UpdateAppView.Show(device.World.Root, () => { });
        };
        pages["no-internet"] = device => Over(device, _ => new NoInternetView());
        pages["not-saved"] = device => Over(device, _ => new NotSavedView());
        pages["not-saved-leaving"] = device => Over(device, _ => new NotSavedView(() => { }));
        pages["coming-soon"] = device => Over(device, _ => new ComingSoonView(LocalizationKeywords.SettingsSupportText));
        pages["notifications"] = device => Over(device, _ => new NotificationsViewFTUE(Permission, canGiveReward: true));
        pages["notifications-off"] = device => Over(device, _ => new NotificationsView(() => { }));
        pages["restored"] = device =>
        {
            // The board is drawn first, and the view is then added to the root beside it.
            Draw(device, "- 11 -", "- 0 -", "- 222 -");
            device.World.Root.Add(new OutOfSyncView(new(device, new(device, new(device)))));
        };
    }
}
