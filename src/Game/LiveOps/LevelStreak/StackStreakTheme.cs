using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;

namespace TessaSort.LiveOps;

/// <summary>In what the tower is dressed for an occasion. A run keeps it.</summary>
sealed record StackStreakTheme(GameEventTheme EventTheme, Color Tower, Color Ledges)
{
    static readonly StackStreakTheme DefaultTheme = new(GameEventTheme.Default, Color.Rgb(0x7A63D8), Paints.Gold);

    static readonly StackStreakTheme[] Themes =
    [
        // Ice, and snow on all ledges.
        new(GameEventTheme.Christmas, Color.Rgb(0x8FC4F7), Color.Rgb(0xF6FAFF)),
    ];

    public static StackStreakTheme GetCurrentTheme(GameEventTheme eventTheme) =>
        Array.Find(Themes, theme => theme.EventTheme == eventTheme) ?? DefaultTheme;
}
