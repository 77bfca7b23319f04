using TessaSort.App;

namespace TessaSort.Economy;

public sealed class WelcomeBackRemoteData : FirebaseJsonData
{
    public int UnlockLevel;
    public bool Enabled;

    /// <summary>How long a player has to stay away; below 1 nobody is greeted.</summary>
    public int InActiveDaysCount;
    public LiveOpsReward Rewards = new();
}
