using TessaSort.App;

namespace TessaSort.Board;

public sealed class SmartTrayInfo : FirebaseJsonData
{
    public bool IsSmartTrayEnabled = true;

    /// <summary>A shuffle so many seconds after another may get a tray that surely fits.</summary>
    public int SmartTrayTimeWindow = 60;

    /// <summary>How often it does, in percent.</summary>
    public int SmartTrayProbability = 100;
    public bool IsPowerUpEngagementAlgoEnabled;
}
