using System.Numerics;
using TessaSort.App;
using TessaSort.DevTools;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Level;
using TessaSort.Meta;
using TessaSort.Screens;
using TessaSort.Store;

namespace TessaSort.Tests.Level;

/// <summary>Plays the whole game, screens and cards included, as fast as it is told to.</summary>
sealed class Finger : IDisposable
{
    const int MostStacks = 300;
    const int StepsToBooster = 25;

    readonly Hand _hand;
    readonly float _drag;
    readonly float _pause;
    int _steps;

    /// <summary>Begins at a level, with so many seconds for a drag and after it.</summary>
    /// <param name="isQuiet">Nothing opens by itself in the main menu.</param>
    public Finger(int level, float drag, float pause, bool isQuiet = true)
    {
        (_drag, _pause) = (drag, pause);
        Player = new(device =>
        {
            if (Game is null && isQuiet)
                Documents.Silence(device);
            return Game = Menus.Start(device, level);
        });
        _hand = new(Player, new(1));
    }

    public Player Player { get; }

    public Game Game { get; private set; } = null!;

    /// <summary>Every now and then he helps himself with one of his boosters.</summary>
    public bool UsesBoosters { get; init; }

    public bool IsInMenu => Seen<MainMenuView>() is not null;

    /// <summary>From wherever the game is into the player's level.</summary>
    public void EnterLevel()
    {
        WaitForScreen();
        if (!IsInMenu)
            return;
        Player.Wait(0.7f);
        Player.WaitUntil(() =>
        {
            // A chest comes for a finished island.
            if (Seen<RewardStage>() is not null)
                Player.Tap(default(Vector2));
            // What has come by itself can wait, and what it brings is tapped away.
            else if (Seen<UIView>() is { } card)
                card.Close();
            else if (Seen<MetaUpgradeView>() is { IsTouchable: true } building)
                Hold(building);
            if (Seen<MainMenuView>() is { IsLeaving: false } menu)
                Player.Tap(Seen<Popup>() is null ? Player.PointOf(menu.Find<MainMenuPlayButton>()!) : default);
            return Seen<GameHud>() is not null;
        });
        WaitForScreen();
    }

    /// <summary>Through a level and the cards after it, to the main menu. What is too much for him is won by somebody else.</summary>
    public void PlayLevel()
    {
        EnterLevel();
        int level = Game.App.Level;
        int stacks = 0;
        for (; !IsInMenu; stacks++)
        {
            // What is just being won, or ends with a card, is not given up.
            if (
                stacks < MostStacks
                || Seen<Popup>() is not null
                || Game.Level.GameState.GameLoop is not { IsComplete: false, IsFail: false }
            )
                Step();
            else
                GiveUp();
        }
        if (stacks >= MostStacks && Game.App.Level == level)
            Game.App.Level.ApplyChange(1);
    }

    /// <summary>Puts down a stack, or does what a card asks for.</summary>
    public void Step()
    {
        // Who has spent all his coins buys some.
        if (Seen<StoreView>() is { } store)
        {
            Game.Economy.RewardHandler.GiveRewards([new(5000, RewardTypes.Coins)]);
            store.Close();
            Player.Wait(0.5f);
        }
        else if (Seen<Popup>() is { } card)
        {
            Player.Wait(0.5f);
            // Some leave by themselves, and in some a row of a table can be tapped, too.
            var answers = card.FindAll<Button>()
                .Where(static button => button is { IsActive: true, IsTouchable: true } and not RoundButton);
            if (answers.OrderBy(static button => button.Text.Length == 0).FirstOrDefault() is { } answer)
                Player.Tap(answer);
            Player.Wait(0.5f);
        }
        else if (UsesBoosters && ++_steps % StepsToBooster == 0)
            UseBooster(_steps / StepsToBooster);
        else if (!PutStack())
            Player.Wait(0.2f);
        Player.Wait(_pause);
    }

    // What his levels have brought goes into his island.
    void Hold(MetaUpgradeView building)
    {
        var point = building.Source;
        Player.Device.Pointer.Press(point);
        Player.WaitUntil(() => building is not { IsActive: true, IsTouchable: true });
        Player.Device.Pointer.Release(point);
    }

    void UseBooster(int turn)
    {
        if (Player.World.Root.FindAll<BoosterButton>().ToArray() is not { Length: > 0 } buttons)
            return;
        Player.Tap(buttons[turn % buttons.Length]);
        Player.Wait(0.6f);
        // He points at the first stacks, and gives up when that leads nowhere.
        foreach (var cell in Game.Board.GridSystem.Cells.Values.Where(cell => cell.Blocks.Count > 0).Take(2).ToArray())
        {
            if (Seen<BoosterOverlay>() is null)
                return;
            Player.Tap(Player.Find<LevelScene>().Camera.ToCanvas(cell.WorldPosition));
            Player.Wait(1);
        }
        if (Seen<BoosterOverlay>()?.Find<RoundButton>() is { } close)
            Player.Tap(close);
    }

    void GiveUp()
    {
        Player.Tap(Player.Find<RoundButton>());
        Player.Wait(0.5f);
        if (Seen<InGameSettings>() is { } pause)
            Player.Tap(pause.FindAll<Button>().ToArray()[^2]);
        Player.Wait(2);
        WaitForScreen();
    }

    public void Dispose()
    {
        Player.Dispose();
        Assert.Empty(Player.Errors);
    }

    void WaitForScreen() => Player.WaitUntil(() => Seen<Loading>() is null);

    T? Seen<T>()
        where T : Node => Player.World.Root.FindAll<T>().FirstOrDefault(node => node.IsActive);

    bool PutStack() => Seen<GameHud>() is not null && _hand.PutStack(Game.Board, _drag);
}
