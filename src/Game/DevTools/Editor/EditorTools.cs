/*
 * Fills the two bars with the buttons and labels that are there from the start, and keeps them in
 * step with the mode. Clicks only call or set something on the mode; its events then bring the
 * result back to the buttons. Changed refreshes undo, redo, name, state and goals, and ToolChanged
 * the drawing modes, the grid and Simulate. AddTo makes these connections, so nothing is shown
 * before it has run. Round and Tool also give EditorTopHud its buttons.
 */
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.DevTools;

/// <summary>What the bars have from the start: the way back, the level's name and goals, and what a click on the board does.</summary>
sealed class EditorTools(EditorMode mode, LevelEditor editor)
{
    readonly Label _name = new()
    {
        Style = new(60, Palette.Current.Heading) { Align = Align.Left },
        MostWidth = 560,
        MostHeight = 84,
        LeastSize = 24,
    };
    readonly Label _state = new() { Style = new(40, Palette.Current.Symbol) { IsHeavy = false } };
    readonly Row _goals = new() { Spacing = 12 };

    /// <summary>
    /// WithKey shows the first letter of a name as its key, so a name must not be empty and should
    /// not share that letter with another, "Grid On" included.
    /// </summary>
    static readonly (DrawMode Mode, string Name)[] Modes =
    [
        (DrawMode.None, "Choose"),
        (DrawMode.Add, "Add"),
        (DrawMode.Remove, "Remove"),
        (DrawMode.Paint, "Paint"),
    ];

    public void AddTo(EditorBar top, EditorBar bottom)
    {
        top.Start.Add(Round("back", editor.Close));
        top.Start.Add(
            new Column
            {
                Align = new(0, 0.5f),
                Spacing = -6,
                Children = [_name, _state],
            }
        );
        top.Center.Add(_goals);
        top.Center.Add(Round("pencil", EditLevel));
        var undo = top.End.Add(Round("undo", mode.Undo));
        var redo = top.End.Add(Round("redo", mode.Redo));
        mode.Changed += () => (undo.IsEnabled, redo.IsEnabled) = (mode.CanUndo, mode.CanRedo);
        foreach (var (draw, name) in Modes)
        {
            var button = bottom.Start.Add(Tool(name));
            button.Clicked = () => mode.DrawMode = draw;
            // Every button listens for itself, so choosing one also resets the one before. The
            // chosen one is blue with its plain name; the others show their first letter in
            // colour.
            mode.ToolChanged += () =>
                (button.Tone, button.Text) = mode.DrawMode == draw ? (Palette.Current.Blue, name) : (Palette.Current.Inlay, WithKey(name));
        }
        var grid = bottom.Start.Add(Tool("Grid On"));
        grid.Clicked = () => mode.IsGridOn = !mode.IsGridOn;
        mode.ToolChanged += () => grid.Text = WithKey(mode.IsGridOn ? "Grid On" : "Grid Off");
        var simulate = bottom.End.Add(Tool("Simulate", 250));
        simulate.Clicked = mode.Simulate;
        // Offered only while the mode has a simulator, which is looked up again at each change of
        // tool.
        mode.ToolChanged += () => simulate.Visible = mode.Simulator is not null;
        mode.Changed += Show;
    }

    // Its first letter is its key.
    static string WithKey(string name) => $"<color=#3D8BFF>{name[0]}</color>{name[1..]}";

    public static RoundButton Round(string icon, Action clicked) =>
        new()
        {
            Size = new(118, 128),
            IconSize = 70,
            Icon = new Art(icon),
            Clicked = clicked,
        };

    public static Button Tool(string name, float width = 200) =>
        new()
        {
            Size = new(width, 110),
            Rounding = 40,
            Lip = 10,
            TextSize = 44,
            Tone = Palette.Current.Inlay,
            Text = name,
        };

    void Show()
    {
        // Without a level the labels stay as they are.
        if (mode.LevelConfig is not { } level)
            return;
        _name.Text = level.Name.Length > 0 ? level.Name : "New level";
        _state.Text = mode.IsChanged ? "not saved" : $"{mode.LivingCells.Count()} cells";
        // Goes through a copy, since destroying a goal can change the list of children meanwhile.
        // The pills are then made anew from the level.
        foreach (var old in _goals.Children.ToArray())
            old.Destroy();
        // Entries of type None are no goals to reach and get no pill.
        foreach (var goal in level.Goals.Where(goal => goal.Type != LevelGoalType.None))
            _goals.Add(
                new Pill
                {
                    Size = new(196, 120),
                    Rounding = 40,
                    Icon = editor.Level.Board.IconOf(goal.Type),
                    IconSize = 84,
                    Text = $"{goal.Target}",
                    TextSize = 56,
                }
            );
    }

    void EditLevel()
    {
        // The popup works on the mode's own level, and the callback reports the change, so that
        // the mode treats it like any other edit.
        if (mode.LevelConfig is { } level)
            mode.World.Root.Add(new EditorLevelProperties(level, () => mode.Edited()));
    }
}
