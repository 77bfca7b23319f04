using TessaSort.App;

namespace TessaSort.Offers;

/// <summary>
/// A test of what players from a combined campaign rather pay with, coins or films. Groups A and B begin with few films, and get them back
/// with their first purchase or their fourth world.
/// </summary>
public sealed class CombinedRevenueTestConfig(DBString campaignName, Bool isPayer)
{
    // Worlds are counted in parts.
    const float Tolerance = 0.015f;
    const float LastWorld = 4;

    // By the number of the group.
    static readonly string[] Cohorts = ["vkz_and_combined_default", "vkz_and_combined_bucket_a", "vkz_and_combined_bucket_b"];

    public DBBool RevenueBalanceTestEnabled { get; } = new("RevenueBalanceTestEnabled", DBCollection.RemoteConfig);

    public DBString CombinedTestConfig { get; } = new("CombinedTestConfig", DBCollection.UserState);

    /// <summary>How many worlds the player has finished, and how much of the next one.</summary>
    public Func<float> MetaProgress { get; set; } = static () => Unset.Answer(0);

    public bool SlotRVEnabled => !RevenueBalanceTestEnabled || Read().SlotRVEnabled;

    public bool PlayOnRVEnabled => !RevenueBalanceTestEnabled || Read().PlayOnRVEnabled;

    public bool BoosterRefillRVEnabled => !RevenueBalanceTestEnabled || Read().BoosterRefillRVEnabled;

    /// <summary>Tells the reports which group the player is in, once his campaign is known.</summary>
    public void Init()
    {
        if (!RevenueBalanceTestEnabled || string.IsNullOrWhiteSpace(campaignName))
            return;
        if (Read().UserIsInBucket is >= 0 and var bucket && bucket < Cohorts.Length)
            FirebaseABAnalytics.LogABCohort(Cohorts[bucket], Cohorts[bucket]);
    }

    /// <summary>The player has finished a world, or used a piece of it.</summary>
    public void MetaCompleted()
    {
        float progress = MetaProgress();
        if (
            !RevenueBalanceTestEnabled
            || progress > LastWorld
            || Read() is not { RevenueBalanceTestState: 1, UserIsInBucket: 1 or 2 } record
        )
            return;
        bool isLastWorld = LastWorld - progress <= Tolerance;
        if (!isPayer && isLastWorld)
            Keep(2, record.UserIsInBucket, hasSlots: true, hasOthers: true);
        else if (isPayer && progress < LastWorld)
            Keep(2, record.UserIsInBucket, hasSlots: true, hasOthers: record.UserIsInBucket == 1);
    }

    public void SetBucketA() => Keep(1, 1, hasSlots: false, hasOthers: false);

    public void SetBucketB() => Keep(1, 2, hasSlots: true, hasOthers: false);

    public void SetBucketC() => Keep(1, 0, hasSlots: true, hasOthers: true);

    /// <summary>Draws a group for the player. Nobody does so yet: the test has not begun.</summary>
    public void AssignRandomBucket(Random random)
    {
        Action[] draws = [SetBucketA, SetBucketB, SetBucketC];
        draws[random.Next(draws.Length)]();
    }

    CombinedTestRecord Read() => CombinedTestConfig.Read<CombinedTestRecord>();

    void Keep(int state, int bucket, bool hasSlots, bool hasOthers) =>
        CombinedTestConfig.Write(
            new CombinedTestRecord
            {
                RevenueBalanceTestState = state,
                UserIsInBucket = bucket,
                SlotRVEnabled = hasSlots,
                PlayOnRVEnabled = hasOthers,
                BoosterRefillRVEnabled = hasOthers,
            }
        );
}
