/*
 * Adds the switch that, together with IsEnabled, lets CatalogAILevels give out levels.
 */
using TessaSort.App;

namespace TessaSort.Board;

public sealed class CatalogAILevelsConfigData : FirebaseJsonData
{
    public bool IsAILevelEnabled;
}
