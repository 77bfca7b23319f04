using TessaSort.App;

namespace TessaSort.Collections;

/// <summary>Who may play with dice, and what they bring.</summary>
public sealed class RollAndWinRemoteData : FirebaseJsonData
{
    public RollAndWinTierConfig FreemiumConfig = new();

    /// <summary>For players who had bought something when their round began, if they have other rules.</summary>
    public RollAndWinTierConfig? PremiumConfig;
}
