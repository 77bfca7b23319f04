using TessaSort.App;

namespace TessaSort.Economy;

public sealed class DefaultWalletRemoteData : FirebaseJsonData
{
    public int DefaultCoinValue;
    public int DefaultHammerCount;
    public int DefaultReplaceCount;
    public int DefaultShuffleCount;
    public int DefaultVacuumCount;

    /// <summary>Told to the analytics when the player has it.</summary>
    public string ActivationEvent = "";
}
