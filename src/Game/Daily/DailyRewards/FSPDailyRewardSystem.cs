using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Offers;
using TessaSort.Store;

namespace TessaSort.Daily;

public delegate void FSPEventDelegate(string eventName, string offerName);

/// <summary>
/// When the player has taken his free gift and closes the popup, offers may open over the menu, one after the other. Those that he has not
/// seen since the game started come before he sees any again.
/// </summary>
public sealed class FSPDailyRewardSystem(Node host, EconomyContent economy)
{
    const string Intent = "fsp_daily_rewards";

    readonly List<GameOfferType> _lastShownOffers = [];
    Routine? _showing;

    public static event FSPEventDelegate? LogFSPShownFirebase;

    public static event FSPEventDelegate? LogFSPPurchasedFirebase;

    public FSPDailyRewardConfig RemoteConfig { get; } = new();

    /// <summary>What the main menu offers now, in its order; a piggy bank only when it is full.</summary>
    public Func<IReadOnlyList<IFSPOffer>> Offers { get; set; } = static () => Unset.Answer<IFSPOffer[]>([]);

    AppContent App => economy.App;

    public void ShowFSP()
    {
        var data = RemoteConfig.Data;
        if (
            data is not { IsEnabled: true, IsFeatureEnabled: true }
            || !data.HasLevel(App.Level)
            || !(App.PremiumUser ? data.PremiumUser : data.FreemiumUser)
            || !(data.BalanceThreshold == -1 || economy.Coin.Balance <= data.BalanceThreshold)
        )
            return;
        var first = GetOffersFromNames(data.OffersToPrioritize);
        IFSPOffer[] offers = [.. GetValidOffers().OrderBy(offer => first.IndexOf(offer.Type) is >= 0 and var place ? place : int.MaxValue)];
        _showing?.Stop();
        if (offers.Length > 0)
            _showing = host.Run(Show(offers, data.MaxOffersToShow));
    }

    /// <summary>The player has seen one of them now.</summary>
    public void AddOffer(GameOfferType type)
    {
        if (!_lastShownOffers.Contains(type))
            _lastShownOffers.Add(type);
        CheckListFull();
    }

    // Enum.Parse would also take numbers.
    static List<GameOfferType> GetOffersFromNames(List<string> names) =>
        [.. names.SelectMany(name => Enum.GetValues<GameOfferType>().Where(type => $"{type}" == name.Trim()))];

    List<IFSPOffer> GetValidOffers()
    {
        var ignored = GetOffersFromNames(RemoteConfig.Data.OffersToIgnore);
        return [.. Offers().Where(offer => !ignored.Contains(offer.Type))];
    }

    // When all offers have been shown, each of them may come again.
    void CheckListFull()
    {
        if (_lastShownOffers.Count >= GetValidOffers().Count)
            _lastShownOffers.Clear();
    }

    IEnumerator<Wait> Show(IFSPOffer[] offers, int most)
    {
        int shown = 0;
        bool isPurchased = false;
        string name = "";
        var menu = App.MainMenu.View;
        IAPGoods.IAPPurchasedEvent += Purchased;
        try
        {
            foreach (var offer in offers)
            {
                if (_lastShownOffers.Contains(offer.Type))
                    continue;
                yield return Wait.For(App.MainMenu.Show(() => Open(offer)));
                if (shown >= most || isPurchased || App.MainMenu.View != menu)
                    break;
            }
        }
        finally
        {
            IAPGoods.IAPPurchasedEvent -= Purchased;
        }
        CheckListFull();

        UIView? Open(IFSPOffer offer)
        {
            shown++;
            name = offer.GetUIName();
            _lastShownOffers.Add(offer.Type);
            LogFSPShownFirebase.Tell(listener => listener("daily_rewards_fsp_shown", name));
            return offer.OpenFSP(Intent);
        }

        void Purchased(
            string id,
            string transaction,
            string item,
            float price,
            IAPRecordStatus status,
            IReadOnlyList<IAPReward> rewards,
            IReadOnlyDictionary<string, object?>? additionalData
        )
        {
            isPurchased = true;
            LogFSPPurchasedFirebase.Tell(listener => listener("daily_rewards_fsp_purchased", name));
        }
    }
}
