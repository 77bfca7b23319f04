/*
 * Checks when a finger or the Enter key clicks a button and when it must do nothing. The tests put
 * a button on a stage with Stage.Show, play touches and keys through the Player, and compare
 * counted clicks or recorded presses. Press, Disable and Twice build the gestures that Touches
 * lists, and the theory runs each row on a fresh button. A button without an anchor or offset
 * stands in the middle of the canvas, so a touch at the zero point hits it.
 */
using System.Numerics;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;

namespace TessaSort.Engine.Tests.Interface;

public sealed class ButtonTests
{
    /// <summary>
    /// Lies 300 units above the middle, clear of the button there, so it serves both as a place to
    /// miss it and as an offset for a second widget.
    /// </summary>
    static readonly Vector2 Off = new(0, 300);

    /// <summary>
    /// Each row holds a name for failure messages, the gesture, and the presses expected in order.
    /// A click needs one unbroken hold that ends on the button: the slip from -100 to 100 counts,
    /// but the button that flickers is visible again at the release and still gets no click, since
    /// hiding it has ended the press.
    /// </summary>
    public static TheoryData<string, Action<Player, Button>, string> Touches =>
        new()
        {
            { "a tap", (player, button) => player.Tap(button), "Down Up Click" },
            { "two fast taps", (player, button) => Twice(() => player.Tap(button)), "Down Up Click Down Up Click" },
            { "a slip that stays on it", (player, _) => player.Drag(new Vector2(-100, 0), new(100, 20)), "Down Up Click" },
            { "a release elsewhere", (player, _) => player.Drag(Vector2.Zero, Off), "Down Up" },
            { "a press elsewhere", (player, _) => player.Drag(Off, default), "" },
            { "a finger lost to another window", (player, _) => Press(player, () => player.LookAway(0.1f)), "Down Up" },
            { "a second press without a release", (player, _) => Press(player, () => player.Device.Pointer.Press(Off)), "Down Up" },
            { "a button hidden under the finger", (player, button) => Press(player, () => button.Visible = false), "Down Up" },
            { "a button that flickers", (player, button) => Press(player, () => Twice(() => button.Visible ^= true)), "Down Up" },
            { "a button that goes", (player, button) => Press(player, button.Destroy), "Down Up" },
            { "a button that is off", (player, button) => Twice(() => Disable(button, player)), "Refused Refused" },
        };

    [Theory]
    [MemberData(nameof(Touches))]
    public void A_button_tells_what_the_finger_did(string what, Action<Player, Button> touch, string expected)
    {
        var heard = new List<string>();
        int clicks = 0;
        var button = new Button { Text = "Go on", Clicked = () => clicks++ };
        using var player = Stage.Show(button);
        // Listens before the touch so that the first Down is not missed. A press from another
        // sender is written as a question mark, which no expected text contains, so it fails the
        // test.
        player.World.Of<Presses>().Happened += (sender, press) => heard.Add(sender == button ? $"{press}" : "?");

        touch(player, button);
        // Half a second leaves room for presses that come late and would lengthen the list.
        player.Wait(0.5f);

        Assert.Equal(expected, string.Join(' ', heard));
        // The event and the Clicked callback must agree: two fast taps give two of each, a refused
        // tap none.
        Assert.Equal(heard.Count(press => press == "Click"), clicks);
        Assert.True(player.Errors.Count == 0, $"{what}: {string.Join('\n', player.Errors)}");
    }

    /// <summary>
    /// The empty hindrance matches no case and leaves the button as it is, which shows that Enter
    /// works at all. The other rows change one thing each.
    /// </summary>
    [Theory]
    [InlineData("", 1)]
    [InlineData("a price", 0)]
    [InlineData("off", 0)]
    [InlineData("another", 0)]
    [InlineData("another out of sight", 1)]
    [InlineData("a popup above it", 0)]
    [InlineData("a text being written", 0)]
    [InlineData("a held finger", 0)]
    public void Enter_presses_the_one_great_green_button_that_a_finger_could_press(string hindrance, int expected)
    {
        int clicks = 0;
        var button = new Button { Clicked = () => clicks++ };
        using var player = Stage.Show(button);
        switch (hindrance)
        {
            case "a price":
                button.Price = 100;
                break;
            case "off":
                button.IsEnabled = false;
                break;
            case "another":
                button.Parent!.Add(new Button { Offset = Off });
                break;
            case "another out of sight":
                // Nine times Off is 2700 units up, so this button is not seen and does not compete
                // for the key.
                button.Parent!.Add(new Button { Offset = 9 * Off });
                break;
            case "a popup above it":
                player.World.Root.Add(new Popup());
                break;
            case "a text being written":
                button.Parent!.Add(new TextField { Offset = Off }).Focus();
                break;
            case "a held finger":
                // The finger rests away from the button and is not lifted, so a held finger blocks
                // Enter wherever it is.
                player.Device.Pointer.Press(Off);
                break;
        }
        player.Wait(0.5f);
        player.Device.Keyboard.Press(EditKey.Enter);
        Assert.Equal(expected, clicks);
    }

    [Fact]
    public void A_button_is_held_as_long_as_the_finger_is_on_it()
    {
        var button = new Button();
        using var player = Stage.Show(button);
        List<bool> held = [];
        // No frame runs between these steps, so IsHeld has to follow the pointer at once. Coming
        // back holds the button again because the finger was not lifted.
        player.Device.Pointer.Press(default);
        held.Add(button.IsHeld);
        player.Device.Pointer.Move(Off);
        held.Add(button.IsHeld);
        player.Device.Pointer.Move(default);
        held.Add(button.IsHeld);
        player.Device.Pointer.Release(default);
        held.Add(button.IsHeld);
        Assert.Equal([true, false, true, false], held);
    }

    [Fact]
    public void A_button_that_has_yet_to_pop_up_cannot_be_tapped()
    {
        int clicks = 0;
        using var player = Stage.Show(
            new Button
            {
                Anchor = Anchor.Bottom,
                Scale = Vector3.Zero,
                Clicked = () => clicks++,
            }
        );
        // A scale of zero leaves the button no area, so neither the middle of the canvas nor its
        // own place at the bottom may hit it.
        player.Tap(Vector2.Zero);
        player.Tap(player.Find<Button>());
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void A_small_button_is_easy_to_hit_and_its_badge_belongs_to_it()
    {
        int clicks = 0;
        var badge = new Badge { Count = 3 };
        var button = new Button
        {
            Size = new(60),
            Clicked = () => clicks++,
            Children = [badge],
        };
        using var player = Stage.Show(button);

        // The button reaches 30 units from its middle. A tap 30 units past its corner both ways
        // still counts, and so does one on the badge, but the one at 70 is 40 units past the edge
        // and misses: two clicks from three taps.
        player.Tap(new Vector2(60, -60));
        player.Tap(badge);
        player.Tap(new Vector2(70, 0));

        Assert.Equal(2, clicks);
    }

    /// <summary>
    /// Runs the step while the finger is down on the button. The release is at the pointer's
    /// present point because the step may have moved it, as the second press at Off does.
    /// </summary>
    static void Press(Player player, Action then)
    {
        player.Device.Pointer.Press(default);
        player.Frame();
        then();
        player.Device.Pointer.Release(player.Device.Pointer.Point);
    }

    static void Disable(Button button, Player player)
    {
        button.IsEnabled = false;
        player.Tap(button);
    }

    static void Twice(Action action)
    {
        action();
        action();
    }

    [Fact]
    public void A_price_comes_and_goes_beside_the_text()
    {
        var button = new Button { Text = "Play on", Price = 900 };
        using var player = Stage.Show(button);
        // Only active labels are listed, so a price label that is merely hidden counts as gone.
        string[] Shown() => [.. button.FindAll<Label>().Where(label => label.IsActive).Select(label => label.Text)];
        Assert.Equal(["Play on", "900"], Shown());
        button.Price = null;
        player.Frame();
        Assert.Equal(["Play on"], Shown());
        button.Price = 1200;
        Assert.Equal(["Play on", "1\u00A0200"], Shown());
    }

    [Fact]
    public void A_double_click_that_closes_a_popup_does_nothing_beneath_it()
    {
        int clicks = 0;
        using var player = Stage.Show(new Button { Clicked = () => clicks++ });
        var popup = player.World.Root.Add(new Popup());
        popup.Add(new Button { Clicked = popup.Close });
        player.Wait(0.5f);
        // Both taps fall on one point with no wait between. The first closes the popup, and the
        // second must not reach the button under the same spot. After 0.3 seconds a tap there
        // counts again.
        player.Tap(Vector2.Zero);
        player.Tap(Vector2.Zero);
        Assert.Equal(0, clicks);
        player.Wait(0.3f);
        player.Tap(Vector2.Zero);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Enter_pressed_twice_at_once_closes_a_popup_and_does_nothing_beneath_it()
    {
        int clicks = 0;
        using var player = Stage.Show(new Button { Clicked = () => clicks++ });
        var popup = player.World.Root.Add(new Popup());
        popup.Add(new Button { Offset = Off, Clicked = popup.Close });
        player.Wait(0.5f);
        Twice(() => player.Device.Keyboard.Press(EditKey.Enter));
        // IsLeaving shows that the first Enter did its work, so zero clicks means that the second
        // was swallowed, not that neither arrived.
        Assert.Equal((true, 0), (popup.IsLeaving, clicks));
        player.Wait(0.4f);
        player.Device.Keyboard.Press(EditKey.Enter);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_double_click_that_opens_a_popup_does_nothing_in_it()
    {
        int clicks = 0;
        Popup? popup = null;
        using var player = Stage.Show(new Button());
        // Set after the stage exists because the callback needs the player. The popup's button
        // appears in the middle, just where the second tap lands.
        player.Find<Button>().Clicked = () =>
            popup = player.World.Root.Add(new Popup { Children = [new Button { Clicked = () => clicks++ }] });
        player.Tap(Vector2.Zero);
        player.Tap(Vector2.Zero);
        // The pattern is false for null too, so this also proves that the first tap opened the
        // popup.
        Assert.Equal((true, 0), (popup is { IsLeaving: false }, clicks));
        player.Wait(0.3f);
        player.Tap(Vector2.Zero);
        Assert.Equal(1, clicks);
    }
}
