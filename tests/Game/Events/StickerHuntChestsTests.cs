/*
 * Plays the sticker hunt's first two stages in a running game, then opens the info view and reads,
 * page by page, what the bubble of its chest tells. The local Finish uncovers stickers through the
 * event's system, while Ask works on the screen with taps and waits, so the stages are played
 * before the view is opened. The document gives each page a different prize, which lets the
 * amounts alone show which chest has answered.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Events;

namespace TessaSort.Tests.Events;

public sealed class StickerHuntChestsTests
{
    [Fact]
    public void Each_page_has_a_chest_that_tells_what_is_in_it_until_the_player_has_had_it()
    {
        Game game = null!;
        using var player = new Player(device =>
        {
            Documents.Silence(device);
            Documents.Schedule(device, "StickerHunt");
            Documents.Give(
                device,
                "StickerHuntRemoteConfig",
                """
                {"FeatureEnabled": true, "MinLevel": 1, "StartDay": 4, "EndDay": 0, "StartingTokensCount": 99, "UsableStickersCount": 40,
                 "StageRewards": [
                   {"RewardsForStage": [{"Type": "Coin", "Amount": 1}]}, {"RewardsForStage": [{"Type": "Coin", "Amount": 2}]},
                   {"RewardsForStage": [{"Type": "Coin", "Amount": 3}]},
                   {"RewardsForStage": [{"Type": "Coin", "Amount": 7}, {"Type": "Hammer", "Amount": 2}]}]}
                """
            );
            return game = Menus.Start(device, 5);
        });
        player.Time.Calendar = new(new DateTime(2026, 12, 10, 10, 0, 0), default);
        player.KillAndRestart();
        player.WaitForMenu(0);
        var hunt = game.Events.StickerHunt;
        hunt.MainMenuIconPressed();
        hunt.InviteAccepted();
        Finish(1);
        _ = hunt.TakeStages(default);
        // This one is full, and nobody has shown him yet what it wins.
        Finish(2);
        UIView.Open(() => new StickerHuntInfoView(hunt));
        player.Wait(1);
        // Page 0 was taken and says so. Page 1 is full but not taken, so it still lists its 2
        // coins. The last page joins 7 coins and 2 hammers to "7 2".
        Assert.Equal(["Collected", "2", "3", "7 2"], Enumerable.Range(0, 4).Select(Ask));
        Assert.Single(player.Find<StickerHuntInfoView>().FindAll<Seal>());

        void Finish(int stages)
        {
            while (hunt.UserData is { } run && run.StageIndex < stages)
            {
                // A positive type marks a sticker's cell that is still covered. In a grid 4 wide,
                // cell 6 is x 2, y 1.
                int cell = run.LevelGrid.Grid.FindIndex(static type => type > 0);
                hunt.TryPieceReveal(cell % run.LevelGrid.Width, cell / run.LevelGrid.Width);
            }
        }

        string Ask(int page)
        {
            player.Tap(player.Find<StickerHuntInfoView>().FindAll<StickerHuntViewChest>().ElementAt(page));
            player.Wait(0.5f);
            var bubble = player.World.Root.Find<Bubble>()!;
            string told =
                bubble is RewardBubble
                    ? string.Join(' ', bubble.FindAll<RewardItem>().Select(static item => item.Reward.Amount))
                    : bubble.Find<Label>()!.Text;
            // A tap elsewhere comes before the next question, since Find<Bubble> could otherwise
            // meet the old bubble.
            player.Tap(player.Find<StickerHuntInfoView>().FindAll<Banner>().First());
            player.Wait(0.3f);
            return told;
        }
    }
}
