/*
 * Settings for when stacks show numbers; CellUXRemoteConfig counts the feature as on only if
 * IsFeatureEnabled and one show option are set.
 */
using TessaSort.App;

namespace TessaSort.Board;

public sealed class CellUXRemoteData : FirebaseJsonData
{
    public bool IsFeatureEnabled;
    public bool ShowAllTypesWhileDragging;
    public bool ShowSameTypesWhileDragging;
    public bool AlwaysShowNumber;

    public bool IsAnyOptionActive => ShowAllTypesWhileDragging || ShowSameTypesWhileDragging || AlwaysShowNumber;
}
