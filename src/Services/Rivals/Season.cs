namespace TessaSort.Services;

/// <summary>A quarter of a year, by its number since the year 0.</summary>
readonly record struct Season(int Number)
{
    public Season(DateTime time)
        : this(4 * time.Year + (time.Month - 1) / 3) { }

    public DateTime Start => new(Number / 4, 3 * (Number % 4) + 1, 1);

    /// <summary>When the next one begins.</summary>
    public DateTime End => Start.AddMonths(3);

    /// <summary>As in "202604".</summary>
    public string Key => $"{Number / 4:0000}0{Number % 4 + 1}";
}
