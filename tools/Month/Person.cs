namespace TessaSort.Month;

/// <summary>Somebody who plays, and how.</summary>
/// <param name="Wins">How many levels he means to win, day after day, and then again.</param>
/// <param name="IsCurious">He takes what he is given, joins what he is invited to, and opens what shines.</param>
sealed record Person(string Name, int[] Wins, bool IsCurious, bool BuysPass)
{
    public static readonly Person[] All =
    [
        new("evening", [8, 3, 10, 2, 7, 20, 6], IsCurious: true, BuysPass: false),
        new("buyer", [25, 18, 30, 12, 25, 40, 25], IsCurious: true, BuysPass: true),
        new("colours", [5, 6, 4, 8, 5, 10, 4], IsCurious: false, BuysPass: false),
    ];
}
