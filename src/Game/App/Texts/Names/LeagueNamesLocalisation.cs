using static TessaSort.LocalizationKeywords;

namespace TessaSort.App;

/// <summary>The leagues, the lowest first.</summary>
public sealed class LeagueNamesLocalisation()
    : NameTable<NameInfo>([
        new("Bronze League", LeagueBronze),
        new("Mercury League", LeagueMercury),
        new("Golden League", LeagueGolden),
        new("Scarlet League", LeagueScarlet),
        new("Sapphire League", LeagueSapphire),
        new("Diamond League", LeagueDiamond),
        new("Aurora League", LeagueAurora),
    ])
{
    /// <summary>Others may have a newer game with more of them.</summary>
    public string GetLeagueNamesId(int index) => LocalizeString.Get(Infos[Math.Clamp(index, 0, Infos.Count - 1)].Name);
}
