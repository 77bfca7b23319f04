/*
 * Turns a link into a GameLoginView by means of one flag. DeeplinkOpened sets it and opens the
 * view at once if it can; HandleConnectView tries again at the main menu, and MakeView clears it,
 * so that one link opens one view.
 */
using TessaSort.App;
using TessaSort.Engine.Routines;

namespace TessaSort.Screens;

/// <summary>
/// Leads to the player's accounts by <c>tessasort://connections?offerenabled=true</c>: at once, or when he comes to the main menu.
/// </summary>
public sealed class AccountConnectDeeplink(GameLogin login, RemoteContent remote) : DeeplinkListener
{
    const string TRUE_STRING = "true";
    const string OFFER_CODE_KEY = "offerenabled";

    bool _offerEnabled;

    bool CanShowView => _offerEnabled && remote.AccountConnectConfig.IsEnabled;

    MainMenuFeatures Menu => remote.App.MainMenu;

    public void Connect()
    {
        remote.DeepLinkSystem.DeepLinkListeners.Add(this);
        Menu.Add(MainMenuPlace.AccountConnect, _ => HandleConnectView());
    }

    public override string GetHost() => "connections";

    public override void DeeplinkOpened(Uri uri)
    {
        // A link without the key gives null and clears the flag; "TRUE" counts as true.
        _offerEnabled = QueryOf(uri).GetValueOrDefault(OFFER_CODE_KEY)?.ToLowerInvariant() == TRUE_STRING;
        if (CanShowView)
            Menu.Queue.OpenNow(MakeView);
    }

    IEnumerator<Wait> HandleConnectView()
    {
        if (CanShowView)
            yield return Wait.For(Menu.Show(MakeView));
    }

    GameLoginView? MakeView()
    {
        // Asked again, since the view may be made later than it was queued.
        if (!CanShowView)
            return null;
        _offerEnabled = false;
        return new(login, AccountConnectViewOpenSource.deeplink);
    }
}
