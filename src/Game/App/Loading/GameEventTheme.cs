/*
 * Names the seasons that the game can wear; GameThemeRemoteConfig answers Default whenever the
 * feature is off.
 */
namespace TessaSort.App;

public enum GameEventTheme
{
    Default,
    Valentine,
    StPatrick,
    Halloween,
    Christmas,
    Easter,
    MothersDay,
    FathersDay,
    FourthOfJuly,
    Autumn,
    DayOfTheDead,
    BeachPass,
    AerialOdyssey,
    SunshineSoiree,
    VoyageSymphony,
    BlossomAvenue,
    StarlitCamping,
    KoiSerenity,
    NewYear,
}
