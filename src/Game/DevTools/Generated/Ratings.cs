namespace TessaSort.DevTools;

/// <summary>What a designer can say of a level; the services know only the places.</summary>
static class Ratings
{
    public static readonly string[] Options = ["Not rated", "Faulty", "Poor", "Fair", "Good", "Great"];

    public static int Best => Options.Length - 1;
}
