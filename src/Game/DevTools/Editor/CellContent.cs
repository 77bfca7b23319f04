using System.Reflection;
using TessaSort.Board;
using TessaSort.Engine.Storage;
using TessaSort.Mechanics;
using static TessaSort.Board.CellState;

namespace TessaSort.DevTools;

/// <summary>
/// What is on a cell, or will be when that has gone: a state with its values, as levels store them. What a designer changes is held within
/// what he may choose; the rest stays as it was.
/// </summary>
public readonly record struct CellContent(CellState State, int Cost, HexType RequiredType, int ParamOne, string AdditionalParam)
{
    const string NoRecord = "{}";

    public static readonly CellContent Nothing = new(Open, 0, HexType.None, 0, NoRecord);

    // The records whose numbers designers set.
    static readonly Dictionary<CellState, Type> CellStateToType = new()
    {
        [RainbowLauncher] = typeof(RainbowLauncherStateData),
        [Jelly] = typeof(JellyStateData),
        [CupboardPrimary] = typeof(CupboardCellStateData),
        [CupboardSecondary] = typeof(CupboardCellStateData),
        [Mole] = typeof(MoleCellStateData),
        [SoilBomb] = typeof(SoilBombStateData),
        [CandyMachine] = typeof(CandyCellStateData),
        [Candy] = typeof(CandyCellStateData),
        [Drill] = typeof(DrillCellStateData),
        [CellState.Rabbit] = typeof(RabbitStateData),
    };

    /// <summary>It covers something else, which comes when it has gone.</summary>
    public bool IsTopState => State is WaitingCell or Curtain or DronePad or DroneHandler;

    public bool CanHaveBlocks => State is Open or Ice or Grass or LockHighRise or Playpen or HoneyTrap;

    public bool CanHaveRequiredType => State is CellState.Cost or Wood or Hole or Curtain or BirdNest;

    /// <summary>The cost as designers count it: a cupboard's cups without its doors, a safe's tiles by tens.</summary>
    public int ShownCost =>
        State switch
        {
            CupboardPrimary or CupboardSecondary => Cost - 1,
            Safe => Cost / 10,
            _ => Cost,
        };

    /// <summary>The numbers of its record, as they are now.</summary>
    public IEnumerable<(string Name, int Value, RangeRestrictionAttribute Range)> Parameters
    {
        get
        {
            var record = Record;
            return RangesOf(State).Select(part => (part.Name, NumberIn(record, part.Name) ?? part.Range.Hold(0), part.Range));
        }
    }

    /// <summary>All that there is to know of it, line after line.</summary>
    public string Label => string.Join('\n', Lines);

    internal CellStateRule Rule => CellStateRule.Of(State);

    IEnumerable<string> Lines =>
        [
            Rule.Name,
            .. RequiredType == HexType.None ? [] : (string[])[$"{RequiredType}"],
            .. Rule.CostName is { } cost ? (string[])[$"{cost}: {Rule.CostWords?.ElementAtOrDefault(ShownCost) ?? $"{ShownCost}"}"] : [],
            .. Rule.NumberName is { } number ? (string[])[$"{number}: {ParamOne}"] : [],
            .. Parameters.Select(static part => $"{DebugPanel.Words(part.Name)}: {part.Value}"),
        ];

    Dictionary<string, object?> Record => Json.TryRead<Dictionary<string, object?>>(AdditionalParam, out var record) ? record : [];

    /// <summary>Puts another state in its place, with what that starts with.</summary>
    public CellContent Choose(CellState state)
    {
        state = state == Drone ? DronePad : state;
        var rule = CellStateRule.Of(state);
        var chosen = new CellContent(state, 0, HexType.None, rule.HoldNumber(0), rule.Record ?? NoRecord).WithCost(
            rule.Default ?? ShownCost
        );
        var start = RangesOf(state).ToDictionary(field => field.Name, object? (field) => field.Range.Hold(0));
        return start.Count == 0 ? chosen : chosen with { AdditionalParam = Json.Write(start) };
    }

    /// <param name="shown">As designers count it.</param>
    public CellContent WithCost(int shown)
    {
        int cost = Rule.HoldCost(shown);
        return this with
        {
            Cost = State switch
            {
                CupboardPrimary or CupboardSecondary => cost + 1,
                Safe => cost * 10,
                _ => cost,
            },
        };
    }

    public CellContent WithNumber(int number) => this with { ParamOne = Rule.HoldNumber(number) };

    public CellContent WithRequiredType(HexType type) => this with { RequiredType = CanHaveRequiredType ? type : HexType.None };

    /// <summary>Changes a number of its record, and nothing else there.</summary>
    public CellContent WithParameter(string name, int value)
    {
        var record = Record;
        record[name] = RangesOf(State).Single(field => field.Name == name).Range.Hold(value);
        return this with { AdditionalParam = Json.Write(record) };
    }

    /// <summary>Puts another record in the place of the whole one; what is none is refused.</summary>
    public CellContent WithRecord(string record) =>
        Json.TryRead<Dictionary<string, object?>>(record, out _) ? this with { AdditionalParam = record } : this;

    static IEnumerable<(string Name, RangeRestrictionAttribute Range)> RangesOf(CellState state) =>
        from field in CellStateToType.GetValueOrDefault(state)?.GetFields() ?? []
        let range = field.GetCustomAttribute<RangeRestrictionAttribute>()
        where range is not null
        select (field.Name, range);

    static int? NumberIn(Dictionary<string, object?> record, string name) =>
        record.GetValueOrDefault(name) is long number ? (int)Math.Clamp(number, int.MinValue, int.MaxValue) : null;
}
