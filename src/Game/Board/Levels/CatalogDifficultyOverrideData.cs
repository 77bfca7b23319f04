using TessaSort.App;

namespace TessaSort.Board;

/// <summary>A catalog's table of how hard its levels are to be when they come again. Its first line names the columns.</summary>
public sealed class CatalogDifficultyOverrideData(string csv)
{
    public List<LevelDifficultyOverrideData> Levels { get; } = new CSVParser(csv).Rows.ConvertAll(Read);

    // A row is good up to the first field that is missing or no number.
    static LevelDifficultyOverrideData Read(List<string> fields)
    {
        var row = new LevelDifficultyOverrideData();
        try
        {
            row.LevelId = fields[0];
            row.IsRolodex = StringConversions.ToBool(fields[1]);
            row.IsDDEnabled = StringConversions.ToBool(fields[2]);
            row.BaseDifficultyMultiplier = StringConversions.ToInt(fields[3]);
            row.FirstAttemptMultiplier = StringConversions.ToInt(fields[4]);
            row.SecondAttemptMultiplier = StringConversions.ToInt(fields[5]);
            row.ThirdAttemptMultiplier = StringConversions.ToInt(fields[6]);
            row.FourthAttemptMultiplier = StringConversions.ToInt(fields[7]);
            row.IsTimeBased = StringConversions.ToBool(fields[8]);
            row.LevelTime = StringConversions.ToInt(fields[9]);
        }
        catch (Exception exception) when (exception is ArgumentOutOfRangeException or FormatException or OverflowException) { }
        return row;
    }
}
