/*
 * Names the groups of the ad unit test; AdsContent makes a debugger action from each.
 */
namespace TessaSort.Offers;

public enum MultiAdInterBucketType
{
    Default = 0,
    MultiAdId = 1,
    ControlAdId = 2,
}
