using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Events;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Meta;
using TessaSort.Offers;
using TessaSort.Screens;
using TessaSort.Social;

namespace TessaSort.Month;

/// <summary>
/// A player's days, one evening after the other. The game is whole, but its levels end as often well as they do for somebody calm: what is
/// lived here is all that lies between them.
/// </summary>
sealed class Life : IDisposable
{
    const string Levels = "levels";
    const string Bought = "bought";
    const int MinutesPerLevel = 3;
    const int MinutesPerLife = 30;

    // What is still there then is not left by answers.
    const int MostAnswers = 12;

    // With these the player takes what is his.
    static readonly string[] Thanks = ["Continue", "Claim", "Collect", "Collect all"];

    // He looks at the menu before he plays.
    const float FirstMinute = 60;

    // Who has fewer coins keeps them for a worse day.
    const int Savings = 200;

    // Most see too late that they are about to lose.
    const float ShareNoticed = 0.4f;

    // Not every level is worth it.
    const float ShareOfRevives = 0.6f;

    // One that he has yet to know is a little harder than one that grows milder with each try.
    const float MilderPerTry = 0.7f;

    readonly Person _person;
    readonly Diary _diary;
    readonly Ledger _ledger;
    readonly Camera? _camera;
    readonly Random _chance = new(7);
    readonly Dictionary<string, float> _failRates = MMRConfig.ExtractFailRateOfLevels(
        File.ReadAllText(Assets.PathOf("levels/fail-rates.csv"))
    );
    readonly Dictionary<UIView, int> _answers = [];
    int _tries;

    public Life(Person person, Diary diary, Ledger ledger, Camera? camera)
    {
        (_person, _diary, _ledger, _camera) = (person, diary, ledger, camera);
        Player = new(device =>
        {
            device.World.Screen.Resize(Camera.Size);
            Game = new(device);
            Game.Economy.RewardManager.Given += Given;
            Coin.LogEconomyEvent += (_, placement, coins) => _ledger.Spent(placement, coins);
            return Game;
        })
        {
            FramesPerSecond = 6,
        };
    }

    public Player Player { get; }

    public Game Game { get; private set; } = null!;

    public int Wins { get; private set; }

    /// <summary>What the player does just now, for what belongs to no feature.</summary>
    public string Doing { get; set; } = "";

    MainMenuView? Menu => Player.World.Root.FindAll<MainMenuView>().FirstOrDefault(menu => menu.IsActive);

    UIView? TopView => Player.World.Root.FindAll<UIView>().LastOrDefault(view => view is { IsActive: true, IsOpen: true });

    public void Live(DateTime evening, int wins)
    {
        Player.Time.Advance(evening - Player.Time.Calendar.DateTime);
        _diary.BeginDay(evening);
        Player.Restart();
        _answers.Clear();
        var chores = new Chores(this, _chance);
        Look(FirstMinute, isFirst: true);
        int before = Wins;
        while (Wins < before + wins && Player.Time.Calendar.Date == evening.Date)
        {
            if (!Game.Economy.LifeSystem.HasLife && !FindLife())
                continue;
            PlayLevel();
            Look(8);
            if (_person.IsCurious)
                chores.Do();
        }
        chores.Shop(_person.Budget, _diary.Today.Number);
        var today = _diary.Today;
        (today.Level, today.Coins) = (Game.App.Level, Game.Economy.Coin.Balance);
    }

    /// <summary>Waits, and answers whatever comes.</summary>
    public void Look(float seconds, bool isFirst = false)
    {
        double end = Player.World.Clock.Now + seconds;
        bool wasGreeted = false;
        while (Player.World.Clock.Now < end || TopView is not null)
        {
            if (Player.World.Clock.Now > end + 600)
                throw new TimeoutException($"Day {_diary.Today.Number}, level {Game.App.Level}, {Doing}: {TopView} does not go.");
            if (TopView is { } view)
            {
                Player.Wait(1);
                // What opens from there is the player's wish.
                bool isGreeting = Menu is not null && Game.App.MainMenu.Queue.IsShowing;
                if (isFirst && isGreeting && !wasGreeted)
                    _diary.Today.Greetings.Add(Diary.NameOf(view));
                wasGreeted = isGreeting;
                See(view);
                Answer(view);
            }
            else
                wasGreeted = false;
            Build();
            Player.Frame();
        }
        foreach (var one in Game.LiveOps.GameEventsConfig.Events.Where(static one => one.IsActive))
            _diary.Today.Events.Add(one.Type);
        foreach (
            var button in Player.World.Root.FindAll<MainMenuButton>().Where(static button => button.State != MainMenuButtonState.Locked)
        )
            if (button.Title is { } title)
                _diary.Met($"    menu: {title}", Game.App.Level);
    }

    public void Dispose() => Player.Dispose();

    void See(UIView view)
    {
        // What is won needs no introduction.
        if (view is not (RewardStage or EconomyAnimationView or LevelCompleteView) && _diary.Met(Diary.NameOf(view), Game.App.Level))
            _camera?.Take(Player, _diary.Today.Number, Game.App.Level, view.GetType().Name);
    }

    // Who is curious takes what is offered, as long as it costs nothing. The others only want to go on.
    void Answer(UIView view)
    {
        int answers = _answers[view] = _answers.GetValueOrDefault(view) + 1;
        var button = view.FindAll<Button>().Where(IsAnswer).MaxBy(static one => (Array.IndexOf(Thanks, one.Text), one.Size.X * one.Size.Y));
        if (view is RewardStage or ITouchable)
            Player.Tap(Vector2.Zero);
        else if (answers > MostAnswers)
            view.Close();
        else if (
            button is not null
            && (
                IsGift(view) && (view is SpinWheelView || Thanks.Contains(button.Text)) || _person.IsCurious && IsInvitation(view)
                    ? answers < 5
                    : answers is 3 or 4
            )
        )
            Player.Tap(button);
        else
            ((IView)view).GoBack();
    }

    // Their one button lets the player in.
    static bool IsInvitation(UIView view) =>
        view is GameEventInviteView or RaceEventInviteView or CollectionStartedView or RollAndWinInviteView or SpecialMetaInviteView;

    // It takes what he is given.
    static bool IsGift(UIView view) =>
        view
            is ArcheryEventRewardCollectView
                or ArcheryEventView
                or DailyRewardsView
                or GameEventEndView
                or LeagueTabView
                or LevelCompleteView
                or SpecialMetaCompletedView
                or SpecialMetaEndedView
                or SpinWheelView;

    // What his levels have brought goes into his island, as long as he holds the button.
    void Build()
    {
        if (
            Player.World.Root.FindAll<MetaUpgradeView>().FirstOrDefault(view => view is { IsActive: true, IsTouchable: true })
            is not { } building
        )
            return;
        var point = building.Source;
        Player.Device.Pointer.Press(point);
        WaitUntil(() => building is not { IsActive: true, IsTouchable: true });
        Player.Device.Pointer.Release(point);
    }

    static bool IsAnswer(Button button) =>
        button is { IsActive: true, IsTouchable: true, Price: null } and not RoundButton and not RVButton && !button.Text.Contains('$');

    // He buys lives when he can, and else comes back for some.
    bool FindLife()
    {
        var lives = Game.Economy.LifeSystem;
        int price = Game.Economy.EconomySystem.LivePrice * (lives.MaxLivesCount - lives.GetLivesCount());
        if (_person.IsCurious && Game.Economy.Coin.Balance >= price + Savings && Game.Economy.Coin.Spend(price, "lives"))
        {
            Doing = Bought;
            Game.Economy.RefillLives();
            Look(2);
            return true;
        }
        _diary.Today.Waits++;
        Player.Time.Advance(TimeSpan.FromMinutes(MinutesPerLife * 2));
        return false;
    }

    void PlayLevel()
    {
        Doing = Levels;
        WaitUntil(() =>
        {
            TopView?.Close();
            Build();
            if (Menu is { IsLeaving: false } menu)
                menu.PlayLevel();
            return Game.Level.GameState.GameLoop is { IsBuilt: true } && Player.World.Root.Find<Loading>() is not { IsActive: true };
        });
        Player.Time.Advance(TimeSpan.FromMinutes(MinutesPerLevel));
        var loop = Game.Level.GameState.GameLoop!;
        Work();
        bool isWon = IsWon();
        if (isWon)
            loop.Complete();
        else
            loop.Fail(FailReason.out_of_space);
        Player.Wait(1);
        if (!isWon && Revive())
        {
            isWon = true;
            WaitUntil(() => loop is { IsReviving: false, IsFail: false });
            loop.Complete();
        }
        if (isWon)
            (Wins, _diary.Today.Wins, _tries) = (Wins + 1, _diary.Today.Wins + 1, 0);
        else
        {
            (_diary.Today.Losses, _tries) = (_diary.Today.Losses + 1, _tries + 1);
            _ledger.Spent("lost levels", lives: 1);
        }
        WaitUntil(() =>
        {
            if (TopView is { } view)
            {
                See(view);
                Answer(view);
            }
            return Menu is not null;
        });
        Doing = "menu";
    }

    // Whoever looks for the reason wants to know where he was.
    public void WaitUntil(Func<bool> condition)
    {
        try
        {
            Player.WaitUntil(condition);
        }
        catch (TimeoutException)
        {
            var seen = Player.World.Root.Children.Where(static node => node.IsActive).Select(static node => node.GetType().Name);
            throw new TimeoutException($"Day {_diary.Today.Number}, level {Game.App.Level}, {Doing}: {string.Join(", ", seen)}");
        }
    }

    // What is cleared on the way counts for missions.
    void Work()
    {
        foreach (var color in new[] { HexType.Red, HexType.Blue, HexType.Green, HexType.Purple })
        foreach (int tiles in new[] { 10, 11, 10, _chance.Next(11, 17) })
            Game.Quests.WeeklyQuestSystem.OnCellMerged(null, color, tiles);
        Game.App.TotalAppTime.ApplyChange(MinutesPerLevel * 60);
    }

    // One in ten levels takes a slot. Who is about to lose helps himself with what he has.
    bool IsWon()
    {
        float risk = _failRates.GetValueOrDefault(Game.Level.GameState.LevelConfig!.Name, 0.25f) * MathF.Pow(MilderPerTry, _tries);
        var slots = Game.Level.ExtraSlotConfig;
        if (_person.IsCurious && _chance.NextSingle() < 0.1f && Game.Economy.Coin.Balance >= slots.CoinCost)
            Game.Economy.Coin.Spend(slots.CoinCost, "slots");
        for (int helps = 0; _chance.NextSingle() < risk; helps++)
        {
            var booster = Game.Level.BoosterSystem.All.Where(one => one is { IsUnlocked: true, Count: > 0 }).MaxBy(static one => one.Count);
            if (booster is null && helps == 0 && _chance.NextSingle() < ShareNoticed)
                booster = BuyBooster();
            if (booster is null || helps == 2 || _chance.NextSingle() > ShareNoticed || !booster.Used())
                return false;
            _ledger.Spent(booster.Name, boosters: 1);
            risk /= 2;
        }
        return true;
    }

    Booster? BuyBooster()
    {
        var booster = Game.Level.BoosterSystem.RefreshBooster;
        int price = booster.EconomyInfo.CoinPrice;
        if (
            !_person.IsCurious
            || !booster.IsUnlocked
            || Game.Economy.Coin.Balance < price + 2 * Savings
            || !Game.Economy.Coin.Spend(price, "boosters")
        )
            return null;
        Doing = Bought;
        Game.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(1, booster.Reward)));
        Doing = Levels;
        return booster;
    }

    // Whoever could pay twice for it does.
    bool Revive()
    {
        if (TopView is not LevelReviveView view || _chance.NextSingle() > ShareOfRevives)
            return false;
        // The first time it is free. What comes below is for money.
        var offer = view.FindAll<Button>().FirstOrDefault(static one => one is { IsActive: true, IsTouchable: true } and not RoundButton);
        if (2 * (offer?.Price ?? 0) > Game.Economy.Coin.Balance)
            return false;
        if (offer is null)
            return false;
        See(view);
        Player.Tap(offer);
        return true;
    }

    void Given(Feature feature, IReadOnlyList<IAPReward> rewards)
    {
        if (Doing == Bought)
            return;
        string source = feature == Feature.None ? $"({Doing})" : $"{feature}";
        foreach (var reward in rewards)
            _ledger.Got(source, reward);
        if (feature != Feature.None)
            _diary.Today.Gifts++;
    }
}
