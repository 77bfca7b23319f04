using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Offers;

/// <summary>
/// Links that bring players back who have been away, as <c>tessasort://retarget?offerenabled=true&amp;offertype=pickany</c>: to an offer, to
/// a promo code, or to one after the other.
/// </summary>
public sealed class RetargetOfferSystem(Node root, AppContent app) : DeeplinkListener
{
    const string Tag = "Retarget";
    const string TRUE_STRING = "true";
    const string PROMO_CODE_KEY = "promocodeenabled";
    const string OFFER_CODE_KEY = "offerenabled";
    const string OFFER_TYPE_KEY = "offertype";
    const string OFFER_TYPE_PICKANY = "pickany";
    const float Pause = 0.1f;

    string? _promocode;
    string? _offerType;

    /// <summary>Opens the offer in which the player picks one of several things.</summary>
    public required Func<UIView?> PickAny { get; init; }

    /// <summary>Whoever knows promo codes asks the player about one, be it in the next main menu.</summary>
    public Action<string> ShowPromoCode { get; set; } = static _ => Unset.Call();

    public override string GetHost() => "retarget";

    public override void DeeplinkOpened(Uri uri)
    {
        var query = QueryOf(uri);
        Log.Info(Tag, string.Join(", ", query.Select(value => $"{Quoted(value.Key)}: {Quoted(value.Value)}")));
        _promocode = IsTrue(PROMO_CODE_KEY) ? query.GetValueOrDefault("promocode") : null;
        _offerType = IsTrue(OFFER_CODE_KEY) ? query.GetValueOrDefault(OFFER_TYPE_KEY) : null;
        if (_offerType is null)
            OpenPromoCode();
        else if (app.MainMenu.View is not null)
            root.Run(HandleOfferSequence());

        bool IsTrue(string key) => query.GetValueOrDefault(key)?.ToLowerInvariant() == TRUE_STRING;
    }

    /// <summary>In the main menu: first the offer, and then the code.</summary>
    public IEnumerator<Wait> HandleOfferSequence()
    {
        yield return Wait.Until(() => _offerType is null || app.MainMenu.IsFilled);
        if (_offerType is null)
            yield break;
        var view = app.MainMenu.Queue.OpenNow(CreateAndShowRetargetIAPOffer);
        yield return Wait.Until(() => !view.IsThere());
        yield return Wait.Seconds(Pause);
        // The player may have left for a level instead, and then both wait for him.
        if (_offerType is null)
            OpenPromoCode();
    }

    UIView? CreateAndShowRetargetIAPOffer()
    {
        string? type = _offerType;
        _offerType = null;
        return type == OFFER_TYPE_PICKANY ? PickAny() : null;
    }

    void OpenPromoCode()
    {
        if (_promocode is { } code)
            ShowPromoCode(code);
        _promocode = null;
    }
}
