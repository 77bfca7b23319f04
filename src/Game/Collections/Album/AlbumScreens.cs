using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Social;
using static TessaSort.Collections.CollectionEventMacroState;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>Everything that is seen of the album, and the ways there: its page of the main menu, its celebrations, the medals in the player's profile.</summary>
public sealed class AlbumScreens(
    CollectionsSystem system,
    EconomyContent economy,
    SocialContent social,
    Action openStorePage,
    CollectionShop shop
) : ICollectionView
{
    public CollectionsSystem System => system;

    public SocialContent Social => social;

    public CollectionShop Shop => shop;

    public IRewardManager Rewards => economy.RewardManager;

    /// <summary>What a player without an album waits for.</summary>
    public LocalizedText ComingSoon =>
        system.IsFeatureEnabled && system.CurrentCollection is not null && social.Level < system.MinLevel
            ? CollectionsLockedTxt.With(system.MinLevel)
            : LocalizationKeywords.CollectionComingSoonView;

    MainMenuFeatures Menu => economy.App.MainMenu;

    public void Connect(DeeplinkOfferSystem links)
    {
        system.ViewListener = this;
        links.Add("collections", OpenByLink);
        social.UserProfileAvatars.BadgesHolder.Add(
            CollectionType.Artisan,
            Badge(BadgeType.Silver, ArtisanBadge),
            Badge(BadgeType.Gold, GrandArtisanBadge)
        );
        social.ProfileTabs.Add(new(UserProfileBadges, () => new UserBadgeSelection(this)));
        Menu.Add(
            new MainMenuTab(MainMenuTabType.Collections, AlbumToys.Album, MainMenuTabCollections, OpenTab)
            {
                News = () => IsRunning ? system.GetClaimableSets().Count + shop.DailyDeals.CountFree() : 0,
                IsUnread = HasNews,
                IsLocked = () => !system.IsUnlocked,
            }
        );
    }

    public void OpenAlbum() => Menu.View?.OnTabButtonPressed(MainMenuTabType.Collections);

    public void PlayLevel() => Menu.View?.PlayLevel();

    /// <summary>The player takes what a set brings. It is his from this moment on, whatever becomes of the celebration.</summary>
    public void Claim(SetData set)
    {
        if (system.MarkSetAsClaimed(set) is null)
            return;
        // He has time for the offer from when he sees it.
        shop.Offers.ActivateCollectorsGiftOffer();
        OpenSetCompleteView([set])?.Closed = () => shop.OpenOffer(FSPType.CollectorsGift);
    }

    public UIView? OpenCollectionStartedView() =>
        UIView.Open(() => new CollectionStartedView(this) { IsUnasked = system.CurrentCollectionPlayCount > 0 });

    public UIView? OpenSetCompleteView(IReadOnlyList<SetData> setsCompleted) =>
        setsCompleted.Count == 0 ? null : UIView.Open(() => new SetCompleteView(this, setsCompleted));

    public UIView? OpenCollectionCompleteView() => UIView.Open(() => new CollectionCompleteView(this));

    static BadgeInfo Badge(BadgeType type, LocalizationKeywords name) =>
        new()
        {
            Type = type,
            UnlockingType = UnlockType.Collections,
            LockTextKeyword = name,
            Medal = () => Medals.Town(type),
        };

    // What the player sees when he goes to his album.
    UIView OpenTab()
    {
        UIView.LogUIInteraction("collections_mm_bar_item", UIView.UIViewAction.button_press, "main_menu", "button");
        // Its time may have run out since the menu came.
        system.MainMenuInit();
        var state = system.CurrentEventMacroState;
        if (!system.IsUnlocked || system.CurrentCollection is null && state != UpdateRequired)
            return CollectionNoticeView.ComingSoon(ComingSoon);
        return state switch
        {
            Active or Complete => new CollectionView(this) { Closed = OfferDeal },
            InvitePending when system.CanInvite => new CollectionStartedView(this),
            UpdateRequired => CollectionNoticeView.UpdateApp(openStorePage),
            Finished when system.UserData.PlayCount > 0 => CollectionNoticeView.End(system),
            _ => CollectionNoticeView.ComingSoon(ComingSoon),
        };
    }

    // As a page of the menu, and only while there is an album to be filled.
    UIView? OpenByLink()
    {
        if (system.IsUnlocked && system.CurrentEventMacroState == Active)
            OpenAlbum();
        return null;
    }

    // When he is back in the menu, and does nothing else.
    void OfferDeal() => Menu.Queue.Add(() => shop.OpenOffer(FSPType.CollectionsDeal));

    bool IsRunning => system is { IsUnlocked: true, UserData.State: Active };

    bool HasNews() =>
        IsRunning
            ? system.GetCountOfSetsWithNewCards() > 0 || shop.GetClaimableNonIAPsCount() > 0
            : system is { UserData.State: InvitePending or Complete, CanInviteUnasked: true };
}
