/*
 * Holds the remote value that AlgoSettingsConfig stores when IsEnabled is set.
 */
using TessaSort.App;

namespace TessaSort.Board;

public sealed class AlgoSettingsData : FirebaseJsonData
{
    public bool IsNewDefOfClaustrophobiaEnabled;
}
