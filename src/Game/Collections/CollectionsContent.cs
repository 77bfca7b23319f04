/*
 * Builds the album feature and ties it to the rest of the game. The constructor creates the album
 * system, the card exchange, the dice game, the shop and the downloadable card pictures, and
 * registers the developer actions. Connect comes after it and hooks these into remote settings,
 * rewards, quests, statistics, analytics and the main menu. From then on the menu drives it:
 * MainMenuInit brings the album up to date whenever the menu opens or refills.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Daily;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Storage;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Offers;
using TessaSort.Quests;
using TessaSort.Social;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>What the player collects.</summary>
public sealed class CollectionsContent
{
    readonly EconomyContent _economy;
    readonly SocialContent _social;

    public CollectionsContent(Device device, RemoteContent remote, EconomyContent economy, SocialContent social, StoreContent store)
    {
        (_economy, _social) = (economy, social);
        CollectionsSystem = new(device.World.Root, economy.App, economy.RewardManager, social.UserProfileAvatars, device.World.Random);
        // Set afterwards because the exchange itself needs the finished album system. Connect
        // relies on it being there when it registers the exchange's config.
        CollectionsSystem.ReRoll = new(CollectionsSystem, economy.Coin, economy.App.PremiumUser);
        RollAndWin = new(device, economy, CollectionsSystem);
        Shop = new(CollectionsSystem, economy, store);
        AddressablesCollections = new(remote.Outside.Content, "Collections")
        {
            Feature = "collections",
            IsNear = () => CollectionsSystem.IsFeatureEnabled && economy.App.Level >= CollectionsSystem.MinLevel - 2,
        };
        // Set on the type, not on an album, so it holds for all cards, and a second
        // CollectionsContent would replace it.
        CardData.FindSent = AddressablesCollections.GetSprite;

        var options = economy.App.DebuggerOptions;
        const string category = "Collections";
        // One action for each reward type that is a card pack. It goes through the reward manager
        // like a real reward, so the album's filter and pack opening can be tried with it.
        foreach (var pack in RewardTypes.All.Where(static type => type.IsCardPack))
            options.CreateAction(
                $"DebugOpen{CardPackTypes.FromIAPType(pack)}CardsPack",
                () => economy.RewardManager.GiveReward(new(Feature.Collections, new IAPReward(1, pack))),
                isCheating: true,
                category
            );
        options.CreateAction("DebugCompleteRandomSet", CollectionsSystem.DebugCompleteRandomSet, isCheating: true, category);
        options.CreateAction("DebugCompleteCollection", CollectionsSystem.DebugCompleteCollection, isCheating: true, category);
        options.CreateAction("DebugTemperCurrentCollectionTime", CollectionsSystem.DebugSetTimeToOneHour, category: category);
        options.CreateIntOption(
            "User Gems Count",
            () => CollectionsSystem.UserStarsCount,
            CollectionsSystem.DebugSetUserStarsCount,
            isCheating: true,
            category
        );
        options.CreateAction("DebugLastCard", CollectionsSystem.DebugLastCard, isCheating: true, category);
        // The shop's data is cleared first, because DebugResetCollection ends by running the
        // album's MainMenuInit, which should meet no old deals.
        options.CreateAction(
            "DebugResetCollection",
            () =>
            {
                Shop.Offers.DebugResetIAPUserData();
                Shop.DailyDeals.DebugResetDailyDealsUserData();
                CollectionsSystem.DebugResetCollection();
            },
            isCheating: true,
            category
        );
    }

    public CollectionsSystem CollectionsSystem { get; }

    public RollAndWinContent RollAndWin { get; }

    public CollectionShop Shop { get; }

    /// <summary>Other pictures for the cards.</summary>
    public AddressableLiveOpsBase AddressablesCollections { get; }

    public void Connect(
        RemoteContent remote,
        OffersContent offers,
        SpinWheelContent wheel,
        UserStats stats,
        LiveOpsSystem liveOps,
        WeeklyQuestSystem quest,
        AnalyticsContent analytics,
        AchievementSystem achievements
    )
    {
        var (album, menu) = (CollectionsSystem, _economy.App.MainMenu);
        remote.FirebaseRemoteData.Add(album.CollectionConfig);
        remote.FirebaseRemoteData.Add(album.ReRoll!.ReRollCardPacksConfig);
        // Lets the album change rewards: card packs are dropped while it cannot take any, and a
        // mystery pack becomes a plain six-card pack when there is no mystery card to give.
        _economy.RewardManager.AddRewardFilter(album);
        // The Settle handed over here is the one that takes saved data and returns what it still
        // owes, not the one that opens packs. It covers full sets left unclaimed in an album that
        // another device has moved on from.
        _economy.RewardManager.AddRuns<CollectionsUserData>(album.CollectionsUserDataJson, Feature.Collections, album.Settle);
        // The reward manager gets the album's coroutine for packs. That gives the cards at once,
        // calls back when they are saved, and then waits until the player has seen them.
        _economy.RewardManager.OpenCardPacks = album.OpenCardPacks;
        new AlbumScreens(album, _economy, _social, remote.OpenStorePage, Shop).Connect(remote.DeeplinkOfferSystem);
        Shop.Connect(remote, quest);
        CollectionNotifications.Add(remote.LocalNotification, album);
        GameState.LevelCompleted += album.LevelCompleted;
        var tracker = new CollectionsAnalyticsTracker(album, RollAndWin.RollAndWinSystem);
        // Hands over the method, not a result, so the values are read when the tracker asks for
        // them.
        analytics.Tracker.Blocks.Add(tracker.Read);
        analytics.Tracker.Blocks.Add(() => new CollectionsDealsValues { Available = Shop.Offers.GetAvailableOffers() });
        // For developers: what each report says of the album.
        _economy.App.DebuggerOptions.CreateAction(
            "DebugPrintAndCopySnapshot",
            () => _economy.App.World.Of<Keyboard>().Copy(Json.Write(tracker.Read())),
            category: "Collections"
        );
        // Both counts are functions, read on demand. Badges are counted from the profile, so those
        // won elsewhere count too.
        achievements.LifetimeCounts[AchievementKey.StarCollectorI] = album.LifeTimeGoldenChestPurchased.GetValue;
        achievements.LifetimeCounts[AchievementKey.BadgeOfHonorI] = () => _social.UserProfile.UnlockedBadges.Count;
        stats.Figures.Add(
            new(
                new Art("star"),
                StatsViewSetsCompletedTxt,
                album.LifetimeSetsCompleted.GetValue,
                nameof(PlayerCounts.LifetimeSetsCompleted)
            )
        );
        stats.Figures.Add(
            new(
                new Art("star"),
                StatsViewCollectionsCompletedTxt,
                album.LifetimeCollectionsCompleted.GetValue,
                nameof(PlayerCounts.LifetimeCollectionsCompleted)
            )
        );
        // The mission is offered only while the album lacks cards. When the album becomes full,
        // CollectionsSystem reports enough progress to finish such missions, since no cards are
        // left to collect.
        quest.Add(
            WeeklyQuestMissionType.Collections,
            WeeklyQuestMissionSubType.CollectCards,
            new(WeeklyQuestCollectCards, static () => RewardTypes.ThreeCardsPack.Icon)
            {
                UnlockLevel = () => album.MinLevel,
                IsAvailable = album.CanGiveCardPacks,
            }
        );

        // Opening and refilling do the same work, so MainMenuInit has to bear being called
        // repeatedly.
        menu.Opening += _ => MainMenuInit(wheel);
        menu.Refilling += () => MainMenuInit(wheel);
        // The first menu may open before anybody knows what time it is.
        remote.ServerTimeSystem.ServerTimeInitialised.Handler += () =>
        {
            // A menu not yet filled is left alone here; the handlers above take care of it when it
            // opens or refills.
            if (menu.IsFilled)
                MainMenuInit(wheel);
        };
        RollAndWin.Connect(remote, offers, liveOps, quest);
        // Before the menu pays what is owed: a full album is celebrated with what it brings.
        menu.Add(MainMenuPlace.PromoCodes, _ => album.Show.End());
        // The album is asked first, so TryInvite is not called when there is nothing to invite to.
        // Without a listener the result is null, as it is when no invitation is due.
        menu.Add(
            MainMenuPlace.LiveOps,
            _ => menu.Show(() => album.CanInviteUnasked && liveOps.TryInvite() ? album.ViewListener?.OpenCollectionStartedView() : null)
        );
    }

    void MainMenuInit(SpinWheelContent wheel)
    {
        // The album goes first: it may change its state here, and the wheel's end-of-album odds
        // are set from that state in the next line.
        CollectionsSystem.MainMenuInit();
        wheel.SpinWheelData.CollectionEndSpinWheelProbabilitiesEnabled.SetValue(CollectionsSystem.IsEndOfCollection);
    }
}
