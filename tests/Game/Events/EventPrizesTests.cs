/*
 * Checks that each gift in seven event documents can really be given, whatever the state of the
 * card album. The test starts a game at level 200, brings the album into one of three states, and
 * reads each document as plain JSON. GiftsIn walks the tree and gathers arrays of rewards with the
 * help of RewardIn. Each gift then goes through the reward manager, and WorthOf compares it before
 * and after.
 */
using System.Text.Json;
using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Tests.Collections;

namespace TessaSort.Tests.Events;

/// <summary>Every gift in the events' documents that ship.</summary>
public sealed class EventPrizesTests
{
    static readonly (string Document, Feature Feature)[] Events =
    [
        ("RaceEventConfig", Feature.RaceEvent),
        ("ArcheryEventConfig", Feature.DartDash),
        ("PinataConfig", Feature.Pinata),
        ("DonutCrazeRemoteConfig", Feature.DonutCraze),
        ("StickerHuntRemoteConfig", Feature.StickerHunt),
        ("LevelStreakConfig", Feature.StackStreak),
        ("SpecialMetaConfig", Feature.SpecialMeta),
    ];

    [Theory]
    [InlineData("no album")]
    [InlineData("an album")]
    [InlineData("a full album")]
    public void No_gift_is_empty_or_worth_less_without_cards(string album)
    {
        Game game = null!;
        using var player = new Player(device =>
        {
            Documents.Silence(device);
            return game = Menus.Start(device, 200);
        });
        player.WaitForMenu(0);
        if (album != "no album")
            Albums.Begin(game);
        var collections = game.Collections.CollectionsSystem;
        if (album == "a full album")
        {
            // The album is declared complete in its save instead of being filled card by card.
            var user = collections.UserData;
            user.State = CollectionEventMacroState.Complete;
            collections.SaveUserData(user);
        }
        // Only an album that runs and is not full takes packs. In the other two cases GetGift has
        // to put something else in their place.
        Assert.Equal(album == "an album", collections.CanGiveCardPacks());
        foreach (var (document, feature) in Events)
        {
            using var rules = JsonDocument.Parse(
                File.ReadAllText(Assets.PathOf($"remote/{document}.json")),
                new() { CommentHandling = JsonCommentHandling.Skip }
            );
            var gifts = GiftsIn(rules.RootElement).ToArray();
            // A document in which no gift is recognised would otherwise pass unchecked.
            Assert.NotEmpty(gifts);
            foreach (var gift in gifts)
            {
                var given = game.Economy.RewardManager.GetGift(gift, feature);
                Assert.NotEmpty(given);
                // A coin counts 1 and a card 10, so a pack of 3 cards may turn into 30 coins.
                // Other types count 0 on both sides.
                Assert.Equal(WorthOf(gift), WorthOf(given));
                Assert.All(given, reward => Assert.True(game.Economy.RewardManager.CanGive(reward, feature)));
            }
        }
    }

    // Coins and cards: nothing else changes.
    static int WorthOf(IEnumerable<IAPReward> rewards) =>
        rewards.Sum(static reward => reward.Amount * (reward.RewardType.IsCoins ? 1 : 10 * reward.RewardType.Cards));

    /// <summary>
    /// An array with at least one reward in it is one gift, and its other elements are dropped. An
    /// array without any is searched deeper, as are the values of an object.
    /// </summary>
    static IEnumerable<IReadOnlyList<IAPReward>> GiftsIn(JsonElement json)
    {
        if (json.ValueKind == JsonValueKind.Object)
            return json.EnumerateObject().SelectMany(static property => GiftsIn(property.Value));
        if (json.ValueKind != JsonValueKind.Array)
            return [];
        IAPReward[] gift = [.. json.EnumerateArray().Select(RewardIn).OfType<IAPReward>()];
        return gift.Length > 0 ? [gift] : json.EnumerateArray().SelectMany(GiftsIn);
    }

    /// <summary>
    /// A reward may be wrapped in a "Reward" property, which is opened first. The kind is checked
    /// before that, because TryGetProperty throws on anything but an object.
    /// </summary>
    static IAPReward? RewardIn(JsonElement json)
    {
        if (json.ValueKind != JsonValueKind.Object)
            return null;
        if (json.TryGetProperty("Reward", out var inner))
            return RewardIn(inner);
        return json.TryGetProperty("Type", out var type) && json.TryGetProperty("Amount", out var amount)
            ? LiveOpsRewardData.GetIAPReward(type.GetString()!, amount.GetInt32())
            : null;
    }
}
