/*
 * Moves six widgets of the menu between their resting place, position zero, and places outside the
 * screen. HideState puts them outside at once, PlaySlideInAnimation does that first and then
 * brings them to zero, and PlaySlideOutAnimation sends them away again. Both slides go through
 * Play, which keeps the sequence in a field so that the next call can stop it.
 */
using System.Numerics;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Screens;

/// <summary>Lets the parts of the menu slide in from the edges of the screen, and out again.</summary>
sealed class MainMenuViewAnimation : Node
{
    /// <summary>
    /// The sequence started last, or null before the first. It is stopped before another one
    /// starts, so that two never pull at the same widgets.
    /// </summary>
    Sequence? _mainMenuAnimation;

    // In a wide window the cards there are large, and the widest ones go on beside them.
    Vector3 RightBarAway => new(1300 + World.Screen.Margin.X, 0, 0);

    Vector3 LeftBarAway => -RightBarAway;

    /// <summary>
    /// Worked out at each reading, so a changed screen margin counts from the next slide on.
    /// </summary>
    Vector3 HeaderAway => new(0, 320 + World.Screen.Margin.Y, 0);

    Vector3 GoalAway => new(0, 540 + World.Screen.Margin.Y, 0);

    Vector3 FooterAway => new(0, -1050 - World.Screen.Margin.Y, 0);

    public MainMenuViewAnimConfig Config { get; init; } = new();

    public required Widget Header { get; init; }

    public required Widget Goal { get; init; }

    public required Widget Footer { get; init; }

    public required Widget LeftBar { get; init; }

    public required Widget RightBar { get; init; }

    public required Widget BottomBar { get; init; }

    public void HideState()
    {
        _mainMenuAnimation?.Stop();
        Header.Position = HeaderAway;
        Goal.Position = GoalAway;
        Footer.Position = BottomBar.Position = FooterAway;
        LeftBar.Position = LeftBarAway;
        RightBar.Position = RightBarAway;
    }

    public Sequence PlaySlideInAnimation()
    {
        HideState();
        return Play(
            Header.MoveTo(default, Config.HeaderDuration).Eased(Config.HeaderEaseType).Delayed(Config.HeaderDelay),
            Goal.MoveTo(default, Config.HeaderDuration).Eased(Config.HeaderEaseType).Delayed(Config.HeaderDelay),
            LeftBar.MoveTo(default, Config.SideBarsDuration).Eased(Config.SideBarsEaseType).Delayed(Config.SideBarsDelay),
            RightBar.MoveTo(default, Config.SideBarsDuration).Eased(Config.SideBarsEaseType),
            Footer.MoveTo(default, Config.FooterDuration).Eased(Config.FooterEaseType).Delayed(Config.FooterDelay),
            BottomBar.MoveTo(default, Config.FooterDuration).Eased(Config.FooterEaseType).Delayed(Config.FooterDelay + 0.1f)
        );
    }

    public Sequence PlaySlideOutAnimation()
    {
        // HideState is not called here: the parts leave from wherever they are, even if the slide
        // in was only half done.
        _mainMenuAnimation?.Stop();
        return Play(
            Header.MoveTo(HeaderAway, Config.HeaderDuration).Eased(Ease.InBack),
            Goal.MoveTo(GoalAway, Config.HeaderDuration).Eased(Ease.InBack),
            LeftBar.MoveTo(LeftBarAway, Config.SideBarsDuration).Eased(Ease.InCubic),
            RightBar.MoveTo(RightBarAway, Config.SideBarsDuration).Eased(Ease.InCubic),
            Footer.MoveTo(FooterAway, Config.FooterDuration).Eased(Ease.InCubic),
            BottomBar.MoveTo(FooterAway, Config.FooterDuration).Eased(Ease.InCubic)
        );
    }

    /// <summary>
    /// All slides are inserted at time 0, so they run side by side and only their own delays
    /// stagger them. With the default config the footer moves from 0.5 to 0.8 seconds and the
    /// bottom bar from 0.6 to 0.9.
    /// </summary>
    Sequence Play(params ReadOnlySpan<Tween> slides)
    {
        _mainMenuAnimation = this.Sequence();
        foreach (var slide in slides)
            _mainMenuAnimation.Insert(0, slide);
        return _mainMenuAnimation;
    }
}
