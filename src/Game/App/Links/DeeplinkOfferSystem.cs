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
    readonly Dictionary<string, Action> _errands = [];
    string _offerType = "";

    /// <summary>The last link sends the player straight into his level, when the game starts with it.</summary>
    public bool IsInGameEnable { get; private set; }

    /// <summary>A link waits for the main menu.</summary>
    public bool CanShowOffer { get; private set; }

    public override string GetHost() => "deeplinkoffer";

    /// <summary>A feature's screen, by the name that links have for it. It opens nothing while there is nothing to be seen.</summary>
    public void Add(string offerType, Func<UIView?> open) => _offerHandlers.Add(offerType, open);

    /// <summary>What is done at once wherever the player is, and needs no screen.</summary>
    public void AddErrand(string offerType, Action run) => _errands.Add(offerType, run);

    public override void DeeplinkOpened(Uri uri)
    {
        var query = QueryOf(uri);
        IsInGameEnable = IsTrue(OFFER_TYPE_INGAME);
        Open(query.GetValueOrDefault(OFFER_TYPE_KEY, ""), IsTrue(OFFER_CODE_KEY));

        bool IsTrue(string key) => query.GetValueOrDefault(key)?.ToLowerInvariant() == "true";
    }

    /// <summary>Opens a screen by its name, as a link does.</summary>
    public void Open(string offerType, bool isEnabled = true)
    {
        (_offerType, CanShowOffer) = (offerType, isEnabled);
        Log.Info(Tag, $"Offer Type: {Quoted(_offerType)}, Offer Enabled: {CanShowOffer}");
        if (_errands.TryGetValue(_offerType, out var errand))
        {
            CanShowOffer = false;
            errand();
        }
        // The menu has already given everybody his turn.
        else if (app.MainMenu.View is not null)
            root.Run(DeeplinkOffersSequence());
    }

    /// <summary>In the main menu; over when what the link has opened is closed.</summary>
    public IEnumerator<Wait> DeeplinkOffersSequence()
    {
        yield return Wait.Until(() => !CanShowOffer || app.MainMenu.IsFilled);
        if (!CanShowOffer)
            yield break;
        if (!_offerHandlers.TryGetValue(_offerType, out var open))
        {
            CanShowOffer = false;
            Log.Error(Tag, $"No handler found for offer type: {Quoted(_offerType)}");
            yield break;
        }
        var view = app.MainMenu.Queue.OpenNow(() =>
        {
            CanShowOffer = false;
            return open();
        });
        yield return Wait.Until(() => !view.IsThere());
    }
}
