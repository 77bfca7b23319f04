namespace TessaSort.Offers;

/// <summary>Offers of one kind: which of them runs, and when the next one may begin.</summary>
public interface IOfferKind
{
    /// <summary>Who is no longer meant by an entry loses its offer, too; of other kinds the player keeps what has begun.</summary>
    bool IsOnlyForWhoIsMeant => false;

    /// <summary>It sells nothing, and leaves the places in the main menu to those that do.</summary>
    bool TakesNoPlace => false;

    /// <summary>What runs now for an entry. Asking changes nothing.</summary>
    IAPOffer? GetCurrentOffer(GameOfferData gOffer);

    /// <summary>The player is meant by an entry: lets its offer begin, or go on to its next step, if it is time.</summary>
    void Start(GameOfferData gOffer);

    /// <summary>Keeps what time has made of its offers: what is over stays over.</summary>
    void Update() { }

    /// <summary>Those of its document.</summary>
    IEnumerable<string> Ids => [];

    /// <summary>For developers: as if the player had never had any.</summary>
    void Forget() { }
}
