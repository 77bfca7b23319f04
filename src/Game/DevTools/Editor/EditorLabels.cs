/*
 * Puts a pill of text on each cell that has something to say, and one bubble beside the cell in
 * Over. Show walks the board cells and then the tray cells, hands each text that is not empty to
 * Put with a running number, and hides the pills left over. A pill therefore belongs to a place in
 * that walk and not to a cell. Nothing here listens to the mode, so Show has to be called again
 * when cells, selection or draw mode change.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Interface;

namespace TessaSort.DevTools;

/// <summary>
/// The name of what is on each cell, with its number, upright and below it however the board lies. The cell under the mouse says all that
/// there is to know of it.
/// </summary>
sealed class EditorLabels : Widget
{
    const float TextSize = 36;
    const float LineHeight = 44;

    readonly EditorMode _mode;
    readonly Func<EditorCell, Vector2> _placeOf;
    readonly List<Pill> _pills = [];
    readonly Widget _small = new();
    Bubble? _bubble;

    public EditorLabels(EditorMode mode, Func<EditorCell, Vector2> placeOf)
    {
        (_mode, _placeOf, IsTouchable) = (mode, placeOf, false);
        Add(_small);
    }

    /// <summary>The cell under the mouse.</summary>
    public EditorCell? Over
    {
        get;
        set
        {
            field = value;
            Explain();
        }
    }

    public void Show()
    {
        int used = 0;
        foreach (var cell in _mode.Cells.Concat(_mode.TrayCells))
            if (TextOf(cell) is { Length: > 0 } text)
                Put(used++, cell, text);
        foreach (var pill in _pills.Skip(used))
            pill.Visible = false;
        Explain();
    }

    void Put(int place, EditorCell cell, string text)
    {
        // The number grows by one from call to call, so at most one pill is missing here; later
        // calls of Show use it again.
        if (place == _pills.Count)
            _pills.Add(
                _small.Add(
                    new Pill
                    {
                        Rounding = 29,
                        Lip = 0,
                        Shadow = 0.2f,
                        TextSize = TextSize,
                    }
                )
            );
        var pill = _pills[place];
        string[] lines = text.Split("<br>");
        // A single line of three letters gives 28 + 21 * 3 = 91 by 14 + 44 = 58; two lines are 102
        // high. One letter would give 49 and is held at 62.
        pill.Size = new(Math.Max(62, 28 + 21 * lines.Max(line => line.Length)), 14 + LineHeight * lines.Length);
        pill.Text = text;
        pill.Tone = cell == _mode.SelectedCell ? Palette.Current.Blue : Palette.Current.Dark;
        pill.Offset = _placeOf(cell) - new Vector2(0, 58);
        pill.Visible = true;
    }

    static string TextOf(EditorCell cell)
    {
        // An open or dead cell shows only the size of its stack, and an empty one gives no text
        // and so gets no pill.
        var (now, next) = cell.Values;
        if (now.IsTopState)
            return $"{NameOf(now)}<br>{NameOf(next)}";
        return now.State is CellState.Open or CellState.Dead
            ? cell.Blocks.Count > 0
                ? $"{cell.Blocks.Count}"
                : ""
            : NameOf(now);
    }

    static string NameOf(CellContent content) =>
        content.Rule.CostName is null ? content.Rule.Name : $"{content.Rule.Name} {content.ShownCost}";

    void Explain()
    {
        // The old bubble goes before the checks below, so an early return also clears it.
        _bubble?.Destroy();
        _bubble = null;
        // It would hide the cells that are drawn next.
        if (_mode.DrawMode != DrawMode.None || Over is not { IsDead: false } cell)
            return;
        _bubble = Add(
            new Bubble(new Label { Text = cell.Values.Label.Replace("\n", "<br>"), Style = new(44, Palette.Current.Card.Ink) })
            {
                Offset = _placeOf(cell) + new Vector2(0, 70),
            }
        );
    }
}
