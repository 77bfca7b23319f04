/*
 * Lays a dark card with a sentence and a way back over the editor while the window is narrower
 * than EditorRoom.LeastWidth. The canvas itself stays, and only its card is shown or hidden, by
 * Look, which runs when the note is enabled and at every resize until it is disabled.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.DevTools;

/// <summary>Covers the editor in a window that has no room for it, and goes when that has become wider.</summary>
sealed class EditorNarrowNote : Canvas
{
    readonly Card _note;

    public EditorNarrowNote(Action goBack)
    {
        // Higher than the 20 of the editor's own canvas, so that the note covers its bars and
        // panels.
        Order = 30;
        FillsWindow = true;
        Add(
            _note = new Card
            {
                Anchor = Anchor.Fill,
                Rounding = 0,
                Lip = 0,
                Tone = Palette.Current.Dark,
                Children =
                [
                    new Column
                    {
                        Spacing = 60,
                        Children =
                        [
                            new Label
                            {
                                Text = "The editor needs a wide window.",
                                Style = new(64, Color.White),
                                MostWidth = 1000,
                            },
                            new Button { Text = "Back to the game", Clicked = goBack },
                        ],
                    },
                ],
            }
        );
    }

    protected override void Enabled()
    {
        base.Enabled();
        World.Screen.Resized += Look;
        // Resized tells only of later changes, so the present width has to be looked at here.
        Look();
    }

    protected override void Disabled()
    {
        base.Disabled();
        World.Screen.Resized -= Look;
    }

    /// <summary>
    /// A window of exactly LeastWidth is wide enough.
    /// </summary>
    void Look() => _note.Visible = World.Screen.Window.X < EditorRoom.LeastWidth;
}
