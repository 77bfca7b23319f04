using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>A payment, and what the player was promised for it.</summary>
public sealed class IAPRecord
{
    /// <summary>Comes first: by it two devices know that they mean the same one.</summary>
    public string TransactionID = "";
    public string SkuId = "";
    public string Status = "";

    /// <summary>When it was booked, by the server's clock.</summary>
    public string Time = "";
    public int CoinBalance;
    public IAPRecordStatus RecordStatus;

    /// <summary>Whoever sold it, as <see cref="ITessaIAPItem.SellerName"/>.</summary>
    public string Seller = "";

    /// <summary>What he asked to be told again, as <see cref="TessaIAPItem.Memo"/>.</summary>
    public string Memo = "";
    public string Title = "";
    public List<RewardData> Rewards = [];

    /// <summary>As <see cref="TessaIAPItem.Feature"/>. Another device may not know it yet, and has to read all the others.</summary>
    public string Feature = "";

    public bool IsValid => SkuId.Length > 0 && TransactionID.Length > 0;

    /// <summary>Paid for, and not yet given.</summary>
    public bool IsPending => RecordStatus is IAPRecordStatus.Valid or IAPRecordStatus.IAPCallbackReceived;

    public void UpdateStatus(IAPRecordStatus status) => (RecordStatus, Status) = (status, $"{status}");

    /// <summary>Where two devices have put their numbers together, the word still says what was meant.</summary>
    public void Mend()
    {
        if (RecordStatus == IAPRecordStatus.None || !Enum.IsDefined(RecordStatus))
            RecordStatus = Enum.TryParse<IAPRecordStatus>(Status, out var status) ? status : IAPRecordStatus.None;
    }
}
