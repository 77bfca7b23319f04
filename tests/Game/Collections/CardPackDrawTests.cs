/*
 * Lets CardPackDraw open packs from a seeded start, so that a failing run can be repeated. The
 * first test fills the whole ToyTown album and balances cards, stars and sets after each pack. The
 * second repeats one draw over 300 seeds to measure how often bad luck is made good, and the third
 * follows a mystery card through a small set of its own. The first and third share Tier, which
 * gives each pack type the same chances.
 */
using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Social;

namespace TessaSort.Tests.Collections;

/// <summary>Thousands of packs, without a game.</summary>
public sealed class CardPackDrawTests
{
    // Of a set with 3, 2, 2, 1 and 1 cards of one to five stars.
    static readonly CollectionTierData Tier = new()
    {
        Probabilities =
        [
            .. Enum.GetValues<CardPackType>()
                .Select(static type => new CardsInPackProbability
                {
                    PackType = type,
                    CardsProbability = new()
                    {
                        OneStar = 0.3f,
                        TwoStar = 0.25f,
                        ThreeStar = 0.2f,
                        FourStar = 0.11f,
                        FiveStar = 0.07f,
                        Default = 0.07f,
                    },
                }),
        ],
        MysteryCardProbability = 1,
    };

    [Theory]
    [InlineData(CardPackType.Two, 2)]
    [InlineData(CardPackType.Five, 5)]
    [InlineData(CardPackType.Six, 6)]
    [InlineData(CardPackType.UniqueSix, 6)]
    public void An_album_fills_pack_by_pack_and_what_is_there_already_becomes_stars(CardPackType type, int size)
    {
        var (album, user) = (ToyTown.Album, new CollectionsUserData());
        var draw = new CardPackDraw(album, Tier, new(7));
        List<int> completed = [];
        int packs = 0;
        while (!album.IsCollectionComplete(user))
        {
            // A draw that no longer reaches the last card would otherwise loop for ever.
            Assert.True(++packs < 3000);
            // Taken before the draw, because OpenPack adds the cards to the user, and afterwards
            // the whole pack would look old.
            var before = album.Cards.Where(user.Has).ToHashSet();
            int stars = user.Stars;
            var pack = draw.OpenPack(user, type, Feature.None);
            // No card comes twice in one pack: a pack of six with a repeated card would give 5
            // here.
            Assert.Equal(size, pack.Cards.Distinct().Count());
            Assert.Equal(pack.Cards.Where(before.Contains), pack.OldCards);
            // A double pays its stars, and a golden one twice as many: an old golden card of four
            // stars brings 8.
            Assert.Equal(pack.OldCards.Sum(card => card.Stars * (card.IsGolden ? 2 : 1)), user.Stars - stars);
            Assert.InRange(pack.Cards.Count(card => card.ProbStars == 6), 0, 1);
            if (type == CardPackType.UniqueSix)
                Assert.NotEmpty(pack.NewCards);
            completed.AddRange(pack.SetsCompleted.Select(set => set.Id));
        }
        // Sets are numbered from 1 to 12, and each has to be reported as completed exactly once.
        Assert.Equal(Enumerable.Range(1, 12), completed.Order());
        Assert.Equal(completed, user.SetsCompletedOrder);
        // Doubles stay in the counts although they have paid stars: 100 packs of six leave a sum
        // of 600.
        Assert.Equal(packs * size, user.Cards.Sum(card => card.Count));
    }

    [Theory]
    // How often somebody is helped who has had so many large packs without a new card, in a hundred.
    [InlineData(0, 0, 0)]
    [InlineData(1, 0, 0)]
    [InlineData(2, 23, 43)]
    [InlineData(3, 56, 76)]
    [InlineData(4, 100, 100)]
    [InlineData(9, 100, 100)]
    public void Bad_luck_ends(int badLuck, int least, int most)
    {
        var album = ToyTown.Album;
        var missing = album.Sets[3].Best;
        int helped = 0;
        for (int seed = 0; seed < 300; seed++)
        {
            var user = new CollectionsUserData { BadLuck = badLuck };
            foreach (var card in album.Cards)
                if (card != missing)
                    user.Add(card);
            // It comes in no other way.
            var tier = new CollectionTierData
            {
                Probabilities =
                [
                    new()
                    {
                        PackType = CardPackType.Six,
                        CardsProbability = new() { Default = 0 },
                    },
                ],
            };
            bool isHelped = new CardPackDraw(album, tier, new(seed)).OpenPack(user, CardPackType.Six, Feature.None).NewCards.Any();
            // A new card sets the counter back to 0 and a pack without one adds 1, so that 2
            // becomes 3.
            Assert.Equal(isHelped ? 0 : badLuck + 1, user.BadLuck);
            helped += isHelped ? 1 : 0;
        }
        // Of 300 runs a third is the percentage: 99 helped give 33, which lies between 23 and 43.
        Assert.InRange(helped / 3f, least, most);
    }

    [Fact]
    public void A_mystery_card_comes_only_from_who_has_it_and_first()
    {
        var mystery = new CardData(LocalizationKeywords.ToyWhale, 5, static () => Plain.White, CardQuality.MysteryGolden)
        {
            AllowedFeatures = [Feature.Leagues],
        };
        CardData[] usual = [.. ToyTown.Album.Cards.Take(7)];
        var album = new CollectionData(CollectionType.Maple, [], new SetData(LocalizationKeywords.ToySetFarm, [.. usual, mystery]));
        var user = new CollectionsUserData();
        var draw = new CardPackDraw(album, Tier, new(1));
        // The draws change one condition at a time: first the wrong feature, then the wrong pack,
        // then both right. MysteryCardProbability is 1 in Tier, so the third draw does not depend
        // on luck.
        Assert.DoesNotContain(mystery, draw.OpenPack(user, CardPackType.MysterySix, Feature.Mailbox).Cards);
        Assert.DoesNotContain(mystery, draw.OpenPack(user, CardPackType.Six, Feature.Leagues).Cards);
        Assert.Equal(mystery, draw.OpenPack(user, CardPackType.MysterySix, Feature.Leagues).Cards[0]);
        // The draw above has given the card to the user, and nobody is promised it again.
        Assert.False(CardPackDraw.HasMysteryCard(album, user, Feature.Leagues));
        // Two of seven are left: better than none.
        Assert.Equal(2, draw.OpenPack(user, CardPackType.Four, Feature.None, usual[..5]).Cards.Count);
    }
}
