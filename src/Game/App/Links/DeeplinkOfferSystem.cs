using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.App;

/// <summary>
/// Opens the screen that a link names, as <c>tessasort://deeplinkoffer?offerenabled=true&amp;offertype=shop</c>, in the main menu: at once, or
/// when the player comes there. Of two links that wait the later one counts.
/// </summary>
public sealed class DeeplinkOfferSystem(Node root, AppContent app) : DeeplinkListener
{
    const string Tag = "Deeplink";
    const string OFFER_CODE_KEY = "offerenabled";
    const string OFFER_TYPE_KEY = "offertype";
    const string OFFER_TYPE_INGAME = "offeringame";

    readonly Dictionary<string, Func<UIView?>> _offerHandlers = [];
    string _offerType = "";

    /// <summary>The last link sends the player straight into his level, when the game starts with it.</summary>
    public bool IsInGameEnable { get; private set; }

    /// <summary>A link waits for the main menu.</summary>
    public bool CanShowOffer { get; private set; }

    public override string GetHost() => "deeplinkoffer";

    /// <summary>A feature's screen, by the name that links have for it. It opens nothing while there is nothing to be seen.</summary>
    public void Add(string offerType, Func<UIView?> open) => _offerHandlers.Add(offerType, open);

    public override void DeeplinkOpened(Uri uri)
    {
        var query = QueryOf(uri);
        CanShowOffer = IsTrue(OFFER_CODE_KEY);
        _offerType = query.GetValueOrDefault(OFFER_TYPE_KEY, "");
        IsInGameEnable = IsTrue(OFFER_TYPE_INGAME);
        Log.Info(Tag, $"Offer Type: {Quoted(_offerType)}, Offer Enabled: {CanShowOffer}");
        // The menu has already given everybody his turn.
        if (app.MainMenu.View is not null)
            root.Run(DeeplinkOffersSequence());

        bool IsTrue(string key) => query.GetValueOrDefault(key)?.ToLowerInvariant() == "true";
    }

    /// <summary>In the main menu; over when what the link has opened is closed.</summary>
    public IEnumerator<Wait> DeeplinkOffersSequence()
    {
        if (!CanShowOffer)
            yield break;
        yield return Wait.Until(() => app.MainMenu.IsFilled);
        yield return Wait.For(app.MainMenu.ShowFirst(Open));
    }

    UIView? Open()
    {
        if (!CanShowOffer)
            return null;
        CanShowOffer = false;
        if (_offerHandlers.TryGetValue(_offerType, out var open))
            return open();
        Log.Error(Tag, $"No handler found for offer type: {Quoted(_offerType)}");
        return null;
    }
}
