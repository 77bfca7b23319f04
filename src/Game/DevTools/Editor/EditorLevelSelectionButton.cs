/*
 * Shows one level as a button in a list. The constructor lays out three fixed parts, the place and
 * the name at the left and a row of goal pictures at the right, and Show fills them, so one button
 * can be given another level later. The mouse reaches the owner through Hovered, which passes on
 * whether it is over the button.
 */
using TessaSort.Board;
using TessaSort.Engine.Input;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.DevTools;

/// <summary>A level in a list: its place, its name and its goals. Its picture comes when the mouse rests on it.</summary>
sealed class EditorLevelSelectionButton : Button, IHoverable
{
    public const float Height = 104;

    const int MostGoals = 4;
    const float GoalSize = 84;

    readonly Label _place = Letters(40, Palette.Current.Symbol);
    readonly Label _name = Letters(50, Palette.Current.Card.Ink);
    readonly Row _goals = new()
    {
        Anchor = Anchor.Right,
        Offset = new(-30, 0),
        Spacing = 10,
    };

    public EditorLevelSelectionButton(float width)
    {
        // The name gets what the other parts leave: width - 200 - 4 × (84 + 10), which is width -
        // 576, so a button 1500 wide has 924 for it.
        Size = new(width, Height);
        (Rounding, Lip, Tone) = (36, 8, Palette.Current.Card);
        (_place.Offset, _name.Offset, _name.MostWidth) = (new(30, 0), new(150, 0), width - 200 - MostGoals * (GoalSize + 10));
        Add(_place);
        Add(_name);
        Add(_goals);
    }

    public Action<bool>? Hovered { get; set; }

    /// <param name="isFound">It was searched for.</param>
    public void Show(int place, LevelConfig level, BoardContent board, bool isFound, bool isChosen)
    {
        (_place.Text, _name.Text) = (place > 0 ? $"{place}." : "–", level.Name);
        // Chosen wins over found, so a found level that is also chosen turns yellow.
        Tone =
            isChosen ? Palette.Current.Yellow
            : isFound ? Palette.Current.Inlay
            : Palette.Current.Card;
        // Goals of the level shown before go first, or the pictures would pile up. The loop walks
        // a copy, because the children are destroyed on the way.
        foreach (var old in _goals.Children.ToArray())
            old.Destroy();
        // None is dropped before four are taken, so an empty goal does not use up a place.
        foreach (var goal in level.Goals.Where(goal => goal.Type != LevelGoalType.None).Take(MostGoals))
            _goals.Add(new Widget { Size = new(GoalSize), Picture = board.IconOf(goal.Type) });
    }

    void IHoverable.Hovered(bool isOver) => Hovered?.Invoke(isOver);

    static Label Letters(float size, Color color) =>
        new()
        {
            Anchor = Anchor.Left,
            Style = new(size, color) { Align = Align.Left },
            Wraps = false,
        };
}
