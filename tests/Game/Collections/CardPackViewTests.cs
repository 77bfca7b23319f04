/*
 * Plays a whole game through a simulated player and checks what opening packs shows, stores and
 * pays. Own rewrites the cards in the user data, Give pays packs out as a reward, and Tap and Wait
 * move the open view on. View and Stars are looked up anew at each use, so they follow from one
 * pack view to the next, and View is null once none is open. Tests of the exchange mostly open a
 * CardPackViewNew with a prepared pack instead, and watch whether a ReRollOffer appears.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Tests.Collections;

/// <summary>A player with a quick finger and many packs.</summary>
public sealed class CardPackViewTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public CardPackViewTests()
    {
        // The start function stores its game in _game, so that the helpers follow to the new game
        // if the player runs it again after a restart.
        _player = new(device =>
        {
            Documents.Silence(device);
            return _game = Albums.Start(device, 60);
        });
        _player.WaitForMenu(0);
    }

    CollectionsSystem Album => _game.Collections.CollectionsSystem;

    CardPackViewNew? View => _player.World.Root.FindAll<CardPackViewNew>().FirstOrDefault(view => view.IsOpen);

    // As it is written there.
    int Stars => int.Parse(_player.Find<StarsChest>().Children.OfType<Label>().First().Text);

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Each_pack_takes_two_taps_and_one_in_between_shows_all_of_it()
    {
        Own(30);
        bool isOver = false;
        int reported = 0;
        // Name and action are compared as a pair, so that other reports of the same view leave the
        // total alone.
        UIView.UIInteractionEvent += (name, action, _, _, _) => reported += (name, action) == ("CardPackViewNew_Six", "open") ? 1 : 0;
        Give(3, RewardTypes.SixCardsPack, () => isOver = true);
        for (int pack = 1; pack <= 3; pack++)
        {
            // This tap opens the pack. In the second round another follows at once in place of the
            // long wait, and has to bring the pack to the same state. The tap at the end of the
            // round leaves the pack, so the callback may not run before the third round is over.
            Tap();
            // The second one is in a hurry.
            if (pack == 2)
                Tap();
            else
                _player.Wait(9);
            _player.Wait(1);
            Assert.False(isOver);
            Tap();
        }
        _player.Wait(1);
        Assert.Equal((null, true, 3), (View, isOver, reported));
        // Three packs of six are 18 cards, with doubles counted too.
        Assert.Equal(30 + 18, Album.UserData.Cards.Sum(card => card.Count));
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void The_chest_ends_with_as_many_stars_as_the_player_has_and_the_next_packs_wait()
    {
        // This is the whole album of 108 but for the card that Own holds back. Any other card in
        // the packs is a double and brings stars, which gives the chest something to count.
        Own(108 - 1);
        Give(2, RewardTypes.ThreeCardsPack);
        Give(1, RewardTypes.TwoCardsPack);
        // The last ones are the player's, too, and he has not seen them.
        Assert.Equal(3, _player.World.Root.FindAll<CardPackViewNew>().Count() + 2);
        var first = View;
        List<int> seen = [];
        while (View == first)
        {
            seen.Add(Stars);
            Tap();
            _player.Wait(1);
        }
        // Within the first view the number in the chest may stand still or rise, but not fall.
        Assert.Equal(seen.Order(), seen);
        while (View is not null)
        {
            seen.Add(Stars);
            Tap();
            _player.Wait(1);
        }
        // The last reading is taken before the tap that closes the last view, so the chest must
        // have reached the full sum by then.
        Assert.Equal(Album.UserStarsCount, seen[^1]);
    }

    [Fact]
    public void Thirty_packs_can_be_opened_at_once()
    {
        Own(30);
        Give(30, RewardTypes.TwoCardsPack);
        _player.Wait(1);
        _player.Tap(_player.World.Root.FindAll<Button>().Last(button => button.IsActive && button.Text == "Open all"));
        _player.Wait(9);
        // No pack is tapped by itself: after the one button and the wait, the chest has to show
        // the sum of all thirty, and a single tap then closes the view.
        Assert.Equal(Album.UserStarsCount, Stars);
        Tap();
        _player.Wait(1);
        Assert.Null(View);
    }

    [Fact]
    public void An_album_that_two_devices_have_filled_is_celebrated_when_it_is_known_and_not_in_the_next_one()
    {
        // The cards are written straight into the document, without a pack being opened, so the
        // full album is noticed only after the restart.
        Album.CollectionsUserDataJson.Change<CollectionsUserData>(user =>
        {
            foreach (var card in Album.CurrentCollection!.Cards)
                user.Add(card);
            // On each of them he has taken what its own sets bring.
            user.SetsClaimed = [.. Album.CurrentCollection.Sets.Select(set => set.Id)];
        });
        int coins = _game.Economy.Coin.Balance;
        _player.Frame();
        _player.KillAndRestart();
        _player.WaitUntil(() => _player.World.Root.Find<CollectionCompleteView>() is not null);
        _player.Wait(3);
        // The menu does not pay it beside the celebration.
        Assert.Single(_player.World.Root.FindAll<UIView>());
        _player.TapUntil(() => _player.World.Root.Find<CollectionStartedView>() is not null);
        // The 500 coins are the completion reward in Albums.Endless. A second payment would make
        // it 1000.
        Assert.Equal(coins + 500, _game.Economy.Coin.Balance);
        // Accepting leads into the next album, where a pack must not bring the old celebration
        // back.
        Album.InviteAccepted();
        Give(1, RewardTypes.TwoCardsPack);
        _player.TapUntil(() => View is null);
        _player.Wait(1);
        Assert.Null(_player.World.Root.Find<CollectionCompleteView>());
    }

    [Fact]
    public void Packs_after_the_last_missing_card_cannot_be_exchanged()
    {
        // One card is missing and a UniqueSix pack brings a new one, so the first pack completes
        // the album. The second holds nothing but doubles and still gets no offer, since there is
        // no new card left to exchange it for.
        Own(107);
        Give(2, RewardTypes.UniqueSixCardsPack);
        // Three taps open the first pack, leave it and open the second, which is where an offer
        // would appear.
        for (int tap = 0; tap < 3; tap++)
        {
            Tap();
            _player.Wait(9);
        }
        Assert.NotNull(View);
        Assert.Null(_player.World.Root.Find<ReRollOffer>());
        // A pack that has taken the place of another cannot be exchanged again.
        View!.Close();
        // One card is missing again, so that the prepared pack of doubles could be exchanged at
        // the moment its view opens.
        Own(107);
        var cards = Album.CurrentCollection!.Cards.Take(6).ToArray();
        var pack = new OpenCardPackInfo(CardPackType.Six, cards, cards, [], 0);
        UIView.Open(() => new CardPackViewNew([pack], 50, Album.ReRoll));
        // Completes the album behind the open view. The offer therefore has to be decided by the
        // cards as they are when the pack is shown, and not as they were when the view was made.
        Album.OpenPack(CardPackType.UniqueSix, Feature.None, "");
        _player.Wait(1);
        Tap();
        _player.Wait(9);
        Assert.Null(_player.World.Root.Find<ReRollOffer>());
    }

    [Theory]
    [InlineData(30)]
    // He sees a film.
    [InlineData(29)]
    public void A_pack_without_a_new_card_can_be_exchanged_once(int coins)
    {
        Own(107);
        _game.Economy.Coin.Spend(_game.Economy.Coin.Balance - coins, "test");
        OpenCardPackInfo? shown = null;
        // Draws until a pack holds only doubles. Own comes before each draw, so that the user ends
        // with exactly 107 cards and this one pack, whatever the earlier tries brought.
        for (int i = 0; shown is null || shown.NewCards.Any(); i++)
        {
            Own(107);
            shown = Album.OpenPack(CardPackType.Six, Feature.None, "");
        }
        int stars = Album.UserStarsCount;
        // Of many at once only some were seen, whatever the document says.
        var rules = Album.ReRoll!.ReRollCardPacksConfig.Data;
        // With the rule off, a pack that was already swapped may be offered again, while a joined
        // one is still refused. The rule is back on before the view opens, because the end of the
        // test relies on it.
        rules.OncePerCardPack = false;
        Assert.NotNull(Album.ReRoll.GetReRollCardPackData(shown with { IsSwapped = true }));
        Assert.Null(Album.ReRoll.GetReRollCardPackData(OpenCardPackInfo.Join([shown, shown])));
        rules.OncePerCardPack = true;
        Popup? view = UIView.Open(() => new CardPackViewNew([shown], stars, Album.ReRoll));
        _player.Wait(1);
        Tap();
        _player.WaitUntil(() => _player.World.Root.Find<ReRollOffer>() is not null);
        // He was in a hurry, and did not mean it.
        _player.Tap(_player.Find<ReRollOffer>());
        _player.Wait(40);
        _player.Tap(_player.Find<ReRollOffer>());
        _player.WaitUntil(() => _player.World.Root.Find<ReRollOffer>() is null);
        // 30 coins pay the price and leave 0; 29 are too few, a film pays instead, and 29 remain.
        Assert.Equal(coins % 30, _game.Economy.Coin.Balance % 30);
        // The exchange takes the old six cards back before it gives new ones; otherwise the sum
        // would be 107 + 12.
        Assert.Equal(107 + 6, Album.UserData.Cards.Sum(card => card.Count));
        // Each card of the first pack was there twice, once from Own and once from the draw, and
        // has to be back at one.
        Assert.All(shown.Cards, card => Assert.Equal(1, Album.UserData.Find(card)!.Count));
        _player.Wait(1);
        Tap();
        _player.Wait(9);
        // The pack that came in exchange has been opened by now, and gets no offer of its own.
        Assert.Null(_player.World.Root.Find<ReRollOffer>());
        Assert.Equal(Album.UserStarsCount, Stars);
        Tap();
        Assert.True(view!.IsLeaving);
    }

    [Theory]
    [InlineData(StoreCurrencyType.Coins)]
    [InlineData(StoreCurrencyType.Stars)]
    public void Enter_hurries_on_but_pays_for_nothing(StoreCurrencyType currency)
    {
        Own(107);
        // The price of 5 is below the 50 stars that Own gives, so in the case of stars it is not
        // poverty that prevents the exchange.
        Album.ReRoll!.ReRollCardPacksConfig.Data.ReRollCardPacksData = [new(CardPackType.Six, currency, 5)];
        var cards = Album.CurrentCollection!.Cards.Take(6).ToArray();
        UIView.Open(() => new CardPackViewNew([new(CardPackType.Six, cards, cards, [], 0)], 50, Album.ReRoll));
        string before = Album.CollectionsUserDataJson;
        // Twenty presses are more than it takes to reach the offer. The rest of them fall on the
        // offer itself and must not accept it.
        for (int press = 0; press < 20; press++)
        {
            _player.Wait(0.5f);
            _player.Device.Keyboard.Press(EditKey.Enter);
        }
        Assert.NotNull(_player.World.Root.Find<ReRollOffer>());
        // Comparing the whole document as text catches a change in the cards as well as in the
        // stars.
        Assert.Equal(before, Album.CollectionsUserDataJson);
    }

    [Theory]
    [InlineData(Failure.Silent)]
    [InlineData(Failure.ErrorReply)]
    public void A_film_that_does_not_come_leaves_the_pack_and_keeps_nobody(Failure failure)
    {
        Own(107);
        // Without coins the offer can only be paid for with a film.
        _game.Economy.Coin.Spend(_game.Economy.Coin.Balance, "test");
        _game.Remote.Outside.Settings.Failures.Advertisements = failure;
        var cards = Album.CurrentCollection!.Cards.Take(6).ToArray();
        var pack = new OpenCardPackInfo(CardPackType.Six, cards, cards, [], 0);
        // One film had been fetched before.
        var view = Ask();
        _player.Wait(20);
        view.Close();
        _player.Wait(1);

        // Taken after the first exchange, which could still use the film at hand and change the
        // cards. The second one meets the failure.
        string before = Album.CollectionsUserDataJson;
        view = Ask();
        _player.Wait(1);
        Tap();
        _player.Wait(3);
        Tap();
        // The player can leave while the film is still awaited, and the wait that follows shows
        // that no late answer changes his cards.
        Assert.True(view.IsLeaving);
        _player.Wait(20);
        Assert.Equal(before, Album.CollectionsUserDataJson);

        // Opens the same prepared pack each time, taps to show its cards, and accepts the offer
        // once the wait has brought it up.
        Popup Ask()
        {
            Popup? view = UIView.Open(() => new CardPackViewNew([pack], 50, Album.ReRoll));
            _player.Wait(1);
            Tap();
            _player.Wait(9);
            _player.Tap(_player.Find<ReRollOffer>());
            return view!;
        }
    }

    [Theory]
    [InlineData("card_5_8", 1)]
    [InlineData("card_5", 0)]
    [InlineData("card_a_b", 0)]
    [InlineData("card_12_0", 0)]
    [InlineData("", 0)]
    public void A_code_brings_a_single_card(string name, int cards)
    {
        // A name that leads to no card gives null, and then nothing is called. Two numbers alone
        // are not enough: card_12_0 has them and brings nothing. The player starts without cards,
        // so the count is that of the code alone.
        Album.FindSingleCard(name)?.Invoke();
        _player.Wait(1);
        Assert.Equal((cards, cards > 0), (Album.UserData.Cards.Count, View is not null));
    }

    void Tap() => _player.Tap(new Vector2(0, 300));

    // The last card is the rarest, and so these packs seldom have it.
    void Own(int cards) =>
        Album.CollectionsUserDataJson.Change<CollectionsUserData>(user =>
        {
            // Starting from nothing makes repeated calls give the same result. The missing card is
            // filtered out before Take counts, so 107 means all the others and 30 the first thirty
            // of them.
            user.Cards.Clear();
            user.Stars = 50;
            var missing = Album.CurrentCollection!.Sets[^1].Best;
            foreach (var card in Album.CurrentCollection.Cards.Where(card => card != missing).Take(cards))
                user.Add(card);
        });

    void Give(int packs, IAPRewardType type, Action? over = null)
    {
        // The packs take the way of any reward through the RewardManager. The wait lets their view
        // open before the caller taps, and the callback tells when the packs are done with.
        _game.Economy.RewardManager.GiveReward(new(Feature.Mailbox, new IAPReward(packs, type)) { Callback = over });
        _player.Wait(1);
    }
}
