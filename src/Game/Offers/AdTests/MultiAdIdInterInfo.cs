/*
 * Holds the bucket that MultiAdIdInterConfig.TemperInterBucket writes before it saves.
 */
using TessaSort.App;

namespace TessaSort.Offers;

public sealed class MultiAdIdInterInfo : FirebaseJsonData
{
    public MultiAdInterBucketType BucketId;
}
