/*
 * Drives the sticker hunt on its screen from invitation to end, with a document of three small
 * stages and a clock set to the event's first day. Apart from the newcomer's test, each calls
 * Begin to get past the invitation and the tutorial. Progress is then made either by tapping what
 * Cards returns or by calling the event's system directly. Run, Hunt and Balance are read through
 * the current game on each use, so they follow the state as stages pass.
 */
using System.Numerics;
using TessaSort.Analytics;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Events;
using TessaSort.LiveOps;

namespace TessaSort.Tests.Events;

/// <summary>Three small stages, from Thursday to Sunday.</summary>
public sealed class StickerHuntTests : IDisposable
{
    const string Rules = """
        {
          "FeatureEnabled": true, "MinLevel": 5, "StartDay": 4, "EndDay": 0, "StartingTokensCount": 6, "Multipliers": [2], "RevealAllEnabled": true,
          "RvHintEnabled": true, "DeadMovesToShowHint": 2, "HintPerRV": 2, "HintRVCap": 2, "UsableStickersCount": 40,
          "StageRewards": [
            {"RewardsForStage": [{"Type": "Coin", "Amount": 20}]},
            {"RewardsForStage": [{"Type": "Coin", "Amount": 40}]},
            {"RewardsForStage": [{"Type": "Coin", "Amount": 70}]}
          ],
          "StagesData": [
            {"Width": 3, "Height": 2, "AllowedStickers": [{"Size": 2, "MaxCountAllowed": 1}, {"Size": 3, "MaxCountAllowed": 1}]},
            {"Width": 3, "Height": 3, "AllowedStickers": [{"Size": 2, "MaxCountAllowed": 1}]},
            {"Width": 2, "Height": 2, "AllowedStickers": [{"Size": 2, "MaxCountAllowed": 1}]}
          ]
        }
        """;

    static readonly DateTime Thursday = new(2026, 12, 10, 10, 0, 0);

    readonly Player _player;
    Game _game = null!;

    public StickerHuntTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Schedule(device, "StickerHunt");
            Documents.Give(device, "StickerHuntRemoteConfig", Rules);
            return _game = Menus.Start(device, 5);
        });
        _player.GoTo(Thursday);
    }

    StickerHuntSystem Hunt => _game.Events.StickerHunt;

    StickerHuntSaveData Run => Hunt.UserData;

    int Balance => _game.Economy.Coin.Balance;

    public void Dispose()
    {
        // The player is closed before the check, so errors raised while closing count too.
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void A_newcomer_is_led_to_his_first_sticker_and_finds_the_same_cards_after_a_restart()
    {
        _player.Tap("Let’s go!");
        _player.WaitUntil(() => _player.World.Root.Find<StickerHuntViewTutorial>() is not null);
        _player.Wait(0.5f);
        // Found before the first tap. The first stage has one sticker of 2 cells and one of 3, so
        // this is the one of 2.
        int smallest = Run.PieceDataList.MinBy(static piece => piece.Area())!.Type;
        // Wherever he taps, only the right card answers.
        foreach (int left in new[] { 5, 4 })
        {
            // There are 6 flips at the start. A round taps the whole table but may spend one flip,
            // hence 5 and then 4, and the two cards turned make up the sticker of two cells.
            foreach (var card in Cards())
                _player.Tap(card);
            Assert.Equal(left, Run.CardsCount);
            _player.Frame();
        }
        Assert.True(Run.IsPieceCollected(smallest));
        _player.Wait(3);
        Assert.Null(_player.World.Root.Find<StickerHuntViewTutorial>());
        Hunt.LevelComplete();
        var (grid, flips) = (Run.LevelGrid.Grid, Run.CardsCount);
        // 4 flips were left, and a won level adds the multiplier, 2.
        Assert.Equal(6, flips);
        _player.ReturnToMenu();
        Open();
        Assert.Equal(grid, Run.LevelGrid.Grid);
        Assert.Equal(grid.Count(static type => type >= 0), Cards().Count);
    }

    [Fact]
    public void Whenever_the_game_is_killed_after_the_last_card_a_stage_is_paid_once()
    {
        Begin();
        var chance = new Random(5);
        int before = Balance;
        // The sums run on over the stages: 20, then 20 + 40, then 60 + 70.
        foreach (int sum in new[] { 20, 60, 130 })
        {
            Open();
            // The largest stage has 9 cells, and the loop below picks sticker cells alone, so 9
            // flips are enough for it.
            Hunt.GiveCardFlips(9);
            int stage = Run.StageIndex;
            while (Run.StageIndex == stage)
            {
                var run = Run;
                _player.Tap(
                    Cards().Find(card => run.LevelGrid.Grid[card.X + card.Y * run.LevelGrid.Width] > 0)
                        ?? throw new InvalidOperationException("No card is left.")
                );
            }
            for (int kill = 0; kill < 4; kill++)
            {
                // Each interruption falls at a random moment after the last card, and a tap at
                // each multiple of 40 gets in the way as well: from 130 frames, the taps come at
                // 120, 80 and 40.
                for (int frames = chance.Next(200); frames > 0; frames--)
                    if (frames % 40 == 0)
                        _player.Tap(Vector2.Zero);
                    else
                        _player.Frame();
                _player.ReturnToMenu();
                // After the last stage the event may already have ended, and then there is no
                // album to open.
                if (Hunt.State != GameEventState.Inactive)
                    Open();
            }
            // The balance is compared once nothing is owed and the reward has left the screen;
            // before that the coins might still be on their way.
            _player.TapUntil(() => Hunt.OwedStages.Count == 0 && _player.World.Root.Find<RewardStage>() is null);
            _player.ReturnToMenu();
            Assert.Equal((before + sum, stage + 1), (Balance, Run.StageIndex));
        }
        // Three finished stages make one win of the hunt, however often the menu was entered in
        // between.
        Assert.Equal(1, _game.Level.UserStats.LifetimeStickerHuntWins.Value);
    }

    [Fact]
    public void Fast_fingers_turn_each_card_once_and_the_next_stage_waits_for_its_cards()
    {
        List<string> heard = [];
        Begin();
        AnalyticsEvents.LogItemCollected += (placement, _, _) => heard.Add(placement);
        Open();
        Hunt.GiveCardFlips(50);
        _player.Frame();
        // The inner loop goes on through its list after the stage has ended, so late taps land
        // when the next stage is already current, and none may turn a card there. The limit of 400
        // rounds ends the loop if the taps get nowhere.
        for (int i = 0; i < 400 && Run.StageIndex < 1; i++)
            foreach (var card in Cards())
                _player.Tap(card);
        Assert.Equal((1, 0), (Run.StageIndex, Run.LevelGrid.Grid.Count(static type => type < 0)));
        // 6 starting flips and 50 given make 56. Each is either still in hand or counted as a
        // move, so no tap has cost a flip without a move.
        Assert.Equal(56, Run.CardsCount + Run.TotalMovesCount);
        _player.WaitUntil(() => _player.World.Root.Find<RewardStage>() is not null);
        _player.TapUntil(() => _player.World.Root.Find<RewardStage>() is null);
        // The second stage is 3 by 3, so 9 active cards mean that it is laid out whole.
        _player.WaitUntil(() => Cards().Count == 9 && !_player.Find<StickerHuntView>().IsStageCompletionAnimating);
        Assert.Equal(["sticker_hunt_stage_reward_0"], heard);
    }

    [Fact]
    public void What_is_left_when_it_is_over_may_be_used_and_then_becomes_a_booster_once()
    {
        Begin();
        Hunt.LevelComplete();
        // Four days after Thursday it is Monday, past the last day of the event.
        _player.Time.Advance(TimeSpan.FromDays(4));
        Assert.False(_game.Economy.RewardHandler.Takes(RewardTypes.CardFlips));
        _player.ReturnToMenu();
        // Nobody presses the icon here. With 6 + 2 flips left over, the album opens by itself.
        _player.WaitUntil(() => _player.World.Root.Find<StickerHuntView>() is not null);
        _player.Find<StickerHuntView>().Close();
        int before = _game.Economy.RewardHandler.CountOf(RewardTypes.Shuffle);
        _player.ReturnToMenu();
        _player.WaitUntil(() => _player.World.Root.Find<GameEventEndView>() is not null);
        // Leaving the end view before collecting must not lose the booster, and coming back after
        // collecting must not bring a second one.
        _player.ReturnToMenu();
        _player.Tap("Collect");
        _player.Frame();
        _player.ReturnToMenu();
        _player.Wait(1);
        Assert.Equal((GameEventState.Inactive, before + 1), (Hunt.State, _game.Economy.RewardHandler.CountOf(RewardTypes.Shuffle)));
    }

    [Fact]
    public void A_hint_that_is_earned_when_a_stage_ends_is_kept_for_the_next()
    {
        Begin();
        Open();
        Hunt.GiveCardFlips(9);
        // The first stage is 3 wide, hence the 3 in both sums. The loop ends as soon as the stage
        // does, so ShowHint comes when the next stage is already current.
        while (Run.StageIndex == 0)
            Hunt.TryPieceReveal(
                Run.LevelGrid.Grid.FindIndex(static type => type > 0) % 3,
                Run.LevelGrid.Grid.FindIndex(static type => type > 0) / 3
            );
        _player.Find<StickerHuntView>().ShowHint(1);
        _player.ReturnToMenu();
        Assert.Equal((1, 1), (Run.KeptHints, Run.HintRVCount));
        Open();
        _player.TapUntil(() => Run.KeptHints == 0);
        // One hint was kept, so exactly one card of the new stage lies turned.
        Assert.Single(Run.LevelGrid.Grid, StickerHuntGridSaveData.Turned);
    }

    // He is in it, and knows how it is played.
    void Begin()
    {
        Hunt.MainMenuIconPressed();
        Hunt.InviteAccepted();
        // Without this the tutorial would still be due, and during it only the right card answers
        // a tap.
        Hunt.TutorialShown();
        _player.ReturnToMenu();
    }

    void Open()
    {
        // The event may have opened the album by itself, and then the icon is not pressed again.
        if (_player.World.Root.Find<StickerHuntView>() is null)
            Hunt.MainMenuIconPressed();
        _player.Wait(0.5f);
    }

    /// <summary>
    /// The result is a list of its own, so a loop that taps its cards is not disturbed when cards
    /// become inactive.
    /// </summary>
    List<StickerHuntViewPiece> Cards() => [.. _player.World.Root.FindAll<StickerHuntViewPiece>().Where(static card => card.IsActive)];
}
