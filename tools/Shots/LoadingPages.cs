/*
 * Shows the loading screen at a chosen progress, with a chosen theme, as a first or a later start.
 * Show opens the store, fills the season config by hand, builds the view from it and only then
 * adds the Loading node; the tips have a page of their own.
 */
using TessaSort.App;
using TessaSort.Screens;

namespace TessaSort.Shots;

/// <summary>The loading screen, some way into a load that never ends.</summary>
static class LoadingPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["loading"] = device => Show(device, 0.07f);
        pages["loading-half"] = device => Show(device, 0.5f);
        pages["loading-later"] = device => Show(device, 0.8f, isFirst: false);
        pages["loading-christmas"] = device => Show(device, 0.65f, GameEventTheme.Christmas);
        pages["loading-tips"] = device => device.World.Root.Add(new TipsPage());
    }

    static void Show(Device device, float progress, GameEventTheme theme = GameEventTheme.Default, bool isFirst = true)
    {
        DBManager.Open(device.Preferences);
        var userId = new DBString("UserId", DBCollection.Local);
        userId.SetValue("3f9a61c08b7e4d52");
        var season = new GameThemeRemoteConfig(new("Season", DBCollection.Local));
        // All three are switched on for the default theme too, so within the season only
        // ActiveTheme differs between the pages.
        season.Data.IsEnabled = season.Data.IsFeatureEnabled = season.Data.CanUpdateLoadingScreen = true;
        season.Data.ActiveTheme = theme;
        var view = new LoadingView(new(season), new(), userId);
        if (!isFirst)
            view.HideLogos();
        (Loading.SceneProgress, Loading.SdkProgress) = (progress, progress);
        // Added after the two progress values, so that it starts with them. They are static and
        // outlive the page, so each Show has to set both.
        device.World.Root.Add(new Loading(view));
    }
}
