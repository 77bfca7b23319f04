/*
 * Adds to the editor's bars what concerns whole levels: new, open, save, play, level info and
 * version notes. AddTo wires it up once for a scene. It gives the mode its way to play and its
 * version, swaps the play panel as a play-test comes and goes, and then adds the buttons. Popups
 * are made at the click, so they see the level as it is at that moment.
 */
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.DevTools;

/// <summary>What is done with whole levels: begin one, open one, keep it, try it.</summary>
public sealed class EditorTopHud(LevelEditor editor, LevelFiles files)
{
    /// <summary>
    /// Shared by the level switch of the play panel and the list behind "Open", so both work with
    /// the same search.
    /// </summary>
    readonly EditorLevelSearch _search = new(files);

    /// <inheritdoc cref="EditorLevelSelection.MakeTests"/>
    public Func<IReadOnlyList<LevelConfig>, EditorBulkLevelTestCreation>? MakeTests { get; init; }

    public void AddTo(EditorScene scene)
    {
        var mode = scene.Mode;
        var play = scene.Add(new EditorPlayLevel(editor, scene));
        var levels = new EditorLevelSwitch(mode, _search);
        mode.Play = play.PlayLevel;
        // Has to be set before the version button below is made, which reads it for its text.
        mode.CurrentVersion = EditorVersionHistory.CurrentVersionString;
        EditorPlayPanel? panel = null;
        // Each change clears away the old panel first, so there is one at most. A new one is made
        // only while a game loop runs.
        play.Changed += () =>
        {
            panel?.Destroy();
            panel = play.GameLoop is null
                ? null
                : scene.Add(new EditorPlayPanel(play, levels, editor, mode.LevelConfig!.Name, mode.IfSaved));
        };
        var bar = mode.TopBar.End;
        // Beginning a new level replaces the one on the board, so it goes through IfSaved, as
        // choosing one in LoadLevel does.
        bar.Add(EditorTools.Round("plus", () => mode.IfSaved(mode.CreateNew)));
        bar.Add(
            new Button
            {
                Size = new(250, 146),
                Rounding = 73,
                Lip = 16,
                TextSize = 60,
                Tone = Palette.Current.Blue,
                Text = "Open",
                Clicked = LoadLevel,
            }
        );
        bar.Add(
            new Button
            {
                Size = new(250, 146),
                Rounding = 73,
                Lip = 16,
                TextSize = 60,
                Tone = Palette.Current.Blue,
                Text = "Save",
                Clicked = () => Open(new EditorSave(mode, files, editor.Level.Board.LevelLibrary)),
            }
        );
        bar.Add(
            new Button
            {
                Size = new(320, 146),
                Rounding = 73,
                Lip = 16,
                Icon = new Art("play"),
                IconSize = 60,
                TextSize = 66,
                Text = "Play",
                Clicked = mode.PlayLevel,
            }
        );
        var rest = mode.BottomBar.End;
        // A level that is in no file is shown with an empty stamp.
        rest.Add(EditorTools.Round("info", () => Open(new EditorLevelInfoPopUp(new(Current(), files.Find(Current())?.Stamp ?? new())))));
        var version = rest.Add(EditorTools.Tool($"Version {mode.CurrentVersion}", 260));
        version.Clicked = mode.ShowVersionHistory;
        files.Refresh();

        // Ends typing before it hands out the level. It counts on there being one, so it is meant
        // for clicks and not for use while AddTo runs, when a new scene has none yet.
        LevelConfig Current()
        {
            mode.EndTyping();
            return mode.LevelConfig!;
        }

        void Open(Widget view) => scene.Add(view);

        // Opens the list at once; IfSaved comes in only when a level is picked, so looking around
        // costs nothing.
        void LoadLevel()
        {
            files.Refresh();
            Open(
                new EditorLevelSelection(_search, files, editor.Level.Board)
                {
                    MakeTests = MakeTests,
                    Selected = level => mode.IfSaved(() => mode.LevelSelected(level)),
                }
            );
        }
    }
}
