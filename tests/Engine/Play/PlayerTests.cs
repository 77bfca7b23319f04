/*
 * Drives whole games through a Player that taps, drags, waits, looks away and restarts, and checks
 * what nodes and device events make of it. Tests that need things to touch use Start, which builds
 * a camera, a tile, a basket and a button; the button counts in _clicks, and the tile keeps in
 * IsHeld whether a touch rests on it. Tests about leaving or ending a game write what happens into
 * a list and compare it whole, so that order, gaps and surplus entries all count.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Tests.Play;

public sealed class PlayerTests
{
    /// <summary>
    /// Raised by the button that Start builds. The test framework makes a new instance for each
    /// case, so it begins at zero.
    /// </summary>
    int _clicks;

    [Fact]
    public void A_player_taps_drags_and_has_patience()
    {
        using var player = new Player(Start);
        var tile = player.Find<Tile>();
        var basket = player.Find<Node>("basket");

        player.Tap(player.Find<Button>());
        player.Drag(tile, basket);
        player.Wait(180);

        Assert.Equal(1, _clicks);
        // The basket lies at height 0, the plane on which Tile.Dragged moves, so the tile can meet
        // it exactly.
        Assert.True(Vector3.Distance(basket.WorldPosition, tile.WorldPosition) < 0.01f);
        Assert.Equal(180, player.World.Clock.Now, 1.0);
        Assert.Empty(player.Errors);
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1242, 2688)]
    [InlineData(1600, 900)]
    public void A_solid_thing_flies_to_a_widget_and_is_touched_above_it(int width, int height)
    {
        using var player = new Player(Start);
        var root = player.World.Root;
        // Takes layer 3 out of the mask of Start's camera, leaving the new tile to the second
        // camera alone. It comes before that camera is added, so Find can mean no other.
        root.Find<Camera>()!.Layers = ~(1u << 3);
        var above = root.Add(
            new Camera
            {
                Order = 2,
                Layers = 1 << 3,
                Size = 4,
            }
        );
        var tile = root.Add(new Tile { Layer = 3, Angles = new(-90, 0, 0) });
        var button = player.Find<Button>();
        player.World.Screen.Resize(new(width, height));

        // A point nine units along the ray through the button's middle appears on that middle,
        // whatever the screen's shape. The resize must come first, because both the button's place
        // and the ray depend on it.
        tile.MoveTo(above.RayAt(button.Middle).At(9), 0.5f);
        player.Wait(0.5f);
        Assert.True(Vector2.Distance(button.Middle, player.PointOf(tile)) < 0.1f);
        player.Tap(tile);
        Assert.Equal(0, _clicks);
        // With the tile hidden, a tap at the same spot reaches the button, which shows that it was
        // the tile that caught the first one.
        tile.Visible = false;
        player.Tap(button);
        Assert.Equal(1, _clicks);
    }

    [Fact]
    public void A_player_who_looks_away_or_pulls_the_plug_is_noticed()
    {
        var notices = new List<string>();
        using var player = new Player(device =>
        {
            notices.Add("start");
            device.FocusChanged += hasFocus => notices.Add(hasFocus ? "back" : "away");
            device.Quitting += () => notices.Add("quit");
            return null;
        });

        player.LookAway();
        player.Restart();
        player.KillAndRestart();
        // Looking away gives "away" and "back", a restart gives "quit" and "start", and a kill
        // gives a bare "start": a killed game hears no farewell, so nothing may rely on Quitting
        // alone to save.
        Assert.Equal(["start", "away", "back", "quit", "start", "start"], notices);
    }

    [Fact]
    public void One_who_fails_at_the_end_keeps_no_other_from_saving()
    {
        using var player = new Player(device =>
        {
            // This handler is subscribed first and throws. A plain event call would stop there, so
            // the device has to call the handlers one by one for the second to save.
            device.Quitting += () => throw new InvalidOperationException("nothing left to say");
            device.Quitting += () => device.Preferences.SetInt("saved", 1);
            return null;
        });

        player.Restart();
        // Read from the device after the restart, so the number must also have outlived the first
        // run.
        Assert.Equal(1, player.Device.Preferences.GetInt("saved"));
        Assert.Single(player.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void When_the_game_has_ended_or_stands_still_only_what_is_being_sent_goes_on(bool hasEnded)
    {
        var heard = new List<string>();
        Routine? sending = null;
        using var player = new Player(_ => null);
        var device = player.Device;
        // Hands the device the routine that still has something to send, and null once it is over,
        // which tells the device that it need not go on.
        device.Sender = () => sending is { IsOver: false } ? sending : null;
        device.Quitting += Begin;
        device.PauseChanged += _ => Begin();
        // Close must see the sending through before it returns, since the check follows at once. A
        // paused game returns immediately and is moved on by Rest, with short sleeps because the
        // answer takes 20 real milliseconds.
        if (hasEnded)
            device.Close();
        else
            for (device.SetPaused(true); !sending!.IsOver; Thread.Sleep(1))
                device.Rest();
        // Neither "timer" nor "payment" may appear, although both were begun in the same handler
        // as the sending.
        Assert.Equal(["answer", "sent"], heard);

        void Begin()
        {
            var root = device.World.Root;
            sending = root.Run(Send());
            root.After(0, () => heard.Add("timer"));
            Pay();
        }

        IEnumerator<Wait> Send()
        {
            yield return Wait.For(device.World.Send(Answer));
            heard.Add("sent");
        }

        async Task<int> Answer()
        {
            await Task.Yield();
            await Task.Delay(20);
            heard.Add("answer");
            return 0;
        }

        // Not started through World.Send, so what follows its first await must not run while the
        // game is paused or has ended.
        async void Pay()
        {
            await Task.Yield();
            heard.Add("payment");
        }
    }

    [Theory]
    [InlineData("looks away")]
    [InlineData("minimises")]
    [InlineData("quits")]
    public void A_touch_has_ended_when_the_game_hears_that_the_player_leaves(string how)
    {
        using var player = new Player(Start);
        var device = player.Device;
        var tile = player.Find<Tile>();
        var heard = new List<bool>();
        // All three events write to one list. A single false therefore proves two things: one
        // event was raised, and the touch was already taken from the tile by then.
        device.FocusChanged += _ => heard.Add(tile.IsHeld);
        device.PauseChanged += _ => heard.Add(tile.IsHeld);
        device.Quitting += () => heard.Add(tile.IsHeld);
        device.Pointer.Press(player.PointOf(tile));
        Assert.True(tile.IsHeld);
        if (how == "looks away")
            device.SetFocus(false);
        else if (how == "minimises")
            device.SetPaused(true);
        else
            device.Close();
        Assert.Equal([false], heard);
    }

    /// <summary>
    /// Builds the shared scene, and runs again at each start of a game. The camera looks down at an
    /// angle on the ground, where tile and basket lie.
    /// </summary>
    IDisposable? Start(Device device)
    {
        var root = device.World.Root;
        root.Add(new Camera { Position = new(0, 20, -10), Angles = new(65, 0, 0) });
        root.Add(new Tile());
        root.Add(new Node { Name = "basket", Position = new(3, 0, 2) });
        root.Add(new Canvas { Order = 1, Children = [new Button { Anchor = Anchor.Bottom, Clicked = () => _clicks++ }] });
        return null;
    }

    /// <summary>
    /// A touchable solid that follows the finger. Both Released and Cancelled let go of it, so a
    /// touch that is broken off leaves no tile held.
    /// </summary>
    sealed class Tile : Model, ITouchable
    {
        public Tile() => Mesh = Shape.HexTile(1, 0.2f, 0.2f, 0.05f);

        public bool IsHeld { get; private set; }

        public void Pressed(Touch touch) => IsHeld = true;

        public void Released(Touch touch) => IsHeld = false;

        public void Cancelled() => IsHeld = false;

        /// <summary>
        /// Moves to where the ray under the finger meets the ground plane through the origin. If
        /// the ray misses that plane, the tile stays where it is.
        /// </summary>
        public void Dragged(Touch touch) =>
            WorldPosition = World.Root.Find<Camera>()!.RayAt(touch.Point).Meets(default, Vector3.UnitY) ?? WorldPosition;
    }
}
