using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Events;
using TessaSort.Level;
using TessaSort.LiveOps;

namespace TessaSort.Shots;

/// <summary>A weekend of the sticker hunt.</summary>
static class StickersPage
{
    /// <param name="stage">How many stages are finished.</param>
    /// <param name="turned">Cards that are turned in the next one.</param>
    /// <param name="flips">What the player has left then.</param>
    public static StickerHuntSystem Play(Device device, EconomyContent economy, int stage, int turned, int flips)
    {
        var level = new LevelContent(device, new(device, economy.App), economy, new());
        var hunt = new StickerHuntSystem(new(level, new()), level);
        string rules = File.ReadAllText(Assets.PathOf("remote/StickerHuntRemoteConfig.json"));
        // It comes today, and to this player.
        hunt.RemoteConfig.RemoteJsonVariable.SetValue(
            rules.Replace("\"StartDay\": 4", "\"StartDay\": 0").Replace("\"EndDay\": 0", "\"EndDay\": 6").Replace("60,", "1,")
        );
        hunt.MainMenuIconPressed();
        hunt.InviteAccepted();
        device.World.Root.Find<GameEventInviteView>()!.Destroy();
        device.World.Root.Find<StickerHuntView>()!.Destroy();
        hunt.GiveCardFlips(1000);
        while (hunt.UserData.StageIndex < stage)
            hunt.TryPieceReveal(Next(hunt) % hunt.UserData.LevelGrid.Width, Next(hunt) / hunt.UserData.LevelGrid.Width);
        var grid = hunt.UserData.LevelGrid;
        for (int i = 0; i < turned; i++)
            hunt.TryPieceReveal(i * 7 % grid.Grid.Count % grid.Width, i * 7 % grid.Grid.Count / grid.Width);
        hunt.GiveCardFlips(flips - hunt.UserData.CardsCount);
        _ = hunt.TakeStages(default);
        return hunt;
    }

    /// <summary>The player turns a card each second, and always knows which.</summary>
    public static IEnumerator<Wait> Find(Device device, StickerHuntSystem hunt)
    {
        var view = device.World.Root.Find<StickerHuntView>()!;
        while (view.IsThere())
        {
            yield return Wait.Seconds(0.6f);
            (device.World.Root.Find<RewardStage>() as ITouchable)?.Pressed(null!);
            var cards = view.FindAll<StickerHuntViewPiece>().ToList();
            int next = Next(hunt);
            if (next >= 0 && next < cards.Count && !view.IsStageCompletionAnimating)
                cards[next].Clicked!();
        }
    }

    /// <summary>The player wants to turn a card, and has no flips. After three seconds he takes what he is offered.</summary>
    public static void Ask(Device device, StickerHuntSystem hunt, bool isNew)
    {
        if (!isNew)
            hunt.CardFlipsRvShown();
        hunt.GiveCardFlips(-hunt.UserData.CardsCount);
        var view = device.World.Root.Find<StickerHuntView>()!;
        device.World.Root.After(0.5f, () => view.FindAll<StickerHuntViewPiece>().First(static card => card.Visible).Clicked!());
        device.World.Root.After(
            3,
            () => view.Find<StickerHuntCardFlipsRvBooster>()!.FindAll<Button>().First(static button => button.Visible).Clicked?.Invoke()
        );
    }

    static int Next(StickerHuntSystem hunt) => hunt.UserData.LevelGrid.Grid.FindIndex(static type => type > 0);
}
