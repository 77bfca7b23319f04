/*
 * Lets the designer pick a kind of cell in each of four dropdowns and hands the choice to the
 * given action as text. The choice is read only when the button is clicked, so what was picked
 * last counts.
 */
using TessaSort.Board;
using TessaSort.Engine.Interface;

namespace TessaSort.DevTools;

/// <summary>Asks for a new level with up to four kinds of cells.</summary>
sealed class EditorAIGenerationForm : Column
{
    // Wood and ice.
    const string Usual = "3 4";

    readonly EditorCustomDropdown[] _types;

    public EditorAIGenerationForm(Action<string> generate)
    {
        Spacing = 34;
        string[] names = [.. EditorAILevelsSearch.CellStates.Select(EditorNames.Of)];
        _types =
        [
            .. Enumerable
                .Range(0, 4)
                .Select(_ => new EditorCustomDropdown
                {
                    Options = names,
                    Text = EditorNames.Of(CellState.Open),
                    Size = new(620, 120),
                }),
        ];
        Add(new Label { Text = "What should be in it?", Style = new(64, Palette.Current.Heading) });
        foreach (var type in _types)
            Add(type);
        Add(
            new Button
            {
                Text = "Ask for a level",
                Size = new(760, 160),
                Clicked = () => generate(Query),
            }
        );
    }

    /// <summary>
    /// Takes the number of each pick and drops those that are not above 0: picks of 3, 0, 4 and 0
    /// give "3 4". A kind picked twice is named twice. If nothing is left, the usual query goes
    /// out, so it is never empty.
    /// </summary>
    string Query =>
        string.Join(' ', _types.Select(type => (int)type.GetValue<CellState>()).Where(type => type > 0)) is { Length: > 0 } query
            ? query
            : Usual;
}
