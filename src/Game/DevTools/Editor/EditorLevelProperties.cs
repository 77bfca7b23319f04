/*
 * A form for the settings of one level. The constructor copies the values into text fields and
 * dropdowns and keeps those of the goals and thresholds in lists, row by row. Save reads them all
 * back into the same level object, has it hold its values in range, reports a change through the
 * callback if there was one, and closes. Rows are matched to thresholds by position alone, so both
 * must keep their order while the form is open.
 */
using System.Globalization;
using TessaSort.Board;
using TessaSort.Engine.Interface;

namespace TessaSort.DevTools;

/// <summary>What the whole level has: its goals, how hard its tray becomes, and a few numbers. None of it counts before it is saved.</summary>
sealed class EditorLevelProperties : Popup
{
    /// <summary>
    /// The least number of rows; a level with more goals gets a row for each, so that saving drops
    /// none.
    /// </summary>
    const int GoalRows = 4;
    const float Width = 846;
    const float MostHeight = 1440;
    const float LineHeight = 104;

    readonly LevelConfig _level;
    readonly Action _saved;
    readonly List<(EditorCustomDropdown Type, TextField Target)> _goals = [];
    /// <summary>
    /// One entry for each threshold of the level, in its order. Thresholds can be changed here but
    /// not added or removed.
    /// </summary>
    readonly List<(TextField HexCount, TextField MaxTypes, TextField MaxTypesInStack, EditorCustomDropdown Difficulty)> _thresholds = [];
    readonly TextField _preCreatedHex;
    readonly TextField _flipTime;
    readonly TextField _tutorialSteps;
    readonly EditorCustomDropdown _difficulty;

    /// <param name="saved">The level has changed.</param>
    public EditorLevelProperties(LevelConfig level, Action saved)
    {
        (_level, _saved) = (level, saved);
        Title = level.Name.Length > 0 ? level.Name : "New level";
        HasClose = true;
        Spacing = 30;
        (_preCreatedHex, _flipTime, _tutorialSteps) = (Input(level.PreCreatedHex), Input(level.FlipTime), Input(level.TutorialSteps));
        _difficulty = Choice(level.Difficulty, 300);

        var lines = new Column { Anchor = Anchor.FillTop, Spacing = 14 };
        lines.Add(Heading("Goals"));
        for (int i = 0; i < Math.Max(GoalRows, level.Goals.Count); i++)
        {
            // Past the last goal this yields the default one, so a level with two goals gets two
            // more rows with a target of 0.
            var goal = level.Goals.ElementAtOrDefault(i);
            _goals.Add((Choice(goal.Type, 560), Input(goal.Target, 270)));
            lines.Add(new Row { Spacing = 16, Children = [_goals[^1].Type, _goals[^1].Target] });
        }
        lines.Add(Heading("Tray"));
        // The titles have the widths of the fields below them, which keeps the columns in line.
        // With three gaps of 16 they take 250 + 130 + 130 + 270 + 48 = 828 of the 846 there are.
        lines.Add(Line("", Above("Until tile", 250), Above("Colours", 130), Above("Mixed", 130), Above("", 270)));
        foreach (var step in level.Thresholds)
        {
            _thresholds.Add(
                (Input(step.HexCount, 250, 40), Input(step.MaxTypes, 130), Input(step.MaxTypesInStack, 130), Choice(step.Difficulty, 270))
            );
            var (count, types, inStack, difficulty) = _thresholds[^1];
            lines.Add(Line("", count, types, inStack, difficulty));
        }
        lines.Add(Heading("Level"));
        lines.Add(Line("Difficulty", _difficulty));
        lines.Add(Line("Tiles made before", _preCreatedHex));
        lines.Add(Line("Seconds of a flip", _flipTime));
        lines.Add(Line("Tutorial steps", _tutorialSteps));
        Content =
        [
            new ScrollList
            {
                Size = new(Width + 40, MostHeight),
                Backdrop = Palette.Current.Card.Bottom,
                Content = lines,
            },
            new Button { Text = "Save", Clicked = Save },
        ];
    }

    void Save()
    {
        // Taken before anything is written, to be compared at the end. The tutorial steps are
        // compared on their own, so a change to them counts whatever the JSON holds.
        string before = _level.GetJson();
        int steps = _level.TutorialSteps;
        // The list is built anew from all rows, spare ones included.
        _level.Goals = [.. _goals.Select(row => new LevelGoal(row.Type.GetValue<LevelGoalType>(), Number(row.Target)))];
        // The thresholds are changed in place, so whatever else they hold stays as it was.
        foreach (var (step, row) in _level.Thresholds.Zip(_thresholds))
        {
            (step.HexCount, step.MaxTypes, step.MaxTypesInStack) = (
                Number(row.HexCount),
                Number(row.MaxTypes),
                Number(row.MaxTypesInStack)
            );
            step.Difficulty = row.Difficulty.GetValue<LevelDifficulty>();
        }
        _level.Difficulty = _difficulty.GetValue<LevelDifficulty>();
        (_level.PreCreatedHex, _level.TutorialSteps) = (Number(_preCreatedHex), Number(_tutorialSteps));
        // Text that is no number, and also NaN or infinity, which would parse, become 0. The
        // invariant culture matches the way Input wrote the value, with a point for the fraction.
        _level.FlipTime = float.TryParse(_flipTime.Text, CultureInfo.InvariantCulture, out float time) && float.IsFinite(time) ? time : 0;
        // Comes before the comparison, so an entry that is pulled back to its old value does not
        // count as a change.
        _level.HoldInRange();
        if (_level.GetJson() != before || _level.TutorialSteps != steps)
            _saved();
        Close();
    }

    // What is no number counts as none.
    static int Number(TextField field) => int.TryParse(field.Text, CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// <summary>
    /// Nine characters keep whole numbers within an int: 999999999 is below 2147483647. A longer
    /// limit would let Number overflow, and it would then return 0.
    /// </summary>
    static TextField Input(IFormattable value, float width = 300, float textSize = 46) =>
        new()
        {
            Size = new(width, LineHeight),
            Rounding = 36,
            TextSize = textSize,
            MostLength = 9,
            SelectsAll = true,
            Text = value.ToString(null, CultureInfo.InvariantCulture),
        };

    static EditorCustomDropdown Choice<T>(T value, float width)
        where T : struct, Enum
    {
        var choice = EditorCustomDropdown.Of<T>();
        choice.Size = new(width, LineHeight);
        choice.SetValue(value);
        return choice;
    }

    static Label Heading(string text) => new() { Text = text, Style = new(54, Palette.Current.Heading) };

    static Widget Above(string text, float width) =>
        new()
        {
            Size = new(width, 50),
            Children =
            [
                new Label
                {
                    Text = text,
                    Style = new(38, Palette.Current.Card.Ink) { IsHeavy = false },
                    MostWidth = width,
                },
            ],
        };

    /// <summary>
    /// The first control sets the height of the line, so at least one must be given.
    /// </summary>
    static Widget Line(string name, params Widget[] controls) =>
        new()
        {
            Size = new(Width, controls[0].Size.Y),
            Children =
            [
                new Label
                {
                    Anchor = Anchor.Left,
                    Text = name,
                    Style = new(46, Palette.Current.Card.Ink),
                },
                new Row
                {
                    Anchor = Anchor.Right,
                    Spacing = 16,
                    Children = controls,
                },
            ],
        };
}
