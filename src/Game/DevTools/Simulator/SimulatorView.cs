/*
 * Puts the settings and the state of a SimulatorLoop on one panel. Both play buttons go through
 * Start, which hands over the number of tries and the choice of levels before the loop runs. From
 * then on nothing is pushed to the panel: Frame reads the loop each time and refreshes buttons,
 * bar, goals and rows. The known rates are read once, when the panel is made, and are matched by
 * level name.
 */
using System.Globalization;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.DevTools;

/// <summary>Lets the simulator play, and shows how often each level was lost, beside what is known of it.</summary>
sealed class SimulatorView : Popup, IFrame
{
    const float Width = 846;

    readonly SimulatorLoop _loop;
    readonly Dictionary<string, float> _known = MMRConfig.ExtractFailRateOfLevels(File.ReadAllText(Assets.PathOf(MMRConfig.FailRates)));
    readonly TextField _iterations;
    readonly ProgressBar _bar = new() { Size = new(Width, 68) };
    readonly Label _goals = new()
    {
        Style = new(40, Palette.Current.Heading),
        MostWidth = Width,
        MostHeight = 100,
    };
    readonly LongColumn<SimulatorRow> _rows;
    readonly Row _start;
    readonly Button _stop;

    /// <param name="levels">What the green button plays.</param>
    public SimulatorView(SimulatorLoop loop, IReadOnlyList<LevelConfig> levels)
    {
        _loop = loop;
        Title = "Simulator";
        TitleTone = Palette.Current.Dark;
        HasClose = true;
        Spacing = 34;
        // Only digits are accepted, but an empty field and 0 are still possible; Start deals with
        // both.
        _iterations = new()
        {
            Text = $"{loop.TotalIterations}",
            Size = new(260, 125),
            TextSize = 56,
            MostLength = 5,
            SelectsAll = true,
            Accepts = static text => text.All(char.IsAsciiDigit),
        };
        _rows = new(() => new SimulatorRow(Width), Fill) { RowHeight = SimulatorRow.Height, Spacing = 12 };
        _start = new()
        {
            Spacing = 24,
            Children =
            [
                new Button
                {
                    // A single level is called by its name; otherwise the levels are counted.
                    Text = levels is [var only] ? only.Name : $"{levels.Count} levels",
                    Size = new(500, 160),
                    Clicked = () => Start(() => loop.Levels = levels, loop.Simulate),
                },
                new Button
                {
                    Text = "All levels",
                    Tone = Palette.Current.Blue,
                    TextSize = 50,
                    Size = new(322, 160),
                    Clicked = () => Start(static () => { }, loop.SimulateCatalog),
                },
            ],
        };
        _stop = new()
        {
            Text = "Stop",
            Tone = Palette.Current.Red,
            Size = new(500, 160),
            Clicked = loop.Stop,
        };
        Content =
        [
            new Widget
            {
                Size = new(Width, 125),
                Children =
                [
                    new Label
                    {
                        Anchor = Anchor.Left,
                        Text = "Tries at each level",
                        Style = new(50, Palette.Current.Card.Ink),
                    },
                    With(_iterations, Anchor.Right),
                ],
            },
            _bar,
            _goals,
            SimulatorRow.Heading(Width),
            new ScrollList
            {
                Size = new(Width + 50, 780),
                Backdrop = Palette.Current.Card.Bottom,
                Content = _rows,
            },
            _start,
            _stop,
        ];
    }

    void IFrame.Frame()
    {
        bool isRunning = _loop.IsRunning;
        (_start.Visible, _stop.Visible) = (!isRunning, isRunning);
        // A level's result is listed before its tries begin, so the last one belongs to the level
        // in play. With 40 of 100 tries done the bar stands at 0.4.
        int tries = _loop.Results is [.., var last] ? last.Attempts : 0;
        _bar.Value = (float)tries / Math.Max(1, _loop.TotalIterations);
        _goals.Text = _loop.Levels.Count > 1 ? $"{_loop.Results.Count}/{_loop.Levels.Count}  {_loop.GoalProgress}" : _loop.GoalProgress;
        if (_rows.Count != _loop.Results.Count)
            _rows.Count = _loop.Results.Count;
        // A new run clears the results, so a row's index is checked before it is used.
        foreach (var (index, row) in _rows.Rows)
            if (index < _loop.Results.Count)
                Fill(row, index);
    }

    /// <summary>
    /// Closing the panel ends the run too; the results so far stay in the loop.
    /// </summary>
    protected override void Leaving() => _loop.Stop();

    static Widget With(Widget widget, Anchor anchor)
    {
        widget.Anchor = anchor;
        return widget;
    }

    void Start(Action choose, Action simulate)
    {
        // Set before the loop starts, which takes its number of tries from here. An empty text or
        // 0 gives the default of 100, and the field then shows the number that is really played.
        _loop.TotalIterations =
            int.TryParse(_iterations.Text, CultureInfo.InvariantCulture, out int tries) && tries > 0
                ? tries
                : SimulatorLoop.IterationsCountDefault;
        _iterations.Text = $"{_loop.TotalIterations}";
        // The choice comes first, as Simulate does nothing while Levels is empty. SimulateCatalog
        // finds its levels itself, so its button passes a choice that does nothing.
        choose();
        simulate();
    }

    void Fill(SimulatorRow row, int index)
    {
        // A level without a known rate gets an empty text; a rate of 0.25 is shown as 25%.
        var result = _loop.Results[index];
        row.Show(result, _known.TryGetValue(result.Level.Name, out float rate) ? $"{rate:0%}" : "");
    }
}
