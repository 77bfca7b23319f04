using System.Globalization;

namespace TessaSort.App;

/// <summary>Reads the fields of a table the same way on every device. An empty one and "-" are 0.</summary>
public static class StringConversions
{
    public static double ToDouble(this string text) => text is "" or "-" ? 0 : double.Parse(text, CultureInfo.InvariantCulture);

    public static float ToFloat(this string text) => (float)text.ToDouble();

    /// <summary>What stands behind the point does not count.</summary>
    public static int ToInt(this string text) => text is "" or "-" ? 0 : int.Parse(text.Split('.')[0], CultureInfo.InvariantCulture);

    public static bool ToBool(this string text) => text is "TRUE" or "true" or "1";
}
