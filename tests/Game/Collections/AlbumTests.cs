/*
 * Plays through the card album as a player would, by taps, drags and restarts, and checks what is
 * shown, saved and paid. The constructor starts a game and waits for the menu. Tests then write
 * cards into the saved data with Fill, or give a pack as a reward, and go on through the views
 * with Open, See and Leave. Rewards are compared with the balances read at the beginning, often
 * after the game was killed midway. Dispose ends the player and fails the test if any error was
 * noted on the way.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Screens;
using TessaSort.Social;
using static TessaSort.Collections.CollectionEventMacroState;

namespace TessaSort.Tests.Collections;

/// <summary>A player who looks at his album, and takes what is in it.</summary>
public sealed class AlbumTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public AlbumTests()
    {
        // The callback sets _game anew whenever it runs. The properties below therefore read
        // through _game each time, and a test should not keep an Album or a set list across a
        // restart.
        _player = new(device =>
        {
            // The collection settings are the one document left to speak, as the album is built
            // from them.
            Documents.Silence(device, except: "CollectionConfig");
            _game = Albums.Start(device, 60);
            _game.Remote.ServerTimeSystem.DebugServerTimeDisabled.SetValue(true);
            // The introduction counts as seen, so it does not stand in the way of the views that
            // the tests wait for.
            Album.CollectionFtueShown.SetValue(true);
            return _game;
        });
        _player.WaitForMenu();
    }

    CollectionsSystem Album => _game.Collections.CollectionsSystem;

    IReadOnlyList<SetData> Sets => Album.CurrentCollection!.Sets;

    int Hammers => _game.Level.BoosterSystem.HammerBooster.Count;

    public void Dispose()
    {
        _player.Dispose();
        // The check comes after the player has ended, so errors from the ending itself count too.
        Assert.Empty(_player.Errors);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.3f)]
    [InlineData(1.5f)]
    [InlineData(4)]
    [InlineData(60)]
    public void A_set_pays_once_whenever_the_game_is_killed(float killedAfter)
    {
        int before = Hammers;
        // Two sets are full but only the first is tapped, which shows that taking one leaves the
        // other unclaimed.
        Fill(Sets.Take(2));
        Open();
        var tile = _player.World.Root.FindAll<SetSmallView>().First(set => set.IsClaimable);
        _player.Tap(tile);
        // The second tap comes at once and must not pay a second hammer.
        _player.Tap(tile);
        // The case of 60 stands for a game that is not killed at all; the others stop it between 0
        // and 4 seconds after the taps.
        if (killedAfter < 5)
        {
            _player.Wait(killedAfter);
            _player.KillAndRestart();
            _player.WaitForMenu();
        }
        Leave<UIView>();
        // Even when killed at 0 seconds the set is claimed and the hammer is there, so the payment
        // may not depend on the animation coming to its end.
        Assert.Equal((before + 1, true, false), (Hammers, Album.IsSetClaimed(Sets[0]), Album.IsSetClaimed(Sets[1])));
    }

    [Fact]
    public void A_link_leads_into_the_album()
    {
        _player.Device.Follow(new("tessasort://deeplinkoffer?offerenabled=true&offertype=collections"));
        See<CollectionView>();
    }

    [Fact]
    public void The_last_card_leads_through_set_album_medal_and_invite_into_the_album_once_more()
    {
        var (hammers, coins) = (Hammers, _game.Economy.Coin.Balance);
        // Two sets were never taken, and one lacks a card.
        Fill(Sets, except: Sets[0].Cards[0]);
        bool isOver = false;
        // Only one card is missing, and this pack of six brings it, which completes the set and
        // with it the album.
        var pack = new IAPReward(1, RewardTypes.UniqueSixCardsPack);
        _game.Economy.RewardManager.GiveReward(new(Feature.WeeklyQuest, pack) { Callback = () => isOver = true });
        Leave<CardPackViewNew>();
        See<SetCompleteView>();
        Leave<SetCompleteView>();
        See<CollectionCompleteView>();
        // The medal appears inside the complete view, so the test taps on to it first and only
        // then waits for that view to go.
        _player.TapUntil(() => _player.World.Root.Find<CollectionBadgeInteractionHandler>() is not null);
        Leave<CollectionCompleteView>();
        // What else was in the album comes all together.
        _player.TapUntil(() => _player.World.Root.Find<CollectionStartedView>() is not null);
        // The balance is already whole before the invitation is answered. BadgeId 0 is the first
        // medal, so the new one is worn at once; -1 would mean none.
        Assert.Equal((hammers + 3, coins + 500, 0), (Hammers, _game.Economy.Coin.Balance, _game.Social.UserProfile.BadgeId));
        // The invitation does not take a tap that comes too soon after the tapping before it, so a
        // second of quiet is needed.
        _player.Wait(1);
        _player.Tap(_player.Find<CollectionStartedView>().Content.OfType<Button>().Last());
        See<CardPackViewNew>();
        Leave<CardPackViewNew>();
        See<CollectionView>();
        // The second round starts with the six cards of its own first pack, and the callback of
        // the reward has been called by now.
        Assert.Equal(
            (Active, 2, 6, true),
            (Album.UserData.State, Album.CurrentCollectionPlayCount, Album.UserData.Cards.Sum(card => card.Count), isOver)
        );
        // Time is given for a late second payment, which would show in the balances.
        _player.Wait(2);
        Assert.Equal((hammers + 3, coins + 500), (Hammers, _game.Economy.Coin.Balance));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(8)]
    [InlineData(11)]
    [InlineData(15)]
    public void A_full_album_pays_once_whenever_the_game_is_killed(int taps)
    {
        // These are read before the reward is given, so they can be compared after the restart
        // with what the saved data holds.
        var (hammers, coins) = (Hammers, _game.Economy.Coin.Balance);
        Fill(Sets, except: Sets[0].Cards[0]);
        _game.Economy.RewardManager.GiveReward(new(Feature.WeeklyQuest, new IAPReward(1, RewardTypes.UniqueSixCardsPack)));
        // One tap each 0.6 seconds brings the game to a different point of the celebration: 4 taps
        // take 2.4 seconds, 15 take 9.
        for (int i = 0; i < taps; i++)
        {
            _player.Tap(default(Vector2));
            _player.Wait(0.6f);
        }
        _player.KillAndRestart();
        _player.WaitForMenu();
        Leave<UIView>();
        Assert.Equal((hammers + 3, coins + 500), (Hammers, _game.Economy.Coin.Balance));
        // The album waits as complete and is not begun anew, and the medal is there just once
        // however far the player had come.
        Assert.Equal((Complete, 1), (Album.UserData.State, _game.Social.UserProfile.UnlockedBadges.Count));
    }

    [Fact]
    public void Nobody_wins_a_medal_that_he_has()
    {
        // He has the silver medal of this kind beforehand, and the full album would bring it
        // again.
        _game.Social.UserProfile.AddBadge(new() { CollectionType = CollectionType.Artisan, BadgeType = BadgeType.Silver });
        Fill(Sets);
        // Fill changes only the saved data, so the check that the menu makes is called by hand.
        Album.MainMenuInit();
        See<CollectionCompleteView>();
        bool hasWon = false;
        _player.TapUntil(() =>
        {
            // The medal could come and go between two taps, so the condition remembers having seen
            // it.
            hasWon |= _player.World.Root.Find<CollectionBadgeInteractionHandler>() is not null;
            return _player.World.Root.Find<CollectionStartedView>() is not null;
        });
        Assert.False(hasWon);
    }

    [Fact]
    public void A_full_album_is_kept_until_the_player_begins_it_anew()
    {
        Fill(Sets);
        Album.MainMenuInit();
        _player.TapUntil(() => _player.World.Root.Find<CollectionStartedView>() is not null);
        // He is still tapping, and hurries on with Escape.
        _player.Device.SetBack(true);
        _player.Device.SetBack(false);
        // Ten taps half a second apart all land on the button that would begin anew, and none may
        // count, as they follow too closely on one another.
        for (int tap = 0; tap < 10; tap++)
        {
            _player.Wait(0.5f);
            _player.Tap(_player.Find<CollectionStartedView>().Content.OfType<Button>().Last());
        }
        // All 108 cards are still there: twelve sets of nine.
        Assert.Equal((Complete, 108), (Album.UserData.State, Album.UserData.Cards.Count));
        _player.Wait(1);
        // The one visible round button closes the invitation without accepting it. The restart
        // that follows shows that this answer was saved.
        _player.Tap(_player.Find<CollectionStartedView>().FindAll<RoundButton>().Single(static button => button.Visible));
        _player.Wait(1);
        // Nobody asks him again.
        _player.KillAndRestart();
        _player.WaitForMenu();
        Assert.Null(_player.World.Root.Find<CollectionStartedView>());
        Open();
        var view = _player.Find<CollectionView>();
        // The offer stays open in the album as a button, which is found by its text in the current
        // language.
        string again = LocalizeString.Get(LocalizationKeywords.CollectionStartedViewTxt2);
        _player.Tap(view.FindAll<Button>().First(button => button.Text == again));
        _player.Wait(1);
        _player.Tap(_player.Find<CollectionStartedView>().Content.OfType<Button>().Last());
        See<CardPackViewNew>();
        Leave<CardPackViewNew>();
        _player.Wait(2);
        // The new album is not full, so the celebration may not come back.
        Assert.Null(_player.World.Root.Find<CollectionCompleteView>());
        // The view was found before the album began anew. Its banner has to change in the open
        // view, without the page being opened again.
        Assert.Equal(
            LocalizeString.Get(LocalizationKeywords.GrandArtisanCollection),
            view.FindAll<Banner>().First(static banner => banner.Text.Length > 0).Text
        );
    }

    [Fact]
    public void Pages_turn_in_a_circle_by_finger_wheel_and_button()
    {
        // Card 4 of the first set is left out on purpose, as the end of this test taps it as a
        // missing one.
        Fill([Sets[0]], except: Sets[0].Cards[4]);
        Open();
        // Whoever taps twice means it once.
        var set = _player.PointOf(_player.World.Root.FindAll<SetSmallView>().First());
        _player.Tap(set);
        _player.Tap(set);
        _player.Wait(1);
        var view = _player.Find<SetScrollView>();
        // The view that was found is also the last one, so the second tap opened nothing above it.
        Assert.Equal(view, _player.World.Root.FindAll<UIView>().Last());
        (Action Turn, int Page)[] turns =
        [
            // A quick finger needs no way, a slow one has to go far.
            (() => _player.Drag(new Vector2(-60, 0), new Vector2(60, 0), 0.1f), 11),
            (() => _player.Drag(new Vector2(0, 0), new Vector2(-300, 0), 0.8f), 11),
            (() => _player.Drag(new Vector2(350, 0), new Vector2(-350, 0), 0.8f), 0),
            (() => _player.Drag(new Vector2(0, -200), new Vector2(0, 200), 0.1f), 0),
            (() => Arrow(Anchor.BottomLeft), 11),
            (() => Arrow(Anchor.BottomRight), 0),
            // Two quick ones, the second before the page has come to rest.
            (
                () =>
                {
                    _player.Drag(new Vector2(60, 0), new Vector2(-60, 0), 0.05f);
                    _player.Drag(new Vector2(60, 0), new Vector2(-60, 0), 0.05f);
                },
                2
            ),
            (() => _player.Drag(new Vector2(-450, 0), new Vector2(450, 0), 0.8f), 1),
            (() => Arrow(Anchor.BottomLeft), 0),
            (() => ((ITouchable)view).Wheeled(new(0, -1)), 1),
            (() => ((ITouchable)view).Wheeled(new(0, 1)), 0),
        ];
        // Each turn starts from the page where the one before it ended, so their order matters.
        // There are twelve pages, 0 to 11: the first drag goes back from 0 to 11, the slow one of
        // 300 stays there, and the one of 700 goes on to 0. A drag of 900 still turns a single
        // page, from 2 to 1.
        foreach (var (turn, page) in turns)
        {
            turn();
            _player.Wait(0.5f);
            // One full page is left after half a second, so the page that was turned away has been
            // removed.
            Assert.Equal((Sets[page], 1), (view.SetData, _player.World.Root.FindAll<SetFullView>().Count()));
        }
        // A card comes out and goes back; of one that is missing he hears where it is.
        var cards = _player.World.Root.FindAll<CardSmallView>().ToArray();
        var card = _player.PointOf(cards[0]);
        _player.Tap(card);
        // If the second tap opened the card twice, one of the two would remain after the single
        // closing tap below, and the check for null would fail.
        _player.Tap(card);
        _player.Wait(0.5f);
        _player.Tap(_player.Find<SetFullScreenView>());
        _player.Wait(0.5f);
        Assert.Null(_player.World.Root.Find<SetFullScreenView>());
        _player.Tap(cards[4]);
        _player.Wait(0.5f);
        _player.Tap(_player.Find<CollectionsPlayLevelView>().Content.OfType<Button>().Last());
        // The last button of the notice starts a level, which is seen by the main menu being gone.
        _player.WaitUntil(() => _player.World.Root.Find<MainMenuView>() is null);

        void Arrow(Anchor anchor) => _player.Tap(view.FindAll<Button>().First(button => button.Anchor == anchor));
    }

    [Theory]
    [InlineData(Active, 60, 1, typeof(CollectionView))]
    [InlineData(Complete, 60, 2, typeof(CollectionView))]
    [InlineData(InvitePending, 60, 0, typeof(CollectionStartedView))]
    [InlineData(Active, 20, 1, typeof(CollectionNoticeView))]
    public void The_page_shows_how_things_stand(CollectionEventMacroState state, int level, int playCount, Type view)
    {
        // The user data is changed and then saved back before the tab is opened, since the page is
        // chosen from it when it opens.
        var user = Album.UserData;
        (user.State, user.PlayCount) = (state, playCount);
        Album.SaveUserData(user);
        // With a least level of 40, the case with level 20 gets the notice although its state is
        // active.
        Album.CollectionConfig.Data.MinLevel = 40;
        _game.App.Level.SetValue(level);
        _game.App.MainMenu.View!.OnTabButtonPressed(MainMenuTabType.Collections);
        // The type must match exactly; a view derived from the expected one would not do.
        Assert.IsType(view, _player.Find<UIView>());
    }

    [Fact]
    public void A_medal_is_worn_flicked_and_taken_off()
    {
        var profile = _game.Social.UserProfile;
        profile.AddBadge(new() { CollectionType = CollectionType.Artisan });
        UIView.Open(() => new UserProfileView(_game.Social));
        _player.Wait(1);
        // The tab's handler is called directly, and one frame lets the page with the medals be
        // built before it is searched.
        _player.Find<TabBar>().Changed!(2);
        _player.Frame();
        // The same button is pressed in both rounds: the first puts on medal 0, the second takes
        // it off, which is kept as -1.
        foreach (int worn in new[] { 0, -1 })
        {
            _player.Tap(_player.World.Root.FindAll<BadgeSelectionItem>().First());
            _player.Wait(0.6f);
            var medal = _player.Find<CollectionBadgeInteractionHandler>();
            // A quick drag of 300 in 0.15 seconds sets the medal spinning, and it has to come to
            // rest by itself within ten seconds.
            _player.Drag(medal.Middle, medal.Middle + new Vector2(300, 0), 0.15f);
            Assert.True(medal.Animator.IsSpinning);
            _player.Wait(10);
            Assert.False(medal.Animator.IsSpinning);
            _player.Tap(_player.Find<EquipBadgeView>().Content.OfType<Button>().Last());
            _player.Wait(0.5f);
            Assert.Equal(worn, profile.BadgeId);
            Assert.Equal(worn == 0, _player.World.Root.FindAll<BadgeSelectionItem>().First().IsSelected);
        }
    }

    /// <summary>
    /// Adds one of each card to the saved data, except the one named; with null nothing is left
    /// out. No view is told, so call it before the album or the menu's check looks at the data.
    /// </summary>
    void Fill(IEnumerable<SetData> sets, CardData? except = null)
    {
        var user = Album.UserData;
        foreach (var card in sets.SelectMany(set => set.Cards).Where(card => card != except))
            user.Add(card);
        Album.SaveUserData(user);
    }

    void Open()
    {
        _game.App.MainMenu.View!.OnTabButtonPressed(MainMenuTabType.Collections);
        _player.Wait(0.5f);
    }

    void See<T>()
        where T : UIView => _player.WaitUntil(() => _player.World.Root.Find<T>() is not null);

    // He taps until it is gone, and what has opened it with it.
    void Leave<T>()
        where T : UIView
    {
        // The base type names no view in particular, so there is nothing to wait for. Twelve taps
        // over six seconds get past whatever may be open, and nothing is checked.
        if (typeof(T) == typeof(UIView))
            for (int i = 0; i < 12; i++)
            {
                _player.Tap(new Vector2(0, -1000));
                _player.Wait(0.5f);
            }
        else
        {
            // It waits for the view to appear first; otherwise one that has not opened yet would
            // pass for one already gone.
            See<T>();
            _player.TapUntil(() => _player.World.Root.Find<T>() is null);
        }
    }
}
