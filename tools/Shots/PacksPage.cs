/*
 * Opens a card pack on a device with its own economy, album and re-roll system, and taps it after
 * a second unless it is a pack of one. The re-roll document has to be set before the view opens
 * with that system.
 */
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Shots;

/// <summary>Packs, which the player opens after a second.</summary>
static class PacksPage
{
    const float Tap = 1;

    /// <param name="places">Of the cards in the album.</param>
    /// <param name="known">How many of them the player has already.</param>
    public static void Show(Device device, CardPackType type, int known, int coins, params int[] places)
    {
        var economy = new EconomyContent(device, new(device));
        var album = new CollectionsSystem(device.World.Root, economy.App, economy.RewardManager, null!, device.World.Random);
        var reRoll = new ReRollCardPacksSystem(album, economy.Coin, economy.App.PremiumUser);
        reRoll.ReRollCardPacksConfig.RemoteJsonVariable.SetValue(File.ReadAllText(Assets.PathOf("remote/ReRollCardPacksConfig.json")));
        if (coins > 0)
            economy.RewardHandler.GiveRewards([new(coins, RewardTypes.Coins)]);
        // Places are indices into the album, so one beyond its end throws.
        CardData[] cards = [.. places.Select(place => ToyTown.Album.Cards[place])];
        // Take stops at the end of the list, so a known count above the number of cards just makes
        // them all old.
        CardData[] old = [.. cards.Take(known)];
        var pack = new OpenCardPackInfo(type, cards, old, [], old.Sum(card => card.StarsForChest));
        var view = UIView.Open(() => new CardPackViewNew([pack, pack, pack], 128, reRoll));
        if (type != CardPackType.One)
            device.World.Root.After(Tap, () => ((ITouchable)view!).Pressed(null!));
    }
}
