/*
 * Collects the filters for a level search and hands them to the callback as one SearchData. The
 * constructor and the Reset button share OnResetFiltersClick, which builds the whole form anew
 * instead of clearing each field. OnSearchButtonClick reads whatever widgets are current, so it
 * works the same after a reset. Resetting does not start a search.
 */
using System.Globalization;
using TessaSort.Board;
using TessaSort.Engine.Interface;

namespace TessaSort.DevTools;

/// <summary>What a level must have to be found.</summary>
sealed class EditorAILevelsSearch : Card
{
    public const float Width = 560;

    const float Inside = 460;

    readonly Action<SearchData> _search;
    /// <summary>
    /// This and the other inputs are filled by OnResetFiltersClick, which the constructor calls, so
    /// they are not null once it is done.
    /// </summary>
    EditorCustomDropdown _symmetry = null!;
    EditorCustomDropdown _mechanics = null!;
    EditorCustomDropdownMultiSelect _cells = null!;
    EditorCustomDropdown _goal = null!;
    TextField _id = null!;
    TextField _name = null!;
    /// <summary>
    /// Null until the first form is built; kept so that the next reset can remove it.
    /// </summary>
    Column? _form;

    public EditorAILevelsSearch(Action<SearchData> search)
    {
        _search = search;
        Rounding = 56;
        OnResetFiltersClick();
    }

    /// <summary>
    /// Runs on the Search button and on Enter in either text field. An id that is empty or too
    /// large for an int, such as 99999999999, is passed on as 0, and a name of blanks as an empty
    /// text.
    /// </summary>
    void OnSearchButtonClick() =>
        _search(
            new(
                _symmetry.Index,
                _mechanics.Index,
                [.. _cells.SelectedOptions.Select(EditorNames.Parse<CellState>)],
                _goal.GetValue<LevelGoalType>(),
                int.TryParse(_id.Text, CultureInfo.InvariantCulture, out int id) ? id : 0,
                _name.Text.Trim()
            )
        );

    void OnResetFiltersClick()
    {
        // The old form has to go first, or each reset would leave another one on the card.
        _form?.Destroy();
        _symmetry = new() { Options = Ratings.Options, Index = 0 };
        _mechanics = new() { Options = Ratings.Options, Index = 0 };
        // The options are shown by EditorNames.Of and read back by EditorNames.Parse in the
        // search, so the two have to stay a matching pair.
        _cells = new() { Options = [.. CellStates.Select(EditorNames.Of)], Text = "Any cells" };
        // Colours are in every level.
        _goal = new()
        {
            Options =
            [
                .. EditorNames
                    .Choices<LevelGoalType>()
                    .Where(goal => goal is < LevelGoalType.Red or > LevelGoalType.Black)
                    .Select(EditorNames.Of),
            ],
            Text = EditorNames.Of(LevelGoalType.None),
        };
        // Digits alone are accepted, so no sign or blank can be typed; an empty text passes too,
        // which leaves the id out.
        _id = Field("Id", text => text.All(char.IsAsciiDigit));
        _name = Field("Name", null);
        _form = Add(
            new Column
            {
                Anchor = Anchor.Top,
                Offset = new(0, -40),
                Spacing = 16,
                Children =
                [
                    Heading("Symmetry"),
                    _symmetry,
                    Heading("Mechanics"),
                    _mechanics,
                    Heading("Cells"),
                    _cells,
                    Heading("Goal"),
                    _goal,
                    Heading("Level"),
                    _id,
                    _name,
                    new Widget { Size = new(1, 10) },
                    new Button
                    {
                        Text = "Search",
                        Size = new(Inside, 130),
                        Clicked = OnSearchButtonClick,
                    },
                    new Button
                    {
                        Text = "Reset",
                        Tone = Palette.Current.Inlay,
                        Size = new(Inside, 104),
                        Lip = 10,
                        TextSize = 46,
                        Clicked = OnResetFiltersClick,
                    },
                ],
            }
        );
    }

    /// <summary>Those that a designer can choose from.</summary>
    public static IEnumerable<CellState> CellStates => EditorNames.Choices<CellState>().Where(state => state != CellState.Dead);

    static Label Heading(string text) => new() { Text = text, Style = new(40, Palette.Current.Heading) };

    /// <summary>
    /// A null for accepts sets no rule for what can be typed, as with the name.
    /// </summary>
    TextField Field(string hint, Func<string, bool>? accepts)
    {
        var field = new TextField
        {
            Size = new(Inside, 108),
            TextSize = 46,
            Accepts = accepts,
            Entered = OnSearchButtonClick,
        };
        field.Hint.Text = hint;
        return field;
    }
}
