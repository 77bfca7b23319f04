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
    public string GetLeagueNamesId(int index) => LocalizeString.Get(Infos[index].Name);
}
