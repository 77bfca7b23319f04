/*
 * Builds the controls beside a play-test in two forms, a full card and a single round button, of
 * which Look shows one according to the window's width. Both ways back end the play-test through
 * DestroyGame. The buttons for other levels go through ifSaved, so that changes not yet saved can
 * hold them up, and then EditorLevelSwitch loads and plays the level. The speed switch acts on the
 * play-test directly, and the figures come from EditorLevelStats.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.DevTools;

/// <summary>
/// What stands beside a play-test: the way back, other levels, how fast it runs, and some figures. In a window like a phone only the way
/// back is left, so that the designer sees the level as players do.
/// </summary>
sealed class EditorPlayPanel : Canvas
{
    readonly Widget _all;
    readonly Widget _back;

    public EditorPlayPanel(EditorPlayLevel play, EditorLevelSwitch levels, LevelEditor editor, string name, Action<Action> ifSaved)
    {
        (Order, FillsWindow) = (20, true);
        // Made ahead of the card, because its size is needed for the widget that holds it at the
        // right end of its row. SpeedTimer sets the clock's scale to 3 or 1, and DestroyGame sets
        // it back to 1, so the speed does not outlast the play-test.
        var speed = new Switch { Changed = play.SpeedTimer };
        // Stands in the same corner as the card, which is why the two must not be seen together.
        _back = Add(
            new RoundButton
            {
                Anchor = Anchor.TopLeft,
                Offset = new(2 * EditorRoom.Gap, -EditorRoom.Hud),
                Size = new(118, 128),
                IconSize = 70,
                Icon = new Art("back"),
                Clicked = play.DestroyGame,
            }
        );
        _all = Add(
            new Card
            {
                Anchor = Anchor.TopLeft,
                Offset = new(EditorRoom.Gap, -EditorRoom.Gap),
                Rounding = 56,
                Padding = new(50),
                Children =
                [
                    new Column
                    {
                        // Whether there is a level before or after is asked once, while this
                        // column is built, so the two buttons do not follow later changes of the
                        // search results. A click searches again, and if nothing is found by then,
                        // nothing is loaded.
                        Spacing = 36,
                        Children =
                        [
                            new Label
                            {
                                // The name is handed in as text and stays as it was when the panel
                                // was made.
                                Text = name,
                                Style = new(60, Palette.Current.Heading),
                                MostWidth = 560,
                                Wraps = false,
                            },
                            new Button
                            {
                                Size = new(560, 146),
                                Icon = new Art("back"),
                                IconSize = 60,
                                Text = "Back",
                                Clicked = play.DestroyGame,
                            },
                            new Row
                            {
                                Spacing = 24,
                                Children =
                                [
                                    Other("Previous", levels.HasPrevious, () => ifSaved(levels.LoadAndPlayPreviousLevel)),
                                    Other("Next", levels.HasNext, () => ifSaved(levels.LoadAndPlayNextLevel)),
                                ],
                            },
                            new Widget
                            {
                                Size = new(560, 110),
                                Children =
                                [
                                    new Label
                                    {
                                        Anchor = Anchor.Left,
                                        Text = "Speed × 3",
                                        Style = new(42, Palette.Current.Heading) { IsHeavy = false },
                                    },
                                    new Widget
                                    {
                                        Anchor = Anchor.Right,
                                        Size = speed.Size,
                                        Children = [speed],
                                    },
                                ],
                            },
                            new EditorLevelStats(editor.Level.Board),
                        ],
                    },
                ],
            }
        );
    }

    protected override void Enabled()
    {
        base.Enabled();
        // Taken back in Disabled, so that a panel that is off is no longer called, and one that is
        // enabled again is not called twice.
        World.Screen.Resized += Look;
        // Sets the first state, since both forms are visible or not only by what Look decides, and
        // no resize may ever come.
        Look();
    }

    protected override void Disabled()
    {
        base.Disabled();
        World.Screen.Resized -= Look;
    }

    void Look()
    {
        // A window of exactly LeastPlayWidth still gets the full card.
        _all.Visible = World.Screen.Window.X >= EditorRoom.LeastPlayWidth;
        // Derived from the card and not compared again, so that there is one way back at any
        // width, never none or two.
        _back.Visible = !_all.Visible;
    }

    /// <summary>
    /// Two of these and the gap between them make 268 + 24 + 268 = 560, the width of the other
    /// rows; change one and the others have to follow.
    /// </summary>
    static Button Other(string text, bool isThere, Action clicked) =>
        new()
        {
            Size = new(268, 120),
            Rounding = 50,
            Lip = 12,
            TextSize = 46,
            Tone = Palette.Current.Blue,
            Text = text,
            IsEnabled = isThere,
            Clicked = clicked,
        };
}
