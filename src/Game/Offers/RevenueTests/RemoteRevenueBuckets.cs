/*
 * Stored as numbers in the player's state, so values must stay.
 */
namespace TessaSort.Offers;

public enum RemoteRevenueBuckets
{
    Default = 0,
    Freemium = 1,
    Premium = 2,
}
