/*
 * Checks how a text is cut into headers and rows and how single fields become numbers and flags.
 * Results are joined into one string, with | between fields and / between rows, so that a row of
 * the theory can hold a whole table.
 */
using TessaSort.App;

namespace TessaSort.Tests.App;

public sealed class CSVParserTests
{
    /// <summary>
    /// Quotes protect nothing: "x,y" becomes two fields that keep their quotes. Spaces stay too, as
    /// in " b", and a line break at the end adds no row.
    /// </summary>
    [Theory]
    [InlineData("a, b\n1,2\n\n3", "a| b", "1|2/|/3")]
    [InlineData("a,b\r\n\"x,y\"\r\n", "a|b", "\"x|y\"")]
    [InlineData("a", "a", "")]
    [InlineData("", "", "")]
    public void A_table_is_split_at_every_comma_and_line(string text, string headers, string rows)
    {
        var table = new CSVParser(text);
        Assert.Equal(headers, string.Join('|', table.Headers));
        // An empty line in the middle stays as a row that joins to nothing, so the expected /|/ is
        // turned into // first.
        Assert.Equal(rows.Replace("/|/", "//"), string.Join('/', table.Rows.Select(row => string.Join('|', row))));
    }

    [Fact]
    public void Fields_are_numbers_and_flags()
    {
        // Decimals are cut towards zero, so 3.9 gives 3 and -2.5 gives -2; text without a number
        // gives 0.
        Assert.Equal([3, -2, 0, 0], new[] { "3.9", "-2.5", "-", "" }.Select(StringConversions.ToInt));
        Assert.Equal([0.5, 0], new[] { "0.5", "" }.Select(StringConversions.ToDouble));
        // The spelling counts: TRUE, true and 1 are yes, but True is no.
        Assert.Equal([true, true, true, false, false], new[] { "TRUE", "true", "1", "True", "" }.Select(StringConversions.ToBool));
    }
}
