/*
 * Fills the side card with controls for the selected cell, or for the brush if none is selected.
 * ToolChanged calls Show, which builds the lines anew if the cell, one of its states or the draw
 * mode differs, and then runs the callbacks in _refresh so that the controls read their values
 * again. Edits go the other way, from a control through _mode.Edit or EditBlocks. What decides
 * which lines there are has to be part of _shown, or the card keeps the old ones.
 */
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.DevTools;

/// <summary>
/// What the chosen cell is like, or the brush, a line for each thing that its state lets a designer choose. What covers something else also
/// has the lines of that.
/// </summary>
sealed class EditorHexProperties : Card
{
    const float Inner = EditorRoom.Panel - 88;
    const float SwatchSize = 70;

    readonly EditorMode _mode;
    readonly Column _lines = new()
    {
        Anchor = Anchor.FillTop,
        Offset = new(0, -28),
        Insets = new(44, 0, 44, 0),
        Spacing = 14,
    };
    /// <summary>
    /// Cleared together with the lines in Build, so that no callback reaches a control that has
    /// been destroyed.
    /// </summary>
    readonly List<Action> _refresh = [];
    (EditorCell?, CellState, CellState, DrawMode)? _shown;

    public EditorHexProperties(EditorMode mode)
    {
        _mode = mode;
        Anchor = Anchor.TopRight;
        Offset = new(-EditorRoom.Gap, -EditorRoom.TopBar - 2 * EditorRoom.Gap);
        (Rounding, Lip) = (48, 14);
        Size = new(EditorRoom.Panel, 0);
        Add(_lines);
        mode.ToolChanged += Show;
    }

    /// <summary>
    /// Asked anew at each use, so that the callbacks below see the values after an edit and not
    /// those from when the lines were built.
    /// </summary>
    CellTempRecord Values => _mode.SelectedCell?.Values ?? _mode.Brush;

    void Show()
    {
        var (now, next) = Values;
        // Costs and numbers are left out on purpose of the comparison: editing one keeps the
        // lines, and with them the field that is being typed in.
        var shown = (_mode.SelectedCell, now.State, next.State, _mode.DrawMode);
        if (_shown != shown)
        {
            _shown = shown;
            Build();
        }
        _refresh.ForEach(refresh => refresh());
    }

    void Build()
    {
        // Copied first, because destroying a line can change Children during the loop.
        foreach (var line in _lines.Children.ToArray())
            line.Destroy();
        _refresh.Clear();
        // A selected cell has its lines in any draw mode, the brush just while painting.
        Visible = _mode.SelectedCell is not null || _mode.DrawMode == DrawMode.Paint;
        if (!Visible)
            return;
        if (_mode.SelectedCell is { IsTray: true })
            AddHead("Tray", "One of the first stacks. With an empty place among them, chance makes all three.", CellState.Open);
        else
            BuildState();
        // The number shown is that of the selected cell, while the change is made to the cell that
        // EditBlocks passes in. The brush has no stack, and so no such line.
        if (_mode.SelectedCell is { } cell && Values.CanHaveBlocks)
            AddNumber("Tiles", () => cell.Blocks.Count, count => _mode.EditBlocks(cell => SetCount(cell, count)), (0, 20));
        // The card is as high as its lines, with 28 above them, as in their offset, and 44 below:
        // lines of 600 make a card of 672.
        Size = new(EditorRoom.Panel, _lines.ActualSize.Y + 28 + 44);
    }

    void BuildState()
    {
        var now = Values.Now;
        AddHead(now.Rule.Name, now.Rule.Help, now.State);
        AddStates(now.State, state => _mode.Edit(values => values.Choose(state)));
        AddValues(values => values.Now, (values, content) => values with { Now = content });
        if (Values.CanStandOnGrass)
            AddNumber("Grass below", () => Values.GrassBelow, layers => _mode.Edit(values => values.WithGrassBelow(layers)), (0, 3));
        if (!now.IsTopState)
            return;
        _lines.Add(new Label { Text = "Below it", Style = new(50, Palette.Current.Heading) });
        AddStates(Values.Next.State, ChooseNext);
        AddValues(values => values.Next, (values, content) => values with { Next = content });
    }

    /// <summary>
    /// A refusal is seen by its outcome: the values are equal to those before although another
    /// state was asked for. Choosing the state that is already there says nothing.
    /// </summary>
    void ChooseNext(CellState state)
    {
        var before = Values;
        _mode.Edit(values => values.ChooseNext(state));
        if (Values == before && state != before.Next.State)
            _mode.Tell($"{CellStateRule.Of(state).Name} covers something itself, and cannot lie below.");
    }

    void AddStates(CellState state, Action<CellState> choose)
    {
        var states = EditorCustomDropdown.Of<CellState>();
        states.Size = new(Inner, 104);
        // Finds the rule by the option's name. First throws if no rule has it, so the names of
        // options and rules must agree.
        states.Describe = name => CellStateRule.All.First(rule => rule.Name == name).Help;
        states.OnValueChanged = _ => choose(states.GetValue<CellState>());
        states.SetValue(state);
        // The captured state stays right as long as this line lives, since another state makes
        // Show build the lines anew. It puts the text back after a choice that was not taken.
        // SetValue does not raise OnValueChanged, so this starts no edit.
        _refresh.Add(() => states.SetValue(state));
        _lines.Add(states);
    }

    // The same lines for what is there now and for what comes next.
    void AddValues(Func<CellTempRecord, CellContent> get, Func<CellTempRecord, CellContent, CellTempRecord> put)
    {
        // Decides just which lines there are. Their getters call get(Values) again, as this
        // content is out of date after the first edit.
        var content = get(Values);
        var rule = content.Rule;
        if (rule.CostName is { } cost)
            AddNumber(cost, () => get(Values).ShownCost, value => Edit(now => now.WithCost(value)), rule.Costs);
        if (rule.NumberName is { } number)
            AddNumber(number, () => get(Values).ParamOne, value => Edit(now => now.WithNumber(value)), rule.Numbers);
        // Looked up by name at each read; Single throws if the name is missing or there twice, so
        // the parameters may not change their names while the state stays.
        foreach (var (name, _, range) in content.Parameters)
            AddNumber(
                DebugPanel.Words(name),
                () => get(Values).Parameters.Single(part => part.Name == name).Value,
                value => Edit(now => now.WithParameter(name, value)),
                (range.Min, range.Max)
            );
        if (rule.Record is not null)
            AddRecord(() => get(Values).AdditionalParam, record => Edit(now => now.WithRecord(record)));
        if (content.CanHaveRequiredType)
            AddColors(() => get(Values).RequiredType, type => Edit(now => now.WithRequiredType(type)));

        // Reads one content, changes it and puts it back within a single edit, so that a new cost
        // for what lies below leaves what is on top as it was.
        void Edit(Func<CellContent, CellContent> change) => _mode.Edit(values => put(values, change(get(values))));
    }

    void AddNumber(string name, Func<int> get, Action<int> set, (int Least, int Most) range)
    {
        var line = _lines.Add(new EditorHexProperty(name, get, set, range));
        _refresh.Add(line.Refresh);
    }

    void AddRecord(Func<string> get, Action<string> set)
    {
        var field = _lines.Add(
            new TextField
            {
                Size = new(Inner, 104),
                Rounding = 36,
                TextSize = 36,
                MostLength = 300,
            }
        );
        field.Entered = Take;
        // Leaving the field counts as entering. After Enter, the second Take finds the text
        // unchanged and does nothing.
        field.FocusChanged = isFocused =>
        {
            if (!isFocused)
                Take();
        };
        _refresh.Add(Refresh);

        void Take()
        {
            string written = field.Text;
            if (written == get())
                return;
            set(written);
            // Whether the record was accepted shows in what get returns now; Refresh then puts the
            // kept text back into the field.
            if (get() != written)
                _mode.Tell("That is no record. It stays as it was.");
            Refresh();
        }

        void Refresh() => field.Text = get();
    }

    // Any colour first, then each of them.
    void AddColors(Func<HexType> get, Action<HexType> set)
    {
        var row = _lines.Add(new Row { Spacing = 2 });
        // Here -1 stands for HexType.None, and from 0 on it is the index of a colour.
        for (int i = -1; i < HexTypes.ColorCount; i++)
        {
            var type = i < 0 ? HexType.None : HexTypes.TypeFromInt(i);
            var swatch = new Widget
            {
                Size = new(SwatchSize),
                Picture = new Hexagon(i < 0 ? Palette.Current.Groove : BlockColorConfig.GetStyleForIndex(i).Color),
                Children = i < 0 ? [new Label { Text = "Any", Style = new(30, Palette.Current.Card.Ink) }] : [],
            };
            row.Add(new Tappable(() => set(type)) { Size = new(SwatchSize + 8, SwatchSize + 20), Children = [swatch] });
            // The chosen colour stands out by size: a swatch of 70 is drawn at 80.5, the others at
            // 56.
            _refresh.Add(() => swatch.Scale = new(get() == type ? 1.15f : 0.8f));
        }
    }

    /// <summary>
    /// The state just picks the picture, so that the tray can have its own name and help beside the
    /// icon of a free cell.
    /// </summary>
    void AddHead(string name, string help, CellState state)
    {
        var window = _lines.Add(
            new Widget
            {
                Size = new(Inner, 250),
                Picture = new Niche(Inner, 250, Color.Rgb(0x6FAEFF), Color.Rgb(0xC3B4FF), Color.Rgb(0xE4DCFF, 0.6f)),
            }
        );
        window.Add(new Toy(_mode.Icons.Of(state), 236) { Anchor = Anchor.Left, Offset = new(16, 0) });
        window.Add(
            new Label
            {
                Anchor = Anchor.Left,
                Offset = new(264, 0),
                Text = name,
                Style = Palette.Current.Blue.Text(72) with { Align = Align.Left },
                MostWidth = Inner - 290,
                MostHeight = 200,
            }
        );
        _lines.Add(
            new Label
            {
                Text = help,
                Style = new(38, Palette.Current.Heading) { IsHeavy = false },
                MostWidth = Inner,
            }
        );
    }

    // More of the same colour, or fewer from the top.
    static void SetCount(EditorCell cell, int count)
    {
        // A stack of 3 set to 5 gets two more of its top colour; set to 1, it loses the upper two.
        // An empty stack begins with red, and an equal count adds nothing.
        if (count < cell.Blocks.Count)
            cell.RemoveTopBlocks(cell.Blocks.Count - count);
        else
            cell.AddBlocks(cell.Blocks.LastOrDefault(HexType.Red), count - cell.Blocks.Count);
    }
}
