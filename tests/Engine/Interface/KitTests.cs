/*
 * Checks the ready-made widgets: switch, slider, tab bar, counter, progress bar, popup and toast.
 * Each test shows one on a stage, lets the Player tap, drag or wait, and reads the widget's state
 * or what its callbacks reported. Time passes only through the Player, so the waits between steps
 * decide how far a count, a fill or a closing popup has come.
 */
using System.Numerics;
using TessaSort.Engine.Interface;

namespace TessaSort.Engine.Tests.Interface;

public sealed class KitTests
{
    [Fact]
    public void A_switch_turns_over_at_each_tap()
    {
        var heard = new List<bool>();
        var sound = new Switch { IsOn = true, Changed = heard.Add };
        using var player = Stage.Show(sound);

        player.Tap(sound);
        player.Tap(sound);
        // A value set from code is not reported: the list holds only the two taps, off and on
        // again.
        sound.IsOn = false;

        Assert.Equal([false, true], heard);
    }

    [Fact]
    public void A_slider_follows_the_finger_to_its_ends()
    {
        var heard = new List<float>();
        var slider = new Slider { Changed = heard.Add };
        using var player = Stage.Show(slider);

        player.Tap(slider);
        Assert.Equal([0.5f], heard);
        // Pulls far past the right end, so the value must stop at 1. That the sorted list equals
        // the list itself shows that the slider did not step back on the way.
        player.Drag(Vector2.Zero, new(900, 50));
        Assert.Equal(1, slider.Value);
        Assert.Equal(1, heard[^1]);
        Assert.Equal(heard.Order(), heard);
    }

    [Fact]
    public void A_tab_bar_tells_of_another_choice_only()
    {
        var heard = new List<int>();
        var tabs = new TabBar { Names = ["Daily", "Weekly", "Club"], Changed = heard.Add };
        using var player = Stage.Show(tabs);

        // With three names the tab at 300 is the last, index 2, and the one at 0 is the middle,
        // index 1. The repeated tap adds nothing to the list.
        player.Tap(new Vector2(300, 0));
        player.Tap(new Vector2(300, 0));
        player.Tap(new Vector2(0, 0));

        Assert.Equal([2, 1], heard);
        Assert.Equal(1, tabs.Chosen);
    }

    [Fact]
    public void A_counter_counts_to_its_number()
    {
        var coins = new Counter { Value = 1000 };
        using var player = Stage.Show(coins);
        string Shown() => coins.Find<Label>()!.Text;
        Assert.Equal("1\u00A0000", Shown());

        coins.Value = 1240;
        player.Wait(0.1f);
        // The goal changes in the middle of a count, which must turn round and end at 900, not at
        // 1240.
        coins.Value = 900;
        player.Wait(0.1f);
        Assert.NotEqual("900", Shown());
        player.Wait(1);
        Assert.Equal("900", Shown());
        coins.Value = 1_239_999;
        player.Wait(1);
        // The short form is cut, not rounded: 1,239,999 would round to 1.24M.
        Assert.Equal("1.23M", Shown());
    }

    [Fact]
    public void A_progress_bar_fills_smoothly()
    {
        var bar = new ProgressBar { Most = 2000, HasNumber = true };
        using var player = Stage.Show(bar);
        var fill = bar.Find<Card>()!;
        Assert.False(fill.Visible);

        bar.Value = 2000;
        player.Wait(0.1f);
        // A tenth of a second in, the fill is still on its way to its full width of 588.
        Assert.InRange(fill.ActualSize.X, 100, 500);
        player.Wait(0.5f);
        Assert.Equal((588, "2\u00A0000/2\u00A0000"), (fill.ActualSize.X, bar.Find<Label>()!.Text));
    }

    [Fact]
    public void A_popup_keeps_touches_from_what_lies_below_until_it_closes()
    {
        int below = 0;
        int closed = 0;
        // Nearly as large as the canvas, so a tap that slips through the popup is counted, whether
        // on its content or beside it.
        using var player = Stage.Show(new Button { Size = new(1200, 2200), Clicked = () => below++ });
        var popup = player.World.Root.Add(
            new Popup
            {
                HasClose = true,
                Closed = () => closed++,
                Content = [new Widget { Size = new(500, 500) }],
            }
        );

        player.Tap(new Vector2(0, 0));
        player.Tap(new Vector2(0, 1000));
        Assert.Equal(0, below);

        player.Wait(0.5f);
        player.Tap(popup.Find<RoundButton>()!);
        // The popup stops holding touches as soon as it is closed, so this tap already reaches the
        // button, without waiting for IsGone.
        player.Tap(new Vector2(0, 0));
        Assert.Equal((1, 1), (below, closed));
        player.Wait(0.3f);
        Assert.True(popup.IsGone);
    }

    [Fact]
    public void Two_quick_taps_on_a_button_do_not_close_what_it_opens()
    {
        var popup = new Popup { ClosesOutside = true, Content = [new Widget { Size = new(500, 500) }] };
        var button = new Button { Size = new(600, 150), Position = new(0, -900, 0) };
        using var player = Stage.Show(button);
        button.Clicked = () => player.World.Root.Add(popup);

        player.Tap(button);
        player.Wait(0.2f);
        // The button is 900 units below the middle, outside the 500 by 500 content, where a tap
        // closes the popup. After 0.2 seconds that is too early and is ignored; after half a
        // second it closes.
        player.Tap(button);
        player.Wait(0.3f);
        Assert.False(popup.IsGone);
        player.Tap(button);
        player.Wait(0.3f);
        Assert.True(popup.IsGone);
    }

    [Fact]
    public void A_popup_that_is_hidden_while_it_leaves_does_not_come_back()
    {
        int closed = 0;
        var popup = new Popup { Closed = () => closed++ };
        using var player = Stage.Show(popup);

        popup.Close();
        player.Frame();
        // Hiding the parent one frame into the leaving must finish it at once, and Closed must not
        // be called again.
        popup.Parent!.Visible = false;
        Assert.True(popup.IsGone);
        Assert.Equal(1, closed);
    }

    [Fact]
    public void A_toast_leaves_by_itself()
    {
        var toast = new Toast { Text = "Not enough coins" };
        using var player = Stage.Show(toast);

        player.Wait(1);
        Assert.False(toast.IsGone);
        player.Wait(2);
        Assert.True(toast.IsGone);
        Assert.Empty(player.Errors);
    }
}
