/*
 * Plays the weekly quest in a whole running game: the tests tap its button and cards, let time
 * pass, and compare the saved quest data and the coin balance with what was earned. The start
 * callback puts the game into a field, and Quest and Of read through that field, so they follow it
 * across a restart. WaitForMenu has to come before the button is used, as it waits until the
 * button exists.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Level;
using TessaSort.Quests;
using TessaSort.Screens;

namespace TessaSort.Tests.Quests;

/// <summary>A player in whose week some missions are finished.</summary>
public sealed class WeeklyQuestViewTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public WeeklyQuestViewTests() =>
        _player = new(device =>
        {
            Documents.Silence(device, except: "WeeklyQuestRemoteConfig");
            return _game = Menus.Start(device, 45);
        });

    WeeklyQuestSystem Quest => _game.Quests.WeeklyQuestSystem;

    /// <summary>
    /// The errors are looked at after the player is disposed, so those that closing down raises
    /// count too.
    /// </summary>
    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void The_first_finished_mission_shows_the_player_what_it_is_good_for()
    {
        WaitForMenu();
        var button = _player.Find<WeeklyQuestButton>();
        Assert.Equal((MainMenuButtonState.New, 0), (button.State, button.News));
        _player.Tap(_player.Find<MainMenuPlayButton>());
        _player.WaitUntil(() =>
            _player.World.Root.Find<GameHud>() is not null && _player.World.Root.Find<GoalHudWeeklyQuestCard>() is not null
        );
        int coins = _game.Level.LevelCompleteRemoteConfig.FreeCoinsAmount;
        _game.Level.GameState.GameLoop!.Complete();
        _player.Frame();
        // One won level moves two missions: CompleteLevel by 1 and CollectCoins by the coins of
        // the level.
        Assert.Equal(
            (1, coins),
            (Of(WeeklyQuestMissionType.CompleteLevel).CollectedCount, Of(WeeklyQuestMissionType.CollectCoins).CollectedCount)
        );
        // Brings the mission far enough for a card to be claimable after the restart; without one,
        // First would throw below.
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.CompleteLevel, WeeklyQuestMissionSubType.None, 7);
        _player.Restart();
        _player.WaitUntil(() => _player.World.Root.Find<WeeklyQuestView>() is not null);
        _player.Wait(2);
        _player.Tap(_player.World.Root.FindAll<WeeklyQuestMissionCard>().First(card => card.IsClaimable));
        _player.Wait(2);
        Assert.Equal(3, Quest.SaveData.StarsCollected);
        _player.Restart();
        WaitForMenu();
        _player.Wait(3);
        // Nothing new was finished since the last visit, so this time the view does not open by
        // itself.
        Assert.Null(_player.World.Root.Find<WeeklyQuestView>());
    }

    [Theory]
    // He taps while the cards still show what is new, leaves while the stars fly, or the game is killed then.
    [InlineData(0.1f, 4, false)]
    [InlineData(0.1f, 0.3f, false)]
    [InlineData(3, 0, false)]
    [InlineData(0.1f, 0.3f, true)]
    [InlineData(3, 1.2f, true)]
    public void No_tap_is_lost_and_each_chest_comes_once(float before, float after, bool isKilled)
    {
        WaitForMenu();
        int coins = _game.Economy.Coin.Balance;
        Quest.DebugCompleteAllMissions();
        // Only coins are added up, over all chests, because the balance is what gets compared.
        int owed = Quest
            .GetCurrentWeekRewards()
            .SelectMany(chest => chest.Reward)
            .Where(item => item.Type == LiveOpsRewardType.Coin)
            .Sum(item => item.Amount);
        _player.Tap(_player.Find<WeeklyQuestButton>());
        _player.Wait(before);
        foreach (var card in _player.World.Root.FindAll<WeeklyQuestMissionCard>().ToList())
            _player.Tap(card);
        // The claims are in the save data right after the taps, before any star has landed. That
        // is why leaving or a kill cannot lose them.
        Assert.True(Quest.SaveData.IsAllCollected);
        _player.Wait(after);
        if (isKilled)
        {
            _player.KillAndRestart();
            WaitForMenu();
            _player.Tap(_player.Find<WeeklyQuestButton>());
        }
        else if (after < 1)
            _player.Find<WeeklyQuestView>().Close();
        _player.TapUntil(() => _game.Economy.Coin.Balance == coins + owed);
        // Eight more taps, a second apart, give a chest the chance to pay twice; the balance must
        // stay at coins + owed.
        for (int i = 0; i < 8; i++)
        {
            _player.Tap(default(System.Numerics.Vector2));
            _player.Wait(1);
        }
        Assert.Equal((coins + owed, 3), (_game.Economy.Coin.Balance, Quest.SaveData.Paid.Count));
    }

    [Fact]
    public void Whoever_comes_back_at_once_can_take_all_that_is_finished()
    {
        WaitForMenu();
        Quest.DebugCompleteAllMissions();
        _player.Tap(_player.Find<WeeklyQuestButton>());
        // The next card is just about to show what is new.
        _player.Wait(0.74f);
        _player.Find<WeeklyQuestView>().Close();
        _player.Tap(_player.Find<WeeklyQuestButton>());
        // Closing in the middle of the reveal must not leave a card behind that cannot be claimed.
        _player.Wait(5);
        Assert.All(_player.World.Root.FindAll<WeeklyQuestMissionCard>(), card => Assert.True(card.IsClaimable));
    }

    [Fact]
    public void It_opens_over_what_the_player_has_opened_himself()
    {
        WaitForMenu();
        // As the drawer does, where its card may lie.
        UIView.Open(() => new ComingSoonView(LocalizationKeywords.MainMenuMore));
        // Pressed directly, not by a tap on the screen, where the other view is open.
        _player.Find<WeeklyQuestButton>().Press();
        Assert.NotNull(_player.World.Root.Find<WeeklyQuestView>());
    }

    WeeklyQuestMissionSaveData Of(WeeklyQuestMissionType type) => Quest.SaveData.Find(type)!;

    void WaitForMenu()
    {
        _player.WaitForMenu(0);
        _player.WaitUntil(() => _player.World.Root.Find<WeeklyQuestButton>() is not null);
        _player.Wait(1);
    }
}
