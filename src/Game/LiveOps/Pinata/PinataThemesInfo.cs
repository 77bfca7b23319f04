using TessaSort.App;
using TessaSort.Engine.Pictures;
using TessaSort.Mechanics;

namespace TessaSort.LiveOps;

/// <summary>How the event looks at a time of the year.</summary>
/// <param name="ThemeCheckPoint">Its piñatas, in the order in which they are filled.</param>
public sealed record PinataThemesInfo(GameEventTheme EventTheme, params IReadOnlyList<PinataToy> ThemeCheckPoint)
{
    /// <summary>For the reports.</summary>
    public string EventName => $"{EventTheme}";

    /// <summary>The sky over the party, from the top down.</summary>
    public (Color Top, Color Middle, Color Bottom) Sky { get; init; } = (Color.Rgb(0x8E6BF2), Color.Rgb(0xD59BF5), Color.Rgb(0xFFC9D6));

    /// <summary>The colour behind the piñata on a button.</summary>
    public Color Ground { get; init; } = Color.Rgb(0xB48CF8);

    /// <summary>What won levels bring.</summary>
    public Picture ThemeCollectionIcon => CandyMachineCandy.Icon;

    /// <summary>After the last one, they begin anew.</summary>
    public PinataToy GetCheckPoint(int index) => ThemeCheckPoint[index % ThemeCheckPoint.Count];
}
