/*
 * Turns levels and catalogs into JSON text by hand, so that the layout stays under control. Small
 * writers make one line for each goal, threshold, cell or stack, and the two public ones put these
 * together through List and Record. A field that has its usual value becomes an empty string, and
 * Record and Line drop empty strings, so leaving something out never leaves a stray comma.
 * LevelFiles compares this text with the file to see whether anything must be written, and
 * compares it line by line to tell what somebody else has changed, so the same level must give the
 * same text.
 */
using TessaSort.Board;
using TessaSort.Engine.Storage;

namespace TessaSort.DevTools;

/// <summary>
/// A level as people read and edit it: a line for each cell, names in the place of numbers, and nothing that goes without saying.
/// </summary>
static class LevelText
{
    /// <summary>
    /// A new level, for the default of FlipTime, so that the number need not be repeated here. A
    /// changed default in LevelConfig also changes which files leave the field out.
    /// </summary>
    static readonly LevelConfig Plain = new();

    /// <summary>
    /// The name is written even if it is empty, and so are the lists of goals, thresholds and
    /// cells, as "[]"; the other fields drop out at their usual value. The hash is not written.
    /// </summary>
    public static string Write(LevelConfig level, LevelStamp stamp)
    {
        // Empty goals at the end only fill the level's list.
        int goals = level.Goals.FindLastIndex(static goal => goal is not { Type: LevelGoalType.None, Target: 0 }) + 1;
        // With goals [real, empty, empty] the last real index is 0, so one goal is taken; with
        // none it is -1, so zero are. An empty goal between two real ones stays, which keeps the
        // later ones in their places.
        return Record(
                "",
                [
                    Json.Write(nameof(level.Name)) + ": " + Json.Write(level.Name),
                    Field(nameof(stamp.Version), stamp.Version, 1),
                    Field(nameof(stamp.Author), stamp.Author, ""),
                    Field(nameof(stamp.CreatedDate), stamp.CreatedDate, ""),
                    Field(nameof(stamp.EditorVersion), stamp.EditorVersion, ""),
                    List("  ", nameof(level.Goals), level.Goals.Take(goals).Select(Write)),
                    Field(nameof(level.PreCreatedHex), level.PreCreatedHex, 0),
                    Field(nameof(level.FlipTime), level.FlipTime, Plain.FlipTime),
                    List("  ", nameof(level.Thresholds), level.Thresholds.Select(Write)),
                    Field(nameof(level.Difficulty), level.Difficulty, default),
                    Field(nameof(level.IsRolodex), level.IsRolodex, false),
                    Field(nameof(level.TutorialSteps), level.TutorialSteps, 0),
                    $"\"{nameof(level.LevelData)}\": "
                        + Record(
                            "  ",
                            [
                                List("    ", nameof(LevelData.Cells), level.LevelData.Cells.Select(Write)),
                                // Three empty stacks are none.
                                level.LevelData.Pieces.TrueForAll(static piece => piece.Types.Length == 0)
                                    ? ""
                                    : List("    ", nameof(LevelData.Pieces), level.LevelData.Pieces.Select(Write)),
                            ]
                        ),
                ]
            ) + "\n";
    }

    public static string Write(CatalogData catalog) =>
        Record(
            "",
            [
                Json.Write(nameof(catalog.Name)) + ": " + Json.Write(catalog.Name),
                List("  ", nameof(catalog.Levels), catalog.Levels.Select(static file => Json.Write(file))),
            ]
        ) + "\n";

    /// <summary>
    /// Both parts are written even if they are None and 0, since an empty goal may stand before a
    /// real one and has to keep its place. The name of an enum needs no escaping.
    /// </summary>
    static string Write(LevelGoal goal) => Line($"\"Type\": \"{goal.Type}\"", $"\"Target\": {goal.Target}");

    static string Write(DifficultyThreshold step) =>
        Line(
            $"\"{nameof(step.HexCount)}\": {step.HexCount}",
            $"\"{nameof(step.MaxTypesInStack)}\": {step.MaxTypesInStack}",
            $"\"{nameof(step.MaxTypes)}\": {step.MaxTypes}",
            Field(nameof(step.HalfHexProbability), step.HalfHexProbability, 0),
            Field(nameof(step.Difficulty), step.Difficulty, default)
        );

    /// <summary>
    /// Row and column place the cell and are written even if they are 0. A plain cell without tiles
    /// at row 2, column 0 is just { "Row": 2, "Col": 0 }.
    /// </summary>
    static string Write(CellData cell) =>
        Line(
            $"\"{nameof(cell.Row)}\": {cell.Row}",
            $"\"{nameof(cell.Col)}\": {cell.Col}",
            Field(nameof(cell.State), cell.State, default),
            Field(nameof(cell.Cost), cell.Cost, 0),
            Field(nameof(cell.RequiredType), cell.RequiredType, default),
            Field(nameof(cell.Probability), cell.Probability, 0),
            Field(nameof(cell.AdditionalParam), cell.AdditionalParam, "{}"),
            Field(nameof(cell.NextState), cell.NextState, default),
            Field(nameof(cell.NextCost), cell.NextCost, 0),
            Field(nameof(cell.NextRequiredType), cell.NextRequiredType, default),
            Field(nameof(cell.NextParamOne), cell.NextParamOne, 0),
            Field(nameof(cell.NextAdditionalParam), cell.NextAdditionalParam, "{}"),
            cell.Types.Count > 0 ? Tiles(cell.Types) : ""
        );

    static string Write(PieceData piece) => Line(Tiles(piece.Types));

    static string Tiles(IEnumerable<HexType> types) => $"\"Types\": [{string.Join(", ", types.Select(static type => $"\"{type}\""))}]";

    /// <summary>Nothing for what is as it always is.</summary>
    static string Field<T>(string name, T value, T usual) =>
        EqualityComparer<T>.Default.Equals(value, usual) ? "" : $"\"{name}\": {(value is Enum ? $"\"{value}\"" : Json.Write(value))}";

    /// <summary>
    /// The first line gets no indent of its own, as Record puts it in place; the entries go two
    /// blanks deeper than the indent, and the closing bracket stands at it.
    /// </summary>
    static string List(string indent, string name, IEnumerable<string> lines)
    {
        string all = string.Join(",\n", lines.Select(line => $"{indent}  {line}"));
        // An empty list still gives text, so Record keeps it. Whoever wants it left out has to
        // pass "" in its place, as is done for the pieces.
        return all.Length == 0 ? $"\"{name}\": []" : $"\"{name}\": [\n{all}\n{indent}]";
    }

    /// <summary>
    /// The indent is that of the closing brace. The level has none, so its fields stand at 2
    /// blanks; LevelData has 2, so its fields stand at 4 and its cells at 6.
    /// </summary>
    static string Record(string indent, IEnumerable<string> fields) =>
        $"{{\n{string.Join(",\n", fields.Where(static field => field.Length > 0).Select(field => $"{indent}  {field}"))}\n{indent}}}";

    static string Line(params IEnumerable<string> fields) => $"{{ {string.Join(", ", fields.Where(static field => field.Length > 0))} }}";
}
