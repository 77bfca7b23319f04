/*
 * Remote settings from which HardLevelTagConfig tells which level numbers are hard.
 */
using TessaSort.App;

namespace TessaSort.Board;

public sealed class HardLevelTagData : FirebaseJsonData
{
    public bool IsFeatureEnabled;
    public List<int> HardLevels = [];
}
