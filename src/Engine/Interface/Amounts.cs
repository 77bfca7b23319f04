using System.Globalization;

namespace TessaSort.Engine.Interface;

/// <summary>How amounts are written, whatever the player's language: a comma or a point would make them small for some.</summary>
public static class Amounts
{
    static readonly NumberFormatInfo Spaced = new() { NumberGroupSeparator = "\u00A0" };

    /// <summary>As in "1 250 000". No line breaks at these spaces.</summary>
    public static string Text(double number) => number.ToString("N0", Spaced);
}
