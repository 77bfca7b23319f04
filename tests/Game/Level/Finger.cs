using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Level;
using TessaSort.Screens;

namespace TessaSort.Tests.Level;

/// <summary>Plays the whole game, sensibly but without thinking much, as fast as it is told to.</summary>
sealed class Finger : IDisposable
{
    const int MostStacks = 300;

    // Who always does the same sticks where that does not help.
    const int WhimOneIn = 4;

    readonly Random _random = new(1);
    readonly float _drag;
    readonly float _pause;

    /// <summary>Begins at a level, with so many seconds for a drag and after it.</summary>
    public Finger(int level, float drag, float pause)
    {
        (_drag, _pause) = (drag, pause);
        Player = new(device =>
        {
            bool isNew = Game is null;
            Game = new(device);
            if (isNew)
                Game.App.Level.SetValue(level);
            return Game;
        });
    }

    public Player Player { get; }

    public Game Game { get; private set; } = null!;

    public bool IsInMenu => Seen<MainMenuScene>() is not null;

    /// <summary>From wherever the game is into the player's level.</summary>
    public void EnterLevel()
    {
        WaitForScreen();
        if (Seen<MainMenuScene>() is not { } menu)
            return;
        Player.Wait(0.7f);
        Player.Tap(menu.FindAll<Button>().First(button => button is not RoundButton));
        Player.WaitUntil(() => Seen<GameHud>() is not null);
        WaitForScreen();
    }

    /// <summary>Through a level and the cards after it, to the main menu. What is too much for him is won by somebody else.</summary>
    public void PlayLevel()
    {
        EnterLevel();
        for (int stacks = 0; !IsInMenu; stacks++)
        {
            if (stacks < MostStacks)
                Step();
            else
                GiveUp();
        }
    }

    /// <summary>Puts down a stack, or does what a card asks for.</summary>
    public void Step()
    {
        if (Seen<Popup>() is { } card)
        {
            Player.Wait(0.5f);
            Player.Tap(card.FindAll<Button>().First(button => button is not RoundButton));
            Player.Wait(0.5f);
        }
        else if (!PutStack())
            Player.Wait(0.2f);
        Player.Wait(_pause);
    }

    void GiveUp()
    {
        Player.WaitUntil(() => Seen<Popup>() is null && Seen<GameHud>() is not null);
        Player.Tap(Player.Find<RoundButton>());
        Player.Wait(0.5f);
        Player.Tap(Seen<PauseGameView>()!.FindAll<Button>().Last(button => button is not RoundButton));
        Player.WaitUntil(() => IsInMenu);
        WaitForScreen();
        Game.App.Level.ApplyChange(1);
    }

    public void Dispose()
    {
        Player.Dispose();
        Assert.Empty(Player.Errors);
    }

    void WaitForScreen() => Player.WaitUntil(() => Seen<Loading>() is null);

    T? Seen<T>()
        where T : Node => Player.World.Root.FindAll<T>().FirstOrDefault(node => node.IsActive);

    bool PutStack()
    {
        if (Seen<GameHud>() is null || Game.Board.Tray is not { IsGone: false, TrayItemCanStartDragging: true } tray)
            return false;
        bool isWhim = _random.Next(WhimOneIn) == 0;
        var choices =
            from item in tray.TrayItems
            where item.State == TrayItemState.Idle
            from cell in Game.Board.GridSystem.Cells.Values
            where cell.IsAvailable
            let meets = cell.Neighbours.Count(other => other.IsPlaceAbleState && other.TopType == item.PieceTopType)
            let covers = cell.Neighbours.Count(other => other.IsTemporaryBlocker)
            orderby isWhim ? _random.Next(100) : meets + covers descending, cell.Neighbours.Count(other => other.IsAvailable)
            select (item, cell);
        if (choices.FirstOrDefault() is not { item: { } stack, cell: { } place })
            return false;
        var camera = Player.Find<Camera>();
        var held = place.WorldPosition - Vector3.UnitZ;
        Player.Drag(camera.ToCanvas(stack.WorldPosition), camera.ToCanvas(held with { Y = 0 }), _drag);
        return true;
    }
}
