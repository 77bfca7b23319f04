using TessaSort.App;

namespace TessaSort.Offers;

/// <summary>Who takes part in the test of ad units. It has not begun: whatever the document says, everybody has the usual ones.</summary>
public sealed class MultiAdIdInterConfig()
    : FirebaseJsonRemoteConfig<MultiAdIdInterInfo>(new("MultiAdIdInterConfig", DBCollection.RemoteConfig))
{
    public MultiAdInterBucketType BucketType { get; } = MultiAdInterBucketType.Default;

    /// <summary>For developers.</summary>
    public void TemperInterBucket(MultiAdInterBucketType bucket)
    {
        Data.BucketId = bucket;
        SaveData();
    }
}
