/*
 * Ties four booster ids to the keywords of their texts, which the inherited lookup translates at
 * each call.
 */
using static TessaSort.LocalizationKeywords;

namespace TessaSort.App;

public sealed class BoosterLocalisationData()
    : NameTable<BoosterLocalisationInfo>([
        new("Hammer", HammerBossterName, HammerBossterDescription, HammerBossterUnlockText),
        new("Replace", SwapBossterName, SwapBossterDescription, SwapBossterUnlockText),
        new("Shuffle", RefreshBossterName, RefreshBossterDescription, RefreshBossterUnlockText),
        new("Vacuum", VacuumBoosterName, VacuumBoosterDescription, VacuumBoosterUnlockText),
    ])
{
    /// <summary>
    /// Reads the Description keyword, third in each row; an unlisted id comes back unchanged, so
    /// "Bomb" gives "Bomb".
    /// </summary>
    public string GetTutorialText(string id) => GetText(id, info => info.TutorialMessage, id);

    public string GetUnlockText(string id) => GetText(id, info => info.UnlockMessage, id);
}
