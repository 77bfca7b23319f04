namespace TessaSort.Store;

public sealed class WebIAPReward
{
    public float amount;

    /// <summary>As in <see cref="Economy.RewardTypes"/>.</summary>
    public string name = "";
}
