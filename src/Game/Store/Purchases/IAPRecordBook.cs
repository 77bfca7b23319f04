using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.Store;

/// <summary>
/// Every payment of the player, by its transaction. It says what he has been given already, and so it travels together with his coins.
/// </summary>
public sealed class IAPRecordBook(Clock clock)
{
    public DBString InAppRecords { get; } = new("IAPRecords", DBCollection.UserState) { Join = Join.Of<IAPRecordList>(Both) };

    public int LastIAPTime => Read().LastIAPTime;

    public IReadOnlyList<IAPRecord> GetIAPRecordList() => Read().Records;

    public IAPRecord? GetIAPRecord(string transactionId) => Read().Records.Find(record => record.TransactionID == transactionId);

    /// <summary>What was paid for and never given.</summary>
    public IReadOnlyList<IAPRecord> GetPendingRecords() => Read().Records.FindAll(record => record is { IsPending: true, IsValid: true });

    /// <summary>Adds a payment, or changes the one with the same transaction.</summary>
    public void Keep(IAPRecord record)
    {
        var list = Read();
        int place = list.Records.FindIndex(known => known.TransactionID == record.TransactionID);
        if (place < 0)
            list.Records.Add(record);
        else
            list.Records[place] = record;
        if (record.RecordStatus == IAPRecordStatus.RewardClaimed)
            list.LastIAPTime = clock.Calendar.UtcDateTime.ToEpoch();
        InAppRecords.Write(list);
    }

    // Of the same payment the record that is further counts.
    static IAPRecordList Both(IAPRecordList before, IAPRecordList here, IAPRecordList there) =>
        new()
        {
            LastIAPTime = Math.Max(here.LastIAPTime, there.LastIAPTime),
            Records =
            [
                .. there
                    .Records.Concat(here.Records)
                    .GroupBy(static record => record.TransactionID)
                    .Select(static same => same.MaxBy(static record => record.RecordStatus)!),
            ],
        };

    IAPRecordList Read()
    {
        var list = InAppRecords.Read<IAPRecordList>();
        list.Records.ForEach(record => record.Mend());
        return list;
    }
}
