/*
 * Compares, with the limit itself still allowed, and prints one line; a broken limit is marked
 * with an exclamation mark in front and words behind. Nothing is thrown, so later figures are
 * still measured.
 */
namespace TessaSort.Bench;

/// <summary>Prints a figure with its limit, and whether it holds.</summary>
static class Verdict
{
    public static void AtMost(double limit, double value, string unit, string name) =>
        Print(name, value, unit, "at most", limit, value <= limit);

    public static void AtLeast(double limit, double value, string unit, string name) =>
        Print(name, value, unit, "at least", limit, value >= limit);

    static void Print(string name, double value, string unit, string bound, double limit, bool holds) =>
        Console.WriteLine($"{(holds ? "  " : "! ")}{name}: {value:0.##} {unit} ({bound} {limit}{(holds ? "" : ", which does not hold")})");
}
