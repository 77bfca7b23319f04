using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;
using TessaSort.Events;
using TessaSort.LiveOps;
using TessaSort.Store;

namespace TessaSort.Month;

/// <summary>What a curious player does in the main menu: he takes what is his, and plays what waits for him.</summary>
sealed class Chores(Life life, Random chance)
{
    public const int DayOfPass = 6;
    const int StarsForPack = 150;

    // Who has more coins plays with them.
    const int Plenty = 1000;

    Game Game => life.Game;

    IRewardManager Rewards => Game.Economy.RewardManager;

    public void Do()
    {
        life.Doing = "menu";
        Game.Meta.MetaWorldsSystem.Build(Game.Meta.MetaCurrencyUnConsumed);
        if (Game.DailyRewards.Data.ClaimFreeReward() is { } daily)
            See(Rewards.PayRoutine(daily));
        if (Game.SpinWheel.SpinWheelData.UseFreeSpin() is { } prize)
            See(Rewards.PayRoutine(new(Feature.FreeSpinWheel, prize)));
        DoMissions();
        JoinOne();
        TakeAll();
        FindStickers(Game.Events.StickerHunt);
        LayDonuts(Game.Events.DonutCraze);
        RollDice();
        TradeStars();
        life.Look(1);
    }

    /// <summary>The season's pass, when he has seen a little of it.</summary>
    public void BuyPass()
    {
        life.Doing = "store";
        Game.Store.IAPStore.Goods.GiveOrder("pass", IAPItems.UltimateGoldPass, IAPRecordStatus.Valid, new Dictionary<string, object?>());
        life.Look(3);
    }

    void DoMissions()
    {
        var quest = Game.Quests.WeeklyQuestSystem;
        foreach (var mission in quest.SaveData.WeekUserData)
            quest.CardClaimed(mission.MissionId);
        foreach (var chest in quest.GetCurrentWeekRewards())
            if (quest.ClaimRewards(chest) is { } gift)
                See(Rewards.PayRoutine(gift));
    }

    // What is new shines, and he looks into one thing at a time.
    void JoinOne()
    {
        var schedule = Game.LiveOps.GameEventsConfig;
        var entries = schedule.GetLeftHandEvents().Where(entry => !schedule.IsLocked(entry));
        if (
            entries.Select(entry => schedule.Find(entry.GetEventType())).OfType<IGameEvent>().FirstOrDefault(static one => !one.IsActive) is
            { } next
        )
        {
            next.MainMenuIconPressed();
            life.Look(1);
            // Not each has an invitation that looks like one.
            if (!next.IsActive)
                next.InviteAccepted();
            life.Look(1);
        }
    }

    void TakeAll()
    {
        if (Game.BattlePass.ClaimableSlots.ToArray() is { Length: > 0 } slots)
        {
            Game.BattlePass.Claim(slots);
            life.Look(1);
        }
        foreach (var one in Game.LiveOps.GameEventsConfig.Events.OfType<IGameEvent>().Where(static one => one.IsOwing).ToArray())
            for (int taps = 0; one.IsOwing && taps < 12; taps++)
            {
                if (!life.Player.World.Root.FindAll<UIView>().Any(static view => view.IsOpen))
                    one.MainMenuIconPressed();
                life.Player.Wait(0.7f);
                var answer = life.Player.World.Root.FindAll<Button>().LastOrDefault(IsCollect);
                life.Player.Tap(answer?.Middle ?? Vector2.Zero);
            }
        life.Look(1);
    }

    void FindStickers(StickerHuntSystem hunt)
    {
        while (
            hunt is { State: GameEventState.Active, UserData: { CardsCount: > 0, LevelGrid: var cards } run } && !run.HasCompletedAllStages
        )
        {
            int[] covered = [.. Enumerable.Range(0, cards.Grid.Count).Where(cell => cards.Grid[cell] >= 0)];
            int cell = covered[chance.Next(covered.Length)];
            hunt.TryPieceReveal(cell % cards.Width, cell / cards.Width);
        }
    }

    // He remembers what was wrong.
    void LayDonuts(DonutCrazeSystem craze)
    {
        while (craze is { State: GameEventState.Active, UserData: { HasEnoughTokens: true, DonutsCount: > 0 } run })
        {
            int place = Array.IndexOf(run.CurrentPattern, DonutCrazeSaveData.None);
            int[] types = [.. Enumerable.Range(1, run.BoardsData.Count).Except(run.CurrentPattern)];
            int[] likely = [.. types.Where(type => run.Patterns.SkipLast(1).All(earlier => earlier[place] != type))];
            var choice = likely.Length > 0 ? likely : types;
            craze.PiecePlaced(choice[chance.Next(choice.Length)]);
        }
    }

    void RollDice()
    {
        var dice = Game.Collections.RollAndWin.RollAndWinSystem;
        while (
            dice.IsActive
            && (dice.FirstTime || dice.DiceRollsCount > 0 || Game.Economy.Coin.Balance > Plenty)
            && dice.RollDices(dice.GetRollType()) is { } result
        )
            See(dice.GiveReward(result));
    }

    void TradeStars()
    {
        var album = Game.Collections.CollectionsSystem;
        while (album.UserStarsCount >= StarsForPack && album.CanGiveCardPacks() && album.PurchaseWithStars(StarsForPack, "stars", 1))
        {
            life.Ledger.Spent("star chests", stars: StarsForPack);
            See(Rewards.GiveRewardRoutine(new(Feature.Collections, new IAPReward(1, RewardTypes.UniqueSixCardsPack))));
        }
    }

    void See(IEnumerator<Wait> show)
    {
        var routine = life.Player.World.Root.Run(show);
        life.Look(0.5f);
        life.WaitUntil(() =>
        {
            life.Look(0.3f);
            return routine.IsOver;
        });
    }

    static bool IsCollect(Button button) => button is { IsActive: true, Text: "Collect" or "Collect all" or "Break it!" };
}
