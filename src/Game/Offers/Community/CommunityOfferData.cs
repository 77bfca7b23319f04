/*
 * Wraps one offer, which starts as an empty item, not null.
 */
namespace TessaSort.Offers;

public sealed class CommunityOfferData
{
    public CommunityOfferDataItem Item = new();
}
