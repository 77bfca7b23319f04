using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Level;
using TessaSort.Meta;
using TessaSort.Screens;

namespace TessaSort.Month;

/// <summary>A player's days, one evening after the other. The game is whole, but for the levels: what is lived here lies between them.</summary>
sealed class Life : IDisposable
{
    public const string Playing = "levels";
    public const string Buying = "buying";

    // In seconds: he looks at the menu before he plays, and a little between levels.
    const float FirstMinute = 60;
    const float Break = 8;

    const float HoldTime = 2;

    // A view that is still there then keeps him for ever.
    const float Patience = 600;

    static readonly TimeSpan Pause = TimeSpan.FromHours(1);

    readonly Person _person;
    readonly Diary _diary;
    readonly Camera? _camera;
    readonly Levels _levels;
    readonly Chores _chores;
    Answers _answers;

    public Life(Person person, int seed, Diary diary, Ledger ledger, Camera? camera)
    {
        (_person, _diary, Ledger, _camera) = (person, diary, ledger, camera);
        Player = new(device =>
        {
            device.World.Screen.Resize(Camera.Size);
            Game = new(device);
            Game.Economy.RewardManager.Given += Given;
            Coin.LogEconomyEvent += (_, placement, coins) => Ledger.Spent(placement, coins);
            return Game;
        })
        {
            FramesPerSecond = 6,
        };
        var chance = new Random(seed);
        _levels = new(this, person.IsCurious, chance);
        _chores = new(this, chance);
        _answers = new(Player, person.IsCurious);
    }

    public Player Player { get; }

    public Game Game { get; private set; } = null!;

    public Ledger Ledger { get; }

    public int Wins { get; private set; }

    /// <summary>What the player does just now, for what belongs to no feature.</summary>
    public string Doing { get; set; } = "";

    public UIView? TopView => Player.World.Root.FindAll<UIView>().LastOrDefault(static view => view is { IsActive: true, IsOpen: true });

    MainMenuView? Menu => Player.World.Root.FindAll<MainMenuView>().FirstOrDefault(static menu => menu.IsActive);

    public void Dispose() => Player.Dispose();

    public void Live(DateTime evening, int wins)
    {
        Player.Time.Advance(evening - Player.Time.Calendar.DateTime);
        _diary.BeginDay(evening);
        Player.Restart();
        _answers = new(Player, _person.IsCurious);
        var today = _diary.Today;
        int stars = Game.Collections.CollectionsSystem.UserData.TotalEarnedStars;
        Look(FirstMinute, today.Greetings);
        _camera?.TakeMenu(Player, today.Number, Game.App.Level);
        while (today.Wins < wins && Player.Time.Calendar.Date == evening.Date)
            if (Game.Economy.LifeSystem.HasLife || _levels.FindLife())
                PlayLevel(today);
            else
            {
                today.Waits++;
                Player.Time.Advance(Pause);
            }
        if (_person.BuysPass && today.Number == Chores.DayOfPass)
            _chores.BuyPass();
        Ledger.Found(Game.Collections.CollectionsSystem.UserData.TotalEarnedStars - stars);
        (today.Level, today.Coins) = (Game.App.Level, Game.Economy.Coin.Balance);
    }

    /// <summary>Waits, and answers whatever comes.</summary>
    /// <param name="greetings">Gets what comes by itself.</param>
    public void Look(float seconds, ICollection<string>? greetings = null)
    {
        double end = Player.World.Clock.Now + seconds;
        UIView? greeting = null;
        while (Player.World.Clock.Now < end || TopView is not null)
        {
            if (Player.World.Clock.Now > end + Patience)
                throw new TimeoutException($"Day {_diary.Today.Number}, level {Game.App.Level}, {Doing}: {TopView} does not go.");
            if (TopView is { } view)
            {
                Player.Wait(1);
                // What opens from there is the player's wish.
                if (Menu is not null && Game.App.MainMenu.Queue.Shown is { } shown && shown != greeting)
                    greetings?.Add(Diary.NameOf(greeting = shown));
                See(view);
                _answers.Give(view);
            }
            Build();
            Player.Frame();
        }
        _diary.Saw(Game);
    }

    public void See(UIView view)
    {
        // What is won needs no introduction.
        if (
            view is not (RewardStage and not BoosterUnlockView or EconomyAnimationView or LevelCompleteView)
            && _diary.Met(Diary.NameOf(view), Game.App.Level)
        )
            _camera?.Take(Player, _diary.Today.Number, Game.App.Level, view.GetType().Name);
    }

    /// <summary>As the player does it, but whoever looks for the reason of an endless wait hears where he was.</summary>
    public void WaitUntil(Func<bool> condition)
    {
        try
        {
            Player.WaitUntil(condition);
        }
        catch (TimeoutException exception)
        {
            var seen = Player.World.Root.Children.Where(static node => node.IsActive);
            throw new TimeoutException($"Day {_diary.Today.Number}, level {Game.App.Level}, {Doing}: {string.Join(", ", seen)}", exception);
        }
    }

    void PlayLevel(Diary.Day today)
    {
        Doing = Playing;
        WaitUntil(() =>
        {
            TopView?.Close();
            Build();
            if (Menu is { IsLeaving: false } menu)
                menu.PlayLevel();
            return Game.Level.GameState.GameLoop is { IsBuilt: true } && Player.World.Root.Find<Loading>() is not { IsActive: true };
        });
        if (_levels.Play())
            (Wins, today.Wins) = (Wins + 1, today.Wins + 1);
        else
        {
            today.Losses++;
            Ledger.Spent("lost levels", lives: 1);
        }
        WaitUntil(() =>
        {
            if (TopView is { } view)
            {
                See(view);
                _answers.Give(view);
            }
            return Menu is not null;
        });
        Doing = "menu";
        Look(Break);
        if (_person.IsCurious)
            _chores.Do();
    }

    // What his levels have brought goes into his island, as long as he holds the button. He may let go, and press again.
    void Build()
    {
        var building = Player
            .World.Root.FindAll<MetaUpgradeView>()
            .FirstOrDefault(static view => view is { IsActive: true, IsTouchable: true });
        if (building is null)
            return;
        var point = building.Source;
        Player.Device.Pointer.Press(point);
        Player.Wait(HoldTime);
        Player.Device.Pointer.Release(point);
    }

    void Given(Feature feature, IReadOnlyList<IAPReward> rewards)
    {
        // What he has paid for is no gain.
        if (Doing == Buying)
            return;
        foreach (var reward in rewards)
            Ledger.Got(feature == Feature.None ? $"({Doing})" : $"{feature}", reward);
        _diary.Today.Gifts += feature == Feature.None ? 0 : 1;
    }
}
