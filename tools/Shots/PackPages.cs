/*
 * Registers pages that open a card pack, differing in its size, its cards, how many of them are
 * known and the player's coins. Show builds a fresh economy and album for each page, opens the
 * pack view, and taps it after a second unless the pack holds one card.
 */
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;

namespace TessaSort.Shots;

/// <summary>Packs, which the player opens after a second.</summary>
static class PackPages
{
    const float Tap = 1;

    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        // The player opens them after a second.
        pages["pack"] = device => Show(device, CardPackType.Six, known: 2, coins: 300, 27, 2, 46, 6, 71, 4);
        pages["pack-single"] = device => Show(device, CardPackType.One, known: 0, coins: 0, 22);
        pages["pack-two"] = device => Show(device, CardPackType.Two, known: 1, coins: 300, 10, 40);
        pages["pack-three"] = device => Show(device, CardPackType.Three, known: 0, coins: 300, 29, 66, 84);
        pages["pack-four"] = device => Show(device, CardPackType.Four, known: 1, coins: 300, 12, 50, 99, 31);
        pages["pack-five"] = device => Show(device, CardPackType.Five, known: 2, coins: 300, 1, 37, 58, 64, 103);
        pages["pack-film"] = device => Show(device, CardPackType.Four, known: 4, coins: 0, 27, 2, 46, 6);
        pages["pack-known"] = device => Show(device, CardPackType.Six, known: 6, coins: 300, 27, 2, 46, 6, 71, 13);
    }

    /// <param name="places">Of the cards in the album.</param>
    /// <param name="known">How many of them the player has already.</param>
    static void Show(Device device, CardPackType type, int known, int coins, params int[] places)
    {
        // The re-roll system shares the coins and the premium state of this economy, so coins
        // given below are the ones it sees.
        var economy = new EconomyContent(device, new(device));
        var album = new CollectionsSystem(device.World.Root, economy.App, economy.RewardManager, null!, device.World.Random);
        var reRoll = new ReRollCardPacksSystem(album, economy.Coin, economy.App.PremiumUser);
        reRoll.ReRollCardPacksConfig.RemoteJsonVariable.SetValue(Document("ReRollCardPacksConfig"));
        if (coins > 0)
            economy.RewardHandler.GiveRewards([new(coins, RewardTypes.Coins)]);
        CardData[] cards = [.. places.Select(place => ToyTown.Album.Cards[place])];
        // Known cards are the first ones in the list. For the page "pack", known is 2, so places
        // 27 and 2 are old and only their stars are summed for the chest.
        CardData[] old = [.. cards.Take(known)];
        var pack = new OpenCardPackInfo(type, cards, old, [], old.Sum(card => card.StarsForChest));
        // The same pack is passed three times, so its three entries share one set of cards.
        var view = UIView.Open(() => new CardPackViewNew([pack, pack, pack], 128, reRoll));
        // A pack of one card is left alone, without the tap.
        if (type != CardPackType.One)
            device.World.Root.After(Tap, () => ((ITouchable)view!).Pressed(null!));
    }
}
