using TessaSort.App;

namespace TessaSort.Collections;

/// <summary>Shows what happens with the player's album. Each opens its screen over everything else, or none if it cannot.</summary>
public interface ICollectionView
{
    /// <summary>There is an album for the player, be it the same for the second time. He begins with <see cref="CollectionsSystem.InviteAccepted"/>.</summary>
    UIView? OpenCollectionStartedView();

    /// <summary>His last cards have made these whole. What they bring is promised: <see cref="CollectionsSystem.GetSetGift"/> is yet to be paid.</summary>
    UIView? OpenSetCompleteView(IReadOnlyList<SetData> setsCompleted);

    /// <summary>He has all cards. <see cref="CollectionsSystem.GetCompletionGift"/> is promised, and yet to be paid.</summary>
    UIView? OpenCollectionCompleteView();
}
