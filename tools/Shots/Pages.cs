using System.Numerics;
using TessaSort.Ads;
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Bench;
using TessaSort.Board;
using TessaSort.Collections;
using TessaSort.Daily;
using TessaSort.DevTools;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;
using TessaSort.Events;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Mechanics;
using TessaSort.Messaging;
using TessaSort.Meta;
using TessaSort.Offers;
using TessaSort.Quests;
using TessaSort.Screens;
using TessaSort.Services;
using TessaSort.Social;
using TessaSort.Store;
using TessaSort.Tests.LiveOps;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Shots;

/// <summary>Everything that can be drawn into a picture, by name. A new screen, cell or level adds its line here.</summary>
public static class Pages
{
    // When there is something to be seen on pages that need more than a second, by their first letters: the player comes by way of the menu, or a
    // level's goals lie over its board. The first one that fits counts.
    static readonly (string Name, float Second)[] Seconds =
    [
        ("archery-chest", 16),
        ("archery-menu", 14),
        ("archery", 11),
        ("booster", 3),
        ("cell-", CellPage.Second),
        ("donuts-menu", 13),
        ("donuts", 4),
        ("event-rest", 1),
        ("event", 10),
        ("gift-box", 3),
        ("launcher", 11),
        ("league-won", 3),
        ("league", 10),
        ("level", 3),
        ("mail", 10),
        ("offer-bought", 10),
        ("opening-level", 14),
        ("opening-", 9),
        ("quest-menu", 13),
        ("quest", 4),
        ("race-menu", 15),
        ("race", 4),
        ("rankings", 11),
        ("slots", 3),
        ("special", 11),
        ("streak", 4),
        ("support", 10),
    ];

    static readonly string[] DevelopersPages = ["debug", "editor", "generated", "level-tests", "simulator"];

    static bool IsDebugBuild =>
#if DEBUG
        true;
#else
        false;
#endif

    public static readonly SortedDictionary<string, Action<Device>> All = new()
    {
        ["board300"] = device => device.World.Root.Add(new FullBoard()),
        ["debug"] = device =>
        {
            var game = new Game(device);
            game.App.DebuggerValidUsers.ShowPanel?.Invoke();
        },
        ["debug-search"] = device =>
        {
            var game = new Game(device);
            game.App.DebuggerValidUsers.ShowPanel?.Invoke();
            device.World.Root.After(0.5f, () => device.World.Root.Find<TextField>()!.Focus());
            device.World.Root.After(0.6f, () => device.Keyboard.Type("leag"));
        },
        // All levels of the catalog, with a few tries each.
        ["simulator"] = device =>
        {
            var game = new Game(device);
            game.DevTools.Simulator.TotalIterations = 20;
            game.DevTools.OpenSimulator(game.Board.CatalogSystem.GetCurrentCatalog().Levels.First());
            device.World.Root.After(0.5f, game.DevTools.Simulator.SimulateCatalog);
        },
        // The player has asked for it, and closed the window before there was an answer.
        ["deleted"] = device =>
        {
            device.Preferences.SetInt("IsDeletionWanted", 1);
            device.Preferences.SetInt("Level", 42);
            _ = new Game(device);
        },
        // Somebody holds the button from the first second on.
        ["world-building"] = device =>
        {
            var page = device.World.Root.Add(new WorldPage("harbour", 0));
            page.After(1, () => page.Run(Build(page.Island, page.Bubble)));
        },
        // All of it is finished at the first second.
        ["world-springs"] = device =>
        {
            var page = device.World.Root.Add(new WorldPage("harbour", 0));
            page.After(1, () => page.Island.Consume(page.Island.Remaining));
        },
        // The next one is unlocked at the first second.
        ["world-locked"] = device =>
        {
            var page = device.World.Root.Add(new WorldPage("storybook", 0));
            page.Island.LockWorld();
            page.After(1, page.Island.UnlockWorld);
        },
        ["world-moves"] = device => device.World.Root.Add(new MovesPage()),
        ["faces"] = device =>
            ShowPlayers(device, catalogue => catalogue.AvatarInfo.Index().Select(face => new UserInfo { AvatarId = face.Index })),
        // Each moves as it does for whoever was given it.
        ["frames"] = device =>
            ShowPlayers(
                device,
                catalogue =>
                    catalogue
                        .FramesInfo.Index()
                        .Select(frame => new UserInfo
                        {
                            AvatarId = frame.Index,
                            FrameId = frame.Index,
                            UnlockedFrames = [frame.Index],
                        })
            ),
        ["players"] = device =>
        {
            var social = new SocialContent(device, new(device, new(device)));
            social.UserProfileAvatars.BadgesHolder.Add(CollectionType.Spring, new BadgeInfo { ImageSprite = Stars.Smiling });
            List<UserBadgeInfo> badges = [new() { CollectionType = CollectionType.Spring }];
            social.UserProfile.AddBadge(badges[0]);
            social.UserProfile.SetBadgeId(0);
            social.UserProfile.AddFrame(3);
            social.UserProfile.SetFrameId(3);
            string[] names =
            [
                "Yuna",
                "Frida",
                "<size=200>Leo",
                "<link=https://leo.invalid>Leo</link>",
                "محمد",
                "さくら",
                "Иван",
                "W".PadRight(60, 'W'),
            ];
            device.World.Root.Add(
                new PlayersPage(
                    social,
                    [
                        .. names
                            .Index()
                            .Select(name => new UserInfo
                            {
                                Name = name.Item,
                                AvatarId = 4 + name.Index,
                                FrameId = name.Index + 1,
                                UnlockedBadges = badges,
                                CurrentBadgeId = name.Index % 2 - 1,
                            }),
                    ]
                )
            );
        },
        ["dice"] = device => DicePage.Open(device, cards: 1),
        // With rolls that were given to the player, who throws in the first second.
        ["dice-throw"] = device => DicePage.Roll(device, static draw => draw.GetDiceRollResults(RollAndWinDiceRollResultType.TwoSame)),
        ["dice-three"] = device => DicePage.Roll(device, static draw => draw.GetDiceRollResults(RollAndWinDiceRollResultType.ThreeOfAKind)),
        ["dice-card"] = device => DicePage.Roll(device, static draw => draw.GetCards()),
        ["dice-last"] = device => DicePage.Roll(device, static draw => draw.GetCards(), cards: 1),
        ["dice-film"] = device => DicePage.Open(device, coins: 10),
        ["dice-done"] = device => DicePage.Open(device, cards: 2),
        ["dice-first"] = device => DicePage.OpenFirst(device),
        ["dice-tutorial"] = device =>
        {
            DicePage.OpenFirst(device);
            device.World.Root.After(1, () => device.World.Root.Find<RollAndWinInfoView>()!.Close());
            device.World.Root.After(3, () => ((ITouchable)device.World.Root.Find<RollAndWinTutorial>()!).Tapped(new()));
        },
        ["dice-invite"] = device => UIView.Open(() => new RollAndWinInviteView(DicePage.Begin(device).RollAndWinSystem)),
        ["album"] = device => OpenAlbum(device, [9, 9, 7, 6, 8, 4, 3, 2, 3, 1, 2, 0], claimed: 1),
        ["album-new"] = device => OpenAlbum(device, [2, 1, 1, 0, 1, 0, 0, 1, 0, 0, 0, 0]),
        ["album-prizes"] = device =>
        {
            OpenAlbum(device, [9, 9, 7, 6, 8, 4, 3, 2, 3, 1, 2, 0], claimed: 1);
            device.World.Root.After(1, () => ((ITouchable)device.World.Root.Find<Tappable>()!).Tapped(new()));
        },
        ["album-full"] = device => OpenAlbum(device, [9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9], 12, CollectionEventMacroState.Complete),
        ["album-full-twice"] = device =>
            OpenAlbum(device, [9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9], 12, CollectionEventMacroState.Complete, playCount: 2),
        ["album-full-info"] = device =>
        {
            OpenAlbum(device, [9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9], 12, CollectionEventMacroState.Complete);
            // What the next one brings.
            device.World.Root.After(
                1,
                () => device.World.Root.Find<CollectionView>()!.FindAll<RoundButton>().First(static button => button.IsActive).Clicked!()
            );
        },
        // What stars, coins and money buy there; then with many stars, when there are no more cards to find, and how what is in a chest is seen.
        ["album-shop"] = device => AlbumPage.OpenShop(device, stars: 128),
        ["album-shop-rich"] = device =>
        {
            // He has taken all of the first deal, and one thing of the second.
            var deals = AlbumPage.OpenShop(device, stars: 640).Shop.DailyDeals;
            foreach (int deal in new[] { 0, 0, 1 })
                deals.GetTodayDeals()[deal].Purchased();
        },
        ["album-shop-full"] = device => AlbumPage.OpenShop(device, stars: 640, isFull: true),
        ["album-shop-asked"] = device =>
        {
            AlbumPage.OpenShop(device, stars: 640);
            device.World.Root.After(3, () => ((ITouchable)device.World.Root.FindAll<Tappable>().ElementAt(2)).Tapped(new()));
        },
        // He buys a chest in second 2.
        ["album-shop-bought"] = device =>
        {
            AlbumPage.OpenShop(device, stars: 640);
            device.World.Root.After(
                2,
                () =>
                {
                    var view = device.World.Root.Find<StoreView>()!;
                    view.PurchaseItem(view.FindAll<ItemView>().ElementAt(2).Item, "", 1);
                }
            );
        },
        ["album-shop-stars"] = device => ShowNotice(device, static _ => new CollectionCardStarsInfoView()),
        ["album-shop-poor"] = device => ShowNotice(device, static _ => CollectionsPlayLevelView.ForStars(static () => { })),
        // He takes a full set in second 3, and what it brings in second 8.
        ["album-gift"] = device =>
        {
            var screens = AlbumPage.Begin(device, [9, 9, 7, 6, 8, 4, 3, 2, 3, 1, 2, 0], claimed: 1);
            UIView.Open(() => new CollectionView(screens));
            device.World.Root.After(3, () => screens.Claim(screens.System.GetClaimableSets()[0]));
            device.World.Root.After(8, () => ((ITouchable)device.World.Root.Find<SetCompleteView>()!).Pressed(new()));
        },
        ["album-deal"] = device =>
        {
            var screens = AlbumPage.Begin(device, [9, 9, 9, 9, 9, 9, 9, 9, 9, 4, 6, 7]);
            UIView.Open(() => new CollectionView(screens));
            device.World.Root.After(0.5f, () => screens.Shop.OpenOffer(FSPType.CollectionsDeal));
        },
        ["album-set"] = device => OpenSet(device, 0, [7, 9, 7]),
        ["album-set-full"] = device => OpenSet(device, 1, [7, 9, 7]),
        ["album-set-turning"] = device =>
        {
            OpenSet(device, 0, [7, 9, 7]);
            device.World.Root.After(
                1,
                () => device.World.Root.FindAll<Button>().First(static button => button.Anchor == Anchor.BottomRight).Clicked!()
            );
        },
        ["album-card"] = device => Touch(device, OpenSet(device, 3, [7, 9, 7, 5]), isOwn: true),
        ["album-card-missing"] = device => Touch(device, OpenSet(device, 3, [7, 9, 7, 5]), isOwn: false),
        ["album-set-complete"] = device =>
        {
            var screens = AlbumPage.Begin(device, [9, 9, 7, 6]);
            screens.OpenSetCompleteView([.. screens.System.CurrentCollection!.Sets.Take(2)]);
        },
        ["album-complete"] = device =>
        {
            int[] all = [.. Enumerable.Repeat(9, 12)];
            AlbumPage.Begin(device, all, 12, CollectionEventMacroState.Complete).OpenCollectionCompleteView();
        },
        ["album-complete-medal"] = device =>
        {
            int[] all = [.. Enumerable.Repeat(9, 12)];
            var view = AlbumPage.Begin(device, all, 12, CollectionEventMacroState.Complete).OpenCollectionCompleteView();
            device.World.Root.After(6, () => ((ITouchable)view!).Pressed(new()));
        },
        ["album-invite"] = device =>
            AlbumPage.Begin(device, [], state: CollectionEventMacroState.InvitePending, playCount: 0).OpenCollectionStartedView(),
        // He has a full one.
        ["album-invite-again"] = device =>
            AlbumPage.Begin(device, [.. Enumerable.Repeat(9, 12)], 12, CollectionEventMacroState.Complete).OpenCollectionStartedView(),
        ["album-soon"] = device => ShowNotice(device, static screens => CollectionNoticeView.ComingSoon(screens.ComingSoon), 12),
        ["album-update"] = device => ShowNotice(device, static _ => CollectionNoticeView.UpdateApp(static () => { })),
        ["album-over"] = device => ShowNotice(device, static screens => CollectionNoticeView.End(screens.System)),
        ["album-info"] = device => ShowNotice(device, static screens => new CollectionInfoView(screens)),
        ["badge"] = device => ShowNotice(device, static screens => new EquipBadgeView(screens, screens.System.GetCurrentBadgeInfo()!)),
        ["badge-won"] = device =>
            ShowNotice(device, static screens => new EquipBadgeView(Decorate(screens), screens.System.GetCurrentBadgeInfo()!)),
        ["badges"] = device =>
        {
            ShowNotice(device, static screens => new UserProfileView(Decorate(screens).Social));
            device.World.Root.After(0.5f, () => device.World.Root.Find<TabBar>()!.Changed!(2));
        },
        ["cards"] = device => device.World.Root.Add(new CardsPage(ToyTown.Album.Sets)),
        // The player opens them after a second.
        ["pack"] = device => PacksPage.Show(device, CardPackType.Six, known: 2, coins: 300, 27, 2, 46, 6, 71, 4),
        ["pack-single"] = device => PacksPage.Show(device, CardPackType.One, known: 0, coins: 0, 22),
        ["pack-two"] = device => PacksPage.Show(device, CardPackType.Two, known: 1, coins: 300, 10, 40),
        ["pack-three"] = device => PacksPage.Show(device, CardPackType.Three, known: 0, coins: 300, 29, 66, 84),
        ["pack-four"] = device => PacksPage.Show(device, CardPackType.Four, known: 1, coins: 300, 12, 50, 99, 31),
        ["pack-five"] = device => PacksPage.Show(device, CardPackType.Five, known: 2, coins: 300, 1, 37, 58, 64, 103),
        ["pack-film"] = device => PacksPage.Show(device, CardPackType.Four, known: 4, coins: 0, 27, 2, 46, 6),
        ["pack-known"] = device => PacksPage.Show(device, CardPackType.Six, known: 6, coins: 300, 27, 2, 46, 6, 71, 13),
        ["kit"] = device => device.World.Root.Add(new KitPage()),
        ["kit2"] = device => device.World.Root.Add(new KitPiecesPage()),
        ["loading"] = device => LoadingPage.Show(device, 0.07f),
        ["loading-half"] = device => LoadingPage.Show(device, 0.5f),
        ["loading-later"] = device => LoadingPage.Show(device, 0.8f, isFirst: false),
        ["loading-christmas"] = device => LoadingPage.Show(device, 0.65f, GameEventTheme.Christmas),
        ["loading-tips"] = device => device.World.Root.Add(new TipsPage()),
        ["text"] = device => device.World.Root.Add(new TextPage()),
        ["texts"] = device => device.World.Root.Add(new TextsPage()),
        ["opening"] = device => _ = new Game(device),
        ["opening-later"] = device => Later(device),
        // The player has just won a level and closes the wheel, which then says what is missing.
        ["opening-wheel"] = device =>
        {
            var game = Later(device, 31);
            game.App.Level.SetValue(32);
            game.Level.IsLevelComplete.SetValue(true);
            device.World.Root.After(8.9f, () => device.World.Root.FindAll<UIView>().ToList().ForEach(view => view.Close()));
            device.World.Root.After(9, () => SpinWheelView.Create(game.SpinWheel));
            device.World.Root.After(10, () => device.World.Root.Find<SpinWheelView>()?.Close());
        },
        ["opening-wheel-locked"] = device => Later(device, 5),
        // The player closes what has come, and looks at all worlds.
        ["opening-worlds"] = device =>
        {
            Later(device);
            device.World.Root.After(7, () => device.World.Root.FindAll<UIView>().ToList().ForEach(view => view.Close()));
            device.World.Root.After(8, () => device.World.Root.Find<MainMenuView>()!.FindAll<RoundButton>().Last().Clicked!());
        },
        ["opening-shop"] = device =>
        {
            var menu = Later(device).App.MainMenu;
            device.World.Root.After(7, () => device.World.Root.FindAll<UIView>().ToList().ForEach(view => view.Close()));
            device.World.Root.After(8, () => menu.View?.OnTabButtonPressed(MainMenuTabType.Shop));
        },
        // What is new in it stands on its tab.
        ["opening-album"] = device =>
        {
            var screens = AlbumPage.Begin(device, [9, 9, 7, 6, 8, 4, 3, 2, 3, 1, 2, 0], claimed: 1);
            device.World.Root.After(7, () => device.World.Root.FindAll<UIView>().ToList().ForEach(view => view.Close()));
            device.World.Root.After(8, screens.OpenAlbum);
        },
        ["opening-level"] = device => Enter(device),
        ["level"] = device => Draw(device, "433 1133 5533", "633 033 0133", "- 2333 -"),
        ["level-grass"] = device => Draw(device, "Grass1:433 Grass1 FridgeCan3", "FridgeCan6/1 Grass2 Grass2:0133", "- Grass2:2333 -"),
        ["level-covers"] = device => Draw(device, "LockHighRise40:4335 Wood3:1133 Wood2", "Ice1:63 Cost40 Ice2:01555", "- Ice3:233 -"),
        // Everything is hit again and again, from the first second on.
        ["level-hits"] = device =>
        {
            var page = Draw(device, "LockHighRise40:4335 Wood3:11 Pearl/2", "Ice1:63 Pearl/3 Grass2", "- FridgeCan3 -");
            foreach (float second in new[] { 1, 1.9f, 2.8f })
                page.After(second, () => page.Level.Board.GridSystem.Cells.Values.ToList().ForEach(cell => cell.DamageCell(true)));
        },
        ["level-combo"] = device =>
        {
            var page = Draw(device, "32222222222 01111111111 4", "5 0 6", "- 2 -");
            page.After(1, page.Level.Board.ReValidateSorting.Invoke);
        },
        // The player has some of it, and uses it on the cell in the middle.
        ["booster-hammer"] = device =>
        {
            var page = Use(device, 0);
            page.After(2, () => page.Loop.CellTapped(page.Level.Board.GridSystem.Cells.Values.First(cell => cell.Blocks.Count == 4)));
        },
        // A stack is carried to another from second 2 to 3.
        ["booster-swap"] = device =>
        {
            var page = Use(device, 1);
            page.After(2, () => page.Run(Carry(device, page)));
        },
        ["booster-shuffle"] = device => Use(device, 2),
        ["booster-vacuum"] = device =>
        {
            var page = Use(device, 3);
            page.After(2, () => page.Loop.CellTapped(page.Level.Board.GridSystem.Cells.Values.First(cell => cell.Blocks.Count == 4)));
        },
        ["booster-refill"] = device => Over(device, level => new BoosterRefillView(level, level.BoosterSystem.HammerBooster, () => { })),
        // It comes after a second, and opens when somebody taps it.
        ["gift-box"] = device =>
        {
            device.Preferences.SetInt("Level", 42);
            var page = Draw(device, "433 1133 5533", "633 0333 0133 44", "- 2333 -");
            page.After(1, () => Bring(page));
        },
        ["gift-box-open"] = device =>
            Over(
                device,
                level => new DynamicRvView(level.DynamicRVSystem, device.World.Root.Find<GameLoop>()!, new(1, RewardTypes.Hammer))
            ),
        ["slots"] = device => WithSlots(device),
        // The player pays for the dearer one.
        ["slots-coins"] = device =>
        {
            var page = WithSlots(device);
            page.After(1, () => page.Level.ExtraSlotConfig.Locked.First(slot => slot.Kind == ExtraSlotKind.Coin).Tapped());
        },
        ["slots-film"] = device =>
        {
            var page = WithSlots(device);
            page.After(1, () => page.Level.ExtraSlotConfig.Locked.First(slot => slot.Kind == ExtraSlotKind.Video).BuySlotWithRV());
        },
        ["slots-choice"] = device =>
        {
            var page = WithSlots(device);
            page.After(1, () => UIView.Open(() => new ExtraSlotView(page.Level, page.Level.ExtraSlotConfig.Locked[0])));
        },
        ["level-drag"] = device => Draw(device, "4111111 1111111 55", "611 . 01", "- 2333 -"),
        ["level-night"] = device => Draw(device, ". 1133 5533", "- 033 -", "- 2333 -").Find<Ground>()?.DarkMode(0.5f),
        ["level-symbols"] = device =>
        {
            device.Preferences.SetInt("ColorBlindEnabled", 1);
            string[] rows =
            [
                "Ice3:3 11 4 Curtain30#0",
                "Bloom1#4 Pearl/2 GeneratorNuts/4 Playpen:0123",
                "5 LockHighRise12:0 HoneyTrap1:6 7",
                "Ice1:1 Wood3:222 Bloom1#6 -",
            ];
            Play(device, DrawnLevel.Of(rows, goals: ["AnyColor 90", "Blue 20", "Green 20"]));
        },
        ["rewards"] = device => device.World.Root.Add(new RewardsPage()),
        ["piggy-toy"] = device => device.World.Root.Add(new PiggyPage()),
        // What a player is given, shown in every way there is; it begins after half a second.
        ["chest"] = device => Gift(device, RewardAnimationType.Chest, 4),
        ["chest-one"] = device => Gift(device, RewardAnimationType.Chest, 1),
        ["chest-many"] = device => Gift(device, RewardAnimationType.Chest, 10),
        ["chest-bronze"] = device => Gift(device, RewardAnimationType.Chest, 3, ChestType.Bronze),
        ["chest-silver"] = device => Gift(device, RewardAnimationType.Chest, 5, ChestType.Silver),
        ["chest-gold"] = device => Gift(device, RewardAnimationType.Chest, 7, ChestType.Gold),
        ["collective"] = device => Gift(device, RewardAnimationType.Collective, 4),
        ["collective-many"] = device => Gift(device, RewardAnimationType.Collective, 10),
        ["stickers-all"] = device => device.World.Root.Add(StickerCataloguePage.All(areMissing: false)),
        ["stickers-missing"] = device => device.World.Root.Add(StickerCataloguePage.All(areMissing: true)),
        ["fan"] = device => Gift(device, RewardAnimationType.Fan, 4),
        ["fan-one"] = device => Gift(device, RewardAnimationType.Fan, 1),
        ["fan-two"] = device => Gift(device, RewardAnimationType.Fan, 2),
        ["fan-three"] = device => Gift(device, RewardAnimationType.Fan, 3),
        ["fan-many"] = device => Gift(device, RewardAnimationType.Fan, 10),
        ["flights"] = device => Gift(device, RewardAnimationType.Economy, 4),
        ["flights-coins"] = device => Gift(device, RewardAnimationType.Economy, 1),
        ["flights-many"] = device => Gift(device, RewardAnimationType.Economy, 10),
        ["floaters"] = device => Gift(device, RewardAnimationType.Floater, 3),
        ["menu"] = device => Menu(device, spentLives: 1),
        // The island that he builds is not on his device, and does not come.
        ["menu-late"] = device =>
        {
            device.Preferences.SetFloat("MetaCompletionProgress", 2.4f);
            device.Preferences.SetInt("PaidMetaChests", 2);
            var game = Later(device);
            game.Remote.Outside.Settings.Failures.Content = Failure.BrokenLink;
            SpecialMetaPage.Rest(game);
        },
        ["building"] = device => Build(device, 300, 500),
        // He builds when he likes, and comes from a level that he has won.
        ["building-optional"] = device =>
        {
            string remote = Directory.CreateDirectory(Path.Combine(device.DataFolder, "remote")).FullName;
            File.WriteAllText(Path.Combine(remote, "MetaFlowConfig.json"), """{"IsOptionalMetaFlowEnabled": true}""");
            device.Preferences.SetInt("IsLevelComplete", 1);
            Bring(device, 200, 500);
            Later(device, 8).Meta.MetaProgress.LevelCompleted();
            device.World.Root.After(8, () => device.World.Root.Find<MetaBuildButton>()!.Press());
        },
        // After the very first level.
        ["building-first"] = device => Build(device, 100, level: 2),
        // The last object, the chest, the next island.
        ["building-end"] = device =>
        {
            Build(device, 300, 970);
            device.World.Root.After(
                11,
                () =>
                {
                    device.Pointer.Press(default);
                    device.Pointer.Release(default);
                }
            );
            device.World.Root.After(15, () => device.Pointer.Press(default));
        },
        ["menu-hard"] = device => Menu(device, spentLives: 1, isHard: true),
        // As it looks when all is there.
        ["menu-full"] = device => Menu(device, spentLives: 1, isFull: true),
        // What a level has brought flies to its events.
        ["menu-gains"] = device =>
        {
            Menu(device, isFull: true);
            device.World.Root.Find<MainMenuView>()!.ShowMenuAndHeader(isLevelComplete: true);
        },
        ["menu-drawer"] = device =>
        {
            Menu(device, spentLives: 1, isFull: true);
            device.World.Root.After(1.5f, () => device.World.Root.Find<MoreButton>()!.Clicked!());
        },
        ["event-invite"] = device => OfBell(device, bell => new GameEventInviteView(bell)),
        ["event-over"] = device => OfBell(device, bell => new GameEventEndView(bell)),
        ["launcher"] = device =>
            LauncherPage.Show(device, wins: 4, seen: 4, game => new RainbowLauncherEventView(game.LiveOps.RainbowLauncher)),
        ["launcher-won"] = device =>
            LauncherPage.Show(device, wins: 6, seen: 2, game => new RainbowLauncherEventView(game.LiveOps.RainbowLauncher)),
        ["launcher-lost"] = device =>
            LauncherPage.Show(device, wins: 0, seen: 7, game => new RainbowLauncherEventView(game.LiveOps.RainbowLauncher)),
        ["launcher-best"] = device =>
            LauncherPage.Show(device, wins: 10, seen: 10, game => new RainbowLauncherEventView(game.LiveOps.RainbowLauncher)),
        ["launcher-info"] = device => LauncherPage.Show(device, wins: 4, seen: 4, _ => new RainbowLauncherInfoView(isStreakBased: false)),
        // The first launcher is won.
        ["launcher-leaps"] = device =>
            LauncherPage.Show(
                device,
                wins: 3,
                seen: 3,
                game => new RainbowLauncherMMActivationAnim(
                    game.LiveOps.RainbowLauncher,
                    device.World.Root.FindAll<GameEventButton>().First()
                )
            ),
        ["launcher-at-stake"] = device =>
            LauncherPage.Show(device, wins: 4, seen: 4, game => new GameResetView(Nobody.Instance, game.Level, ViewCloseReason.Abandon)),
        ["launcher-menu"] = device => LauncherPage.Show(device, wins: 8, seen: 8),
        ["stickers"] = device => OpenStickers(device, stage: 3, turned: 11, flips: 14),
        ["stickers-first"] = device => OpenStickers(device, stage: 0, turned: 0, flips: 6, isNew: true),
        ["stickers-last"] = device => OpenStickers(device, stage: 4, turned: 14, flips: 3),
        ["stickers-rich"] = device => OpenStickers(device, stage: 3, turned: 0, flips: 100),
        ["stickers-full"] = device => OpenStickers(device, stage: 5, turned: 0, flips: 0),
        // Each second the player turns a card, and finds all.
        ["stickers-found"] = device =>
        {
            var hunt = OpenStickers(device, stage: 0, turned: 0, flips: 30);
            device.World.Root.Run(StickersPage.Find(device, hunt));
        },
        // He turns the last cards of all.
        ["stickers-closes"] = device =>
            device.World.Root.Run(StickersPage.Find(device, OpenStickers(device, stage: 4, turned: 32, flips: 30))),
        // He has no flips and taps a card all the same, for the first time or not.
        ["stickers-free"] = device => StickersPage.Ask(device, OpenStickers(device, stage: 2, turned: 6, flips: 0), isNew: true),
        ["stickers-films"] = device => StickersPage.Ask(device, OpenStickers(device, stage: 2, turned: 6, flips: 0), isNew: false),
        ["stickers-none"] = device =>
        {
            var hunt = OpenStickers(device, stage: 2, turned: 6, flips: 0);
            UIView.Open(() => hunt.MakeMissingView());
        },
        // The player leafs back after a second, and then finds a sticker.
        ["stickers-leaf"] = device =>
        {
            var hunt = OpenStickers(device, stage: 1, turned: 0, flips: 30);
            var book = device.World.Root.Find<StickerHuntBook>()!;
            device.World.Root.After(1, () => book.FindAll<RoundButton>().First(static arrow => arrow.Visible).Clicked!());
            device.World.Root.After(2, () => device.World.Root.Run(StickersPage.Find(device, hunt)));
        },
        ["stickers-hint"] = device =>
        {
            var hunt = OpenStickers(device, stage: 2, turned: 5, flips: 30);
            device.World.Root.After(1, () => device.World.Root.Find<StickerHuntView>()!.ShowHint(3));
        },
        ["stickers-invite"] = device => UIView.Open(() => new GameEventInviteView(StickersPage.Play(device, Menu(device), 0, 0, 6))),
        ["stickers-over"] = device => UIView.Open(() => new GameEventEndView(StickersPage.Play(device, Menu(device), 3, 4, 6))),
        ["stickers-button"] = device =>
        {
            var economy = Menu(device);
            var hunt = StickersPage.Play(device, economy, stage: 1, turned: 5, flips: 8);
            economy.App.MainMenu.Add(MainMenuSide.Left, () => hunt.MakeButton(isLocked: false));
            economy.App.MainMenu.Refill();
        },
        // On the third page the player asks what the fourth wins.
        ["stickers-info"] = device =>
        {
            var hunt = StickersPage.Play(device, Menu(device), stage: 2, turned: 5, flips: 8);
            UIView.Open(() => new StickerHuntInfoView(hunt));
            device.World.Root.After(1, () => device.World.Root.FindAll<StickerHuntViewChest>().ElementAt(3).Clicked!());
        },
        ["pinata"] = device => OpenPinata(device, wins: 8, broken: 2),
        // Past three others, past many, onto the podium, up on it, and past nobody.
        ["league-won"] = device => WonInLeague(device, 8, 5),
        ["league-won-over"] = device => WonInLeague(device, level => LeaguePages.WonTooLate(device, level, rank: 5)),
        ["league-won-next"] = device => WonInLeague(device, level => LeaguePages.WonTooLate(device, level, rank: 25)),
        // With all that a level can bring.
        ["league-won-far"] = device =>
            WonInLeague(
                device,
                level =>
                {
                    for (int i = 0; i < 4; i++)
                        level.Gains.Add(static _ => new(Stars.Smiling, 3) { Room = 9, Before = 4 });
                    return LeaguePages.Won(device, level, 31, 12);
                }
            ),
        ["league-won-podium"] = device => WonInLeague(device, 7, 2),
        ["league-won-first"] = device => WonInLeague(device, 2, 1),
        ["league-won-nobody"] = device => WonInLeague(device, 50, 50),
        // The player's league in the menu: among many, on the podium, and at the top of all.
        ["league"] = device => ShowLeague(device, league: 2, rank: 12),
        ["league-podium"] = device => ShowLeague(device, league: 1, rank: 2),
        ["league-last"] = device => ShowLeague(device, league: 6, rank: 44),
        // He meets it for the first time, and hears how it works.
        ["league-new"] = device => ShowLeague(device, league: 0, rank: 30).Leagues.LeagueInfoPopupShown.SetValue(false),
        // How it ends, with a gift and without.
        ["league-over"] = device => ShowLeague(device, league: 2, rank: 2, isOver: true),
        // He takes it at the fourth second.
        ["league-claimed"] = device =>
        {
            ShowLeague(device, league: 2, rank: 2, isOver: true);
            device.World.Root.After(4, () => device.World.Root.Find<LeaguesExpireView>()!.Find<Button>()!.Clicked!());
        },
        // He asks what is in a chest.
        ["league-chest"] = device =>
        {
            ShowLeague(device, league: 2, rank: 12);
            device.World.Root.After(
                4,
                () => ((ITouchable)device.World.Root.Find<LeaguePodium>()!.FindAll<Tappable>().Last()).Tapped(new())
            );
        },
        ["league-over-promoted"] = device => ShowLeague(device, league: 0, rank: 9, isOver: true),
        ["league-over-next"] = device => ShowLeague(device, league: 3, rank: 25, isOver: true),
        ["league-over-down"] = device => ShowLeague(device, league: 3, rank: 44, isOver: true),
        ["league-road"] = device => UIView.Open(() => new LeaguesTrophiesView(PlayLeague(InLeague(device), league: 2, rank: 12))),
        ["league-info"] = device => UIView.Open(() => new LeaguesInfoView(PlayLeague(InLeague(device), league: 2, rank: 12))),
        ["league-trophies"] = device => device.World.Root.Add(LeaguePages.Trophies()),
        ["pinata-toys"] = device => device.World.Root.Add(PinataPage.Toys()),
        ["pinata-invite"] = device => OpenPinata(device, wins: 0),
        ["pinata-halloween"] = device =>
        {
            var pinata = PinataPage.Play(device, Menu(device), wins: 6, broken: 1);
            pinata.Change(static run => run.PinataActiveThemeType = GameEventTheme.Halloween);
            UIView.Open(() => new PinataView(pinata, isInvitePopup: false));
        },
        // Two have been filled since the player last looked.
        ["pinata-news"] = device => OpenPinata(device, wins: 8, seen: 3),
        ["pinata-full"] = device => OpenPinata(device, wins: 20, broken: 3),
        ["pinata-night"] = device => PinataPage.Break(device, PinataPage.Play(device, Menu(device), wins: 3), hits: false),
        ["pinata-break"] = device => PinataPage.Break(device, PinataPage.Play(device, Menu(device), wins: 20, broken: 3), hits: true),
        ["pinata-over"] = device => UIView.Open(() => new GameEventEndView(PastPinata(device))),
        // What was not broken in time.
        ["pinata-last"] = device => PastPinata(device).EvenEnded(),
        ["pinata-won"] = device =>
            Over(
                device,
                level =>
                {
                    PinataPage.Play(device, level, wins: 2);
                    return new LevelCompleteView(Nobody.Instance, level, 120, level.CollectGains(120));
                }
            ),
        ["pinata-button"] = device => ShowPinataButton(device, wins: 6, broken: 1),
        ["pinata-button-full"] = device => ShowPinataButton(device, wins: 8),
        ["race"] = device => RacePages.Show(device, [6, 7, 8, 3, 5], [4, 6, 5, 3, 2]),
        ["race-start"] = device =>
            RacePages.Show(device, [0, 0, 0, 0, 0], [0, 0, 0, 0, 0], open: static race => new RaceEventView(race, hasJustJoined: true)),
        ["race-first"] = device => RacePages.Show(device, [10, 7, 8, 3, 5], [9, 6, 8, 3, 5], [1, 0, 0, 0, 0]),
        ["race-third"] = device => RacePages.Show(device, [10, 10, 10, 3, 5], [8, 9, 8, 3, 5], [3, 1, 2, 0, 0]),
        ["race-lost"] = device => RacePages.Show(device, [6, 10, 10, 3, 5], [5, 8, 8, 3, 5], [0, 1, 2, 0, 0], isOver: true),
        // The player takes his chest in the seventh second.
        ["race-chest"] = device =>
        {
            RacePages.Show(device, [10, 7, 8, 3, 5], [9, 6, 8, 3, 5], [1, 0, 0, 0, 0]);
            device.World.Root.After(6, () => device.World.Root.Find<RaceEventView>()!.FindAll<Button>().Last().Clicked!());
        },
        ["race-invite"] = device =>
            RacePages.Show(device, [0, 0, 0, 0, 0], [0, 0, 0, 0, 0], open: static race => new RaceEventInviteView(race)),
        ["race-info"] = device =>
            RacePages.Show(device, [0, 0, 0, 0, 0], [0, 0, 0, 0, 0], open: static race => new RaceEventInfoView(race)),
        ["race-won"] = device =>
            Over(
                device,
                level => new LevelCompleteView(
                    Nobody.Instance,
                    level,
                    120,
                    [.. level.CollectGains(120), RacePages.Gain(before: 5, count: 2)]
                )
            ),
        ["race-menu"] = device =>
        {
            RacePages.Play(device, [6, 7, 8, 3, 5], [6, 7, 8, 3, 5]);
            for (int second = 5; second <= 13; second += 2)
                device.World.Root.After(second, () => device.World.Root.FindAll<UIView>().ToList().ForEach(open => open.Close()));
        },
        ["archery"] = device => ArcheryPages.Show(device, 7, 6, static archery => new ArcheryEventView(archery)),
        // In the fifteenth second the player asks what is in a chest.
        ["archery-chest"] = device =>
        {
            ArcheryPages.Show(device, 3, 3, static archery => new ArcheryEventView(archery));
            device.World.Root.After(14, () => ArcheryPages.AskForChest(device.World.Root));
        },
        ["archery-lost"] = device =>
            ArcheryPages.Show(
                device,
                6,
                6,
                static archery =>
                {
                    archery.LevelFailStart();
                    return new ArcheryEventView(archery);
                }
            ),
        ["archery-over"] = device => ArcheryPages.Show(device, 12, 12, static archery => new ArcheryEventView(archery), isOver: true),
        ["archery-over-last"] = device => ArcheryPages.Show(device, 1, 1, static archery => new ArcheryEventView(archery), isOver: true),
        ["archery-gifts"] = device => ArcheryPages.Show(device, 8, 8, static archery => new ArcheryEventRewardCollectView(archery)),
        ["archery-won"] = device => WonWith(device, new LevelGain(Bullseye.Icon, 30) { Before = 30, Room = 90 }),
        ["archery-info"] = device => ArcheryPages.Show(device, 1, 1, static _ => new ArcheryEventInfoPopup()),
        ["archery-menu"] = device => ArcheryPages.ComeBack(device, 3, 1),
        ["archery-invite"] = device => ArcheryPages.Show(device, 0, 0, static archery => new GameEventInviteView(archery)),
        // An island that comes for some days, and what belongs to it.
        ["special-invite"] = device => SpecialMetaPage.Invite(SpecialMetaPage.Begin(device, Later)),
        ["special-invite-later"] = device => SpecialMetaPage.Invite(SpecialMetaPage.Begin(device, Later, unlockLevel: 126)),
        ["special-invite-next"] = device => SpecialMetaPage.Invite(SpecialMetaPage.Begin(device, Later, name: "desert")),
        ["special-button-next"] = device => SpecialMetaPage.Rest(SpecialMetaPage.Begin(device, Later, name: "desert")),
        ["special-won"] = device =>
            WonWith(device, new LevelGain(SpecialMetaThemeConfig.GetTheme("bakery").Toy, 1) { Before = 2, Room = 5 }),
        // Accepted after ten seconds, or not.
        ["special-joined"] = device => SpecialMetaPage.Answer(SpecialMetaPage.Begin(device, Later), accepts: true),
        ["special-declined"] = device => SpecialMetaPage.Answer(SpecialMetaPage.Begin(device, Later), accepts: false),
        ["special-button"] = device => SpecialMetaPage.Rest(SpecialMetaPage.Begin(device, Later)),
        ["special-button-later"] = device => SpecialMetaPage.Rest(SpecialMetaPage.Begin(device, Later, unlockLevel: 126)),
        ["special-menu"] = device => SpecialMetaPage.Rest(SpecialMetaPage.Join(device, Later, spent: 1000, wins: 3)),
        ["special-menu-double"] = device => SpecialMetaPage.Rest(SpecialMetaPage.Join(device, Later, spent: 1650, wins: 7)),
        ["special-list"] = device => SpecialMetaPage.List(SpecialMetaPage.Join(device, Later, spent: 1000, wins: 3)),
        ["special-progress"] = device => SpecialMetaPage.Open(SpecialMetaPage.Join(device, Later, spent: 1000, wins: 3)),
        ["special-progress-chest"] = device =>
        {
            SpecialMetaPage.Open(SpecialMetaPage.Join(device, Later, spent: 2350, wins: 3));
            device.World.Root.After(9, () => device.World.Root.Find<SpecialMetaProgressView>()!.Find<SpecialMetaProgressBar>()!.Clicked!());
        },
        ["special-info"] = device => SpecialMetaPage.Explain(SpecialMetaPage.Join(device, Later, spent: 1000, wins: 3)),
        ["special-ended"] = device => SpecialMetaPage.End(SpecialMetaPage.Join(device, Later, spent: 1000, wins: 3)),
        // He builds from the fourth second on.
        ["special-building"] = device => SpecialMetaPage.Build(SpecialMetaPage.Join(device, Later, spent: 1000, wins: 3), 400),
        ["special-completed"] = device => SpecialMetaPage.Build(SpecialMetaPage.Join(device, Later, spent: 2350, wins: 3), 50),
        ["season"] = device => OpenSeason(device, wins: 15, taken: 2),
        ["season-welcome"] = device =>
        {
            var pass = BattlePassPage.Play(device, Menu(device), wins: 0, seen: -1);
            pass.Change(static run => run.CanShowBattlePassFTUE = true);
            UIView.Open(() => new BattlePassView(pass));
        },
        // Three checkpoints were reached since the player last looked.
        ["season-news"] = device => OpenSeason(device, wins: 21, seen: 4),
        ["season-gold"] = device => OpenSeason(device, wins: 100, taken: 9, hasPass: true),
        ["season-bought"] = device =>
        {
            var economy = OpenSeason(device, wins: 28, taken: 3);
            device.World.Root.After(
                1.5f,
                () => economy.RewardManager.GiveReward(new(Feature.BattlePass, new IAPReward(1, RewardTypes.UltimateGoldPass)))
            );
        },
        ["season-claim"] = device =>
        {
            OpenSeason(device, wins: 15, taken: 2, hasPass: true);
            device.World.Root.After(
                1.5f,
                () => device.World.Root.FindAll<Button>().First(button => button.Text == LocalizeString.Get(GenericClaim)).Clicked!()
            );
        },
        ["season-claim-all"] = device => ClaimAll(device, wins: 18, taken: 1),
        ["season-claim-many"] = device => ClaimAll(device, wins: 75, taken: 1, hasPass: true, place: 900),
        // Nothing is left but the bank, which is full.
        ["season-rest"] = device => OpenSeason(device, SeasonRun.AllKeys + 300, SeasonRun.AllKeys + 260, taken: 31, hasPass: true),
        ["season-info"] = device =>
        {
            OpenSeason(device, wins: 100, taken: 14, hasPass: true);
            device.World.Root.After(
                1.5f,
                () =>
                    device
                        .World.Root.FindAll<BattlePassRewardCard>()
                        .First(static card => card.Slot == new BattlePassSlot(15, IsPaid: true))
                        .Find<Button>()!
                        .Clicked!()
            );
        },
        ["season-keys"] = device =>
        {
            OpenSeason(device, wins: 15, taken: 2);
            device.World.Root.After(1.5f, () => (device.World.Root.FindAll<ProgressBar>().Last().Parent as Button)!.Clicked!());
        },
        ["season-bank"] = device => OpenSeason(device, SeasonRun.AllKeys + 50, SeasonRun.AllKeys + 10, taken: 31, hasPass: true),
        ["season-bank-locked"] = device => OpenSeason(device, SeasonRun.AllKeys, taken: 31),
        ["season-bank-payout"] = device =>
        {
            Menu(device);
            UIView.Open(() => new BattlePassBonusBankView(700));
        },
        ["season-offer"] = device =>
        {
            var pass = BattlePassPage.Play(device, Menu(device), 15);
            UIView.Open(() => pass.MakeIAPView());
        },
        // In a game with advertisements there are two.
        ["season-offers"] = device =>
        {
            File.WriteAllText(Path.Combine(device.DataFolder, "settings.json"), """{"Ads": {"IsForced": true}}""");
            var pass = BattlePassPage.Play(device, Menu(device), 15);
            (pass.RemoteConfig.Data.NoAdsIAP, pass.RemoteConfig.Data.NoAdsOfferActiveDaysCount) = (
                IAPItems.SupremeGoldPassDiscount.SKU,
                31
            );
            UIView.Open(() => pass.MakeIAPView());
        },
        ["season-won"] = device =>
            Over(
                device,
                level =>
                {
                    BattlePassPage.Play(device, level, 4);
                    return new LevelCompleteView(Nobody.Instance, level, 120, level.CollectGains(120));
                }
            ),
        ["season-store"] = device =>
        {
            device.Preferences.SetText("MainStoreConfig", File.ReadAllText(Assets.PathOf("remote/MainStoreConfig.json")));
            var economy = Menu(device);
            BattlePassPage.Play(device, economy, 15);
            economy.App.TotalIAPRevenue.SetValue(5);
            economy.OpenStore!(StoreOpenSource.MainMenu);
        },
        ["season-invite"] = device =>
        {
            var pass = BattlePassPage.Play(device, Menu(device), 0);
            UIView.Open(() => new GameEventInviteView(pass));
        },
        ["season-over"] = device =>
        {
            var pass = BattlePassPage.Play(device, Menu(device), 130);
            pass.Change(static run => run.LastTime = ServerTime.NowEpoch - 1);
            UIView.Open(() => new GameEventEndView(pass));
        },
        ["season-button"] = device =>
        {
            var economy = Menu(device);
            var pass = BattlePassPage.Play(device, economy, 9).Take(2);
            economy.App.MainMenu.Add(MainMenuSide.Left, () => pass.MakeButton(isLocked: false));
            economy.App.MainMenu.Add(MainMenuSide.Right, () => pass.MakeButton(isLocked: true));
            economy.App.MainMenu.Refill();
        },
        ["season-october"] = device => OpenSeason(device, wins: 15, taken: 2, month: 10),
        ["season-december"] = device => OpenSeason(device, wins: 15, taken: 2, month: 12),
        ["season-year"] = device => device.World.Root.Add(BattlePassPage.Year()),
        ["event-rest"] = device =>
        {
            Menu(device);
            UIView.Open(() =>
                new GameEventFinalRewardConversionView(40, CandyMachineCandy.Icon, MultiGoalsCandyTitle, LevelCompleteAffirmation)
            );
        },
        ["menu-buttons"] = device =>
        {
            device.World.Root.Add(new MetaSky()).Show(IslandRecipe.Find("harbour")!);
            device.World.Root.Add(MenuPage.States());
        },
        // Three boosters are free for a time, in a level and in the menu.
        ["booster-free"] = device =>
        {
            AllowFreeBoosters(device);
            MakeFree(Draw(device, "433 1133 5533", "633 033 0133", "- 2333 -").Level.Economy);
        },
        ["booster-new"] = device =>
        {
            device.Preferences.SetInt("Level", 10);
            device.Preferences.SetText(
                "BoosterButtonRemoteConfig",
                File.ReadAllText(Assets.PathOf("remote/BoosterButtonRemoteConfig.json"))
            );
            Draw(device, "433 1133 5533", "633 033 0133", "- 2333 -")
                .Level.Economy.RewardHandler.GiveRewards([new(3, RewardTypes.Replace)]);
        },
        ["menu-boosters"] = device => FreeBoosters(device),
        ["menu-boosters-hard"] = device => FreeBoosters(device, isHard: true),
        ["menu-boosters-info"] = device =>
        {
            var level = FreeBoosters(device);
            UIView.Open(() => new TimedBoosterInfoView(level.TimedBoosters, autoClose: false));
        },
        ["unlock-hammer"] = device => Unlock(device, level => level.HammerBooster),
        ["unlock-swap"] = device => Unlock(device, level => level.ReplaceBooster),
        ["unlock-shuffle"] = device => Unlock(device, level => level.RefreshBooster),
        ["unlock-vacuum"] = device => Unlock(device, level => level.VacuumBooster),
        ["menu-store"] = device => Menu(device, hasStore: true),
        ["menu-infinite"] = device => Menu(device, infiniteSeconds: 7500),
        ["lives"] = device =>
        {
            var economy = Menu(device, spentLives: 5);
            UIView.Open(() => new RefillLivesView(economy));
        },
        ["lives-full"] = device =>
        {
            var economy = Menu(device);
            UIView.Open(() => new RefillLivesView(economy));
        },
        ["lives-refill"] = device =>
        {
            var economy = Menu(device, spentLives: 4);
            device.World.Root.After(1, () => economy.App.DebuggerOptions.Run("RefillLives"));
        },
        ["pass"] = device => UIView.Open(() => new DailyRewardSubscriptionView(Pass(device))),
        ["pass-bought"] = device => ((ITessaIAPItem)Pass(device)).Purchased(""),
        ["weekly"] = device => WeeklyPage.Open(device, 2, [101, 101, 100, 64, 20, 0]),
        ["weekly-new"] = device => WeeklyPage.Open(device, 0, [0, 0, 0, 0, 0, 0], isFirstRun: true),
        // The first time, with something to take.
        ["weekly-first"] = device => WeeklyPage.Open(device, 0, [100, 40, 0, 20, 0, 6], isFirstRun: true),
        // What the last levels have brought is seen one after the other.
        ["weekly-news"] = device => WeeklyPage.Open(device, 1, [100, 60, 80, 60, 34, 10], seen: 0.3f),
        // In the first second the player takes the stars of two missions, which open a chest.
        ["weekly-claim"] = device => WeeklyPage.Claim(device, 4, [101, 100, 100, 64, 20, 0]),
        // He asks what is in the last one.
        ["weekly-chest"] = device =>
        {
            WeeklyPage.Open(device, 2, [101, 101, 100, 64, 20, 0]);
            device.World.Root.After(1, () => device.World.Root.FindAll<WeeklyQuestChest>().Last().Tapped!());
        },
        // He has no hammer yet.
        ["weekly-locked"] = device =>
        {
            var game = WeeklyPage.Begin(device, 2, [30, 0, 80, 60, 0, 10]);
            game.App.Level.SetValue(2);
            WeeklyQuestView.Create(game.Quests);
            device.World.Root.After(1, () => device.World.Root.FindAll<WeeklyQuestMissionCard>().First(card => card.IsLocked).Pressed!());
        },
        // He takes the last one.
        ["weekly-last"] = device => WeeklyPage.Claim(device, 3, [101, 101, 101, 100, 101, 101]),
        ["weekly-done"] = device => WeeklyPage.Open(device, 3, [101, 101, 101, 101, 101, 101]),
        // With the button in the menu, and a mission below the goals of the next level.
        ["opening-weekly"] = device =>
        {
            WeeklyPage.Begin(device, 1, [100, 60, 80, 60, 34, 10]);
            device.World.Root.After(7, () => device.World.Root.FindAll<UIView>().ToList().ForEach(view => view.Close()));
        },
        ["opening-level-weekly"] = device => Enter(device, WeeklyPage.Begin(device, 1, [101, 60, 80, 60, 34, 10])),
        ["weekly-info"] = device =>
        {
            WeeklyPage.Open(device, 5, [101, 0, 30, 64, 20, 0]);
            UIView.Open(static () => new WeeklyQuestInfoView());
        },
        ["welcome-back"] = device =>
        {
            var economy = Menu(device);
            economy.WelcomeBackRewardSystem.RemoteConfig.RemoteJsonVariable.SetValue(
                File.ReadAllText(Assets.PathOf("remote/WelcomeBackRewardRemoteConfig.json"))
            );
            _ = new BoosterSystem(economy);
            device.World.Root.Run(economy.WelcomeBackRewardSystem.GiveReward());
        },
        ["quest"] = device => CloudQuestPage.Show(device, wins: 3, seen: 3),
        ["quest-invite"] = device => CloudQuestPage.Show(device, 0, -1, open: static quest => new GameEventInviteView(quest)),
        // The players gather, and who is new is shown round.
        ["quest-begins"] = device => CloudQuestPage.Show(device, wins: 0, seen: -1, isNew: true),
        // He taps his way through what he is told.
        ["quest-tour"] = device =>
        {
            CloudQuestPage.Show(device, wins: 0, seen: -1, isNew: true);
            foreach (int second in new[] { 7, 8, 9 })
                device.World.Root.After(
                    second,
                    () =>
                    {
                        device.Pointer.Press(default);
                        device.Pointer.Release(default);
                    }
                );
        },
        ["quest-late"] = device => CloudQuestPage.Show(device, 5, 5, left: -5),
        // It is over in the sixth second.
        ["quest-ends"] = device => CloudQuestPage.Show(device, 5, 5, left: 6),
        ["quest-jump"] = device => CloudQuestPage.Show(device, wins: 3, seen: 2),
        ["quest-fall"] = device => CloudQuestPage.Show(device, 3, 3, CloudQuestEventMacroState.Fail),
        ["quest-won"] = device => CloudQuestPage.Show(device, wins: 7, seen: 6),
        ["quest-share"] = device => CloudQuestPage.Show(device, 7, 7, open: static quest => new CloudQuestEventRewardView(quest)),
        // The player takes his share in the third second.
        ["quest-paid"] = device =>
        {
            CloudQuestPage.Show(device, wins: 7, seen: 7);
            device.World.Root.After(
                3,
                () =>
                    device
                        .World.Root.Find<CloudQuestEventRewardView>()!
                        .FindAll<Button>()
                        .First(static button => button.Text == "Collect")
                        .Clicked!()
            );
        },
        // His rest is over a second later.
        ["quest-rested"] = device =>
        {
            CloudQuestPage.Show(
                device,
                0,
                0,
                CloudQuestEventMacroState.Cooldown,
                static quest => new CloudQuestEventCooldownView(quest),
                left: 2
            );
        },
        ["quest-menu"] = device =>
        {
            CloudQuestPage.Show(device, wins: 3, seen: 3, open: static _ => null);
            foreach (int second in new[] { 7, 9, 11 })
                device.World.Root.After(second, () => device.World.Root.FindAll<UIView>().ToList().ForEach(open => open.Close()));
        },
        ["quest-info"] = device => CloudQuestPage.Show(device, 3, 3, open: static quest => new CloudQuestEventInfoView(quest)),
        ["quest-rests"] = device =>
            CloudQuestPage.Show(device, 0, 0, CloudQuestEventMacroState.Cooldown, static quest => new CloudQuestEventCooldownView(quest)),
        ["donuts"] = device =>
            DonutCrazePage.Show(
                device,
                4,
                [
                    [1, 2, 3, 4, 5, 6],
                    [6, 1, 2, 3, 4, 5],
                    [6, 5, 1, 2, 4, 3],
                    [6, 5],
                ]
            ),
        ["donuts-new"] = device => DonutCrazePage.Show(device, 1, [], donuts: 5, isNew: true),
        ["donuts-taught"] = device =>
        {
            DonutCrazePage.Show(device, 1, [], donuts: 5, isNew: true);
            DonutCrazePage.Lay(device, 1, 2, 3);
            for (int second = 6; second < 10; second++)
                device.World.Root.After(second, () => (device.World.Root.Find<DonutCrazeViewTutorial>() as ITouchable)?.Pressed(new()));
        },
        ["donuts-eight"] = device =>
            DonutCrazePage.Show(
                device,
                6,
                [
                    [1, 2, 3, 4, 5, 6, 7, 8],
                    [8, 1, 2, 3, 4],
                ]
            ),
        ["donuts-many"] = device =>
        {
            DonutCrazePage.Show(
                device,
                3,
                [
                    [1, 2, 3, 4, 5],
                    [2, 1, 5, 4],
                    [4, 5, 1, 2],
                    [1, 5, 4, 2],
                    [2, 5, 4, 1],
                    [5],
                ]
            );
            DonutCrazePage.Lay(device, 2, 4);
        },
        ["donuts-wrong"] = device =>
        {
            DonutCrazePage.Show(
                device,
                2,
                [
                    [1, 2, 3, 4],
                ]
            );
            DonutCrazePage.Lay(device, 4, 1, 2, 3);
        },
        ["donuts-again"] = device =>
        {
            DonutCrazePage.Show(
                device,
                2,
                [
                    [1, 2, 3, 4],
                ]
            );
            DonutCrazePage.Lay(device, 1, 2, 3, 4);
        },
        ["donuts-solved"] = device =>
        {
            DonutCrazePage.Show(
                device,
                2,
                [
                    [1, 2, 3, 4],
                ]
            );
            DonutCrazePage.Lay(device, 4, 3, 2, 1);
            DonutCrazePage.Take(device, 8.5f);
        },
        ["donuts-burst"] = device =>
        {
            DonutCrazePage.Show(device, 3, []);
            DonutCrazePage.Lay(device, 5, 4, 3, 2, 1);
        },
        ["donuts-last"] = device =>
        {
            DonutCrazePage.Show(
                device,
                6,
                [
                    [8, 7, 6, 5, 4, 3, 1, 2],
                ]
            );
            DonutCrazePage.Lay(device, 2, 1);
            DonutCrazePage.Take(device, 8.5f);
        },
        ["donuts-none"] = device =>
        {
            DonutCrazePage.Show(
                device,
                2,
                [
                    [1, 3],
                ],
                donuts: 0
            );
            DonutCrazePage.Lay(device, 2);
        },
        ["donuts-film"] = device =>
            DonutCrazePage.Show(
                device,
                2,
                [],
                donuts: 0,
                open: static system => system.MakeMissingView(),
                change: static run => (run.Rules.IsRvMultiplierEnabled, run.Rules.Multipliers) = (true, [2, 3])
            ),
        ["donuts-chest"] = device =>
        {
            DonutCrazePage.Show(device, 3, []);
            device.World.Root.After(2, () => (device.World.Root.Find<DonutCrazeRewardsBar>() as ITouchable)?.Tapped(new()));
        },
        ["donuts-full"] = device =>
            DonutCrazePage.Show(
                device,
                7,
                [],
                change: static run =>
                {
                    run.ConvertedDonuts = 12;
                    run.Owed["donut_craze_reward_6"] = new() { RewardsList = run.Rules.RemoteStageData[5].Rewards };
                    run.Owed["donut_craze_chest"] = new() { RewardsList = [new() { Type = LiveOpsRewardType.Shuffle, Amount = 1 }] };
                }
            ),
        ["donuts-over"] = device =>
            DonutCrazePage.Show(
                device,
                2,
                [],
                change: static run => (run.ExpirationTime, run.CollectedDonuts) = (run.ExpirationTime - 191_010, 12)
            ),
        ["donuts-goodbye"] = device =>
            DonutCrazePage.Show(
                device,
                2,
                [],
                open: static system => new GameEventEndView(system),
                change: static run => (run.ExpirationTime, run.CollectedDonuts) = (run.ExpirationTime - 191_010, 12)
            ),
        ["donuts-menu"] = device =>
        {
            DonutCrazePage.Show(device, 2, [], open: static _ => null);
            foreach (int second in new[] { 7, 9, 11 })
                device.World.Root.After(second, () => device.World.Root.FindAll<UIView>().ToList().ForEach(open => open.Close()));
        },
        ["donuts-info"] = device => DonutCrazePage.Show(device, 2, [], open: static system => new DonutCrazeInfoView(system.Rules)),
        ["donuts-boxes"] = device => DonutCrazePage.Show(device, 3, [], open: static system => new DonutCrazeRewardsView(system)),
        ["donuts-invite"] = device => DonutCrazePage.Show(device, 1, [], open: static system => new GameEventInviteView(system)),
        ["streak"] = device => StreakPages.Show(device, chests: 3, steps: 6),
        ["streak-button"] = device =>
        {
            StreakPages.Play(device, chests: 3, steps: 4);
            device.World.Root.After(7, () => device.World.Root.FindAll<UIView>().ToList().ForEach(open => open.Close()));
        },
        ["streak-low"] = device => StreakPages.Show(device, chests: 0, steps: 2),
        ["streak-winter"] = device => StreakPages.Show(device, chests: 3, steps: 6, theme: GameEventTheme.Christmas),
        ["streak-top"] = device => StreakPages.Show(device, chests: 12, steps: 7),
        ["streak-invite"] = device => StreakPages.Show(device, 0, 0, state: LevelStreakEventMacroState.InvitePending),
        // The player joins in the third second.
        ["streak-drop"] = device =>
        {
            StreakPages.Show(device, 0, 0, state: LevelStreakEventMacroState.InvitePending);
            device.World.Root.After(2, () => device.World.Root.Find<StackStreakEventPopup>()!.FindAll<Button>().Last().Clicked!());
        },
        ["streak-info"] = device =>
        {
            StreakPages.Show(device, chests: 3, steps: 6);
            device.World.Root.After(1.5f, () => UIView.Open(() => new StackStreakInfoView()));
        },
        ["streak-climb"] = device => StreakPages.Show(device, chests: 2, steps: 0, seen: 8, owed: "\"10\": 1"),
        ["streak-fall"] = device => StreakPages.Show(device, chests: 3, steps: 0, seen: 22),
        ["streak-done"] = device => StreakPages.Show(device, chests: 13, steps: 0, seen: 97, owed: "\"90\": 11, \"100\": 12"),
        ["streak-end"] = device =>
            StreakPages.Show(device, chests: 5, steps: 2, owed: "\"23\": 3, \"30\": 4", state: LevelStreakEventMacroState.Inactive),
        ["wheel"] = device => Wheel(device, 14),
        ["wheel-waits"] = device => Wheel(device, 12),
        // It is spun in the first second.
        ["wheel-cards"] = device => Wheel(device, 40, hasCards: true),
        ["wheel-spins"] = device => device.World.Root.After(0.9f, Wheel(device, 14).SpinButtonPressed),
        ["daily"] = device => Daily(device, gifts: 4, films: 1),
        ["daily-last"] = device => Daily(device, gifts: 6, films: 2, hasCards: true),
        ["daily-waits"] = device => Daily(device, gifts: 2, films: 4, isTaken: true),
        // The player takes what there is in the first second.
        ["daily-collect"] = device => device.World.Root.After(1, Daily(device, gifts: 4, films: 1).FreeClaimButtonPressed),
        // He comes back from a film in the first second.
        ["daily-film"] = device =>
        {
            var gift = Daily(device, gifts: 4, films: 1).FindAll<DailyRvReward>().ElementAt(1);
            device.World.Root.After(1, gift.Earned + gift.Reward.Callback!);
        },
        ["mail"] = device => MailPages.Show(device, 45),
        ["mail-menu"] = static device => MailPages.Play(device, 45),
        // From the fourth second on, he takes what is in the first letter.
        ["mail-claim"] = device => MailPages.Show(device, 45, act: static view => MailPages.Take(view)),
        ["mail-empty"] = device => MailPages.Show(device, 5),
        // His device has something to say, and one gift is for him alone.
        ["mail-full"] = device =>
            MailPages.Show(
                device,
                45,
                prepare: static game =>
                {
                    game.Mailbox.IsLowStorage.SetValue(true);
                    game.Mailbox.IsPurchaseRestored.SetValue(true);
                    MailPages.GiveForAWhile(game);
                }
            ),
        ["mail-news"] = device => MailPages.Show(device, 90, isNews: true),
        ["mail-news-long"] = device =>
            MailPages.Show(device, 90, isNews: true, static view => MailPages.Unfold(view, 0), MailPages.WriteMuch),
        ["mail-news-open"] = device => MailPages.Show(device, 90, isNews: true, static view => MailPages.Unfold(view, 1)),
        ["support"] = static device => SupportPages.Show(device, static help => new SupportView(help)),
        // The player opens a question after two seconds.
        ["support-answer"] = SupportPages.Ask,
        ["support-letter"] = static device => SupportPages.Show(device, static help => new SupportLetterView(help)),
        ["support-written"] = SupportPages.Write,
        ["support-sent"] = static device => SupportPages.Show(device, static _ => new SupportThanksView()),
        ["settings"] = device =>
            OverMenu(
                device,
                screens =>
                {
                    screens.OpenSupport = static () => { };
                    return new PauseGameView(screens);
                }
            ),
        ["login"] = device => OverMenu(device, screens => new GameLoginView(screens.GameLogin, AccountConnectViewOpenSource.login_view)),
        ["login-known"] = device =>
            OverMenu(
                device,
                screens =>
                {
                    screens.GameLogin.ConnectSystems[0].AccountUserId.SetValue("robin");
                    return new GameLoginView(screens.GameLogin, AccountConnectViewOpenSource.settings);
                }
            ),
        // Nobody answers, and after five seconds the player may try again.
        ["login-wait"] = device =>
        {
            OverMenu(
                device,
                screens =>
                {
                    screens.Remote.Outside.Settings.Failures.SignIn = Failure.Silent;
                    return new GameLoginView(screens.GameLogin, AccountConnectViewOpenSource.settings);
                }
            );
            device.World.Root.After(0.5f, () => device.World.Root.Find<GameLoginView>()?.FindAll<Button>().First().Clicked?.Invoke());
        },
        ["login-asks"] = device => OverMenu(device, screens => new SignInSheet("Google", screens.Social.UserProfile.Name)),
        ["login-done"] = device => OverMenu(device, screens => SignedIn(screens)),
        ["login-restart"] = device => OverMenu(device, _ => new AccountProgressView(level: 5, coins: 300)),
        ["login-back"] = device => OverMenu(device, screens => SignedIn(screens, isPrimaryDeviceUpdated: true)),
        ["login-failed"] = device => OverMenu(device, _ => new GameLoginFailView("Google")),
        ["login-banner"] = device =>
        {
            Menu(device);
            device.World.Root.Add(new Popup { Content = [new ConnectionsBanner(new(100, RewardTypes.Coins))] });
        },
        ["stats"] = device => OverMenu(device, screens => new UserStatsView(Player(screens))),
        // Somebody else, on an evening on which there is everything to be proud of.
        ["stats-other"] = device =>
            OverMenu(
                device,
                screens =>
                {
                    screens.Social.LeagueIcon = static _ => RewardTypes.GoldPass.Icon;
                    for (int i = 0; i < 6; i++)
                        screens.Level.UserStats.Figures.Add(
                            new(new Art("gift"), StatsViewBestStreakTxt, static () => 0, nameof(PlayerCounts.RacesWon))
                        );
                    return new UserStatsView(screens, Rival);
                }
            ),
        ["rankings"] = device => RankingsPage.Open(device),
        ["rankings-country"] = device => RankingsPage.Open(device, tab: 1),
        ["rankings-past"] = device => RankingsPage.Open(device, tab: 2),
        // The player asks who somebody is.
        ["rankings-popup"] = device =>
            RankingsPage.Open(device, tab: 1, then: static view => view.FindAll<LeaderboardElement>().Skip(4).First().Clicked!()),
        ["rankings-info"] = device => RankingsPage.Open(device, then: static _ => LeaderboardInfoView.Create()),
        ["rankings-offline"] = device => RankingsPage.Open(device).Social.LeaderboardSystem.IsUserStateSavingEnabled.SetValue(false),
        // The first season still runs.
        ["rankings-first"] = device =>
            RankingsPage
                .Open(device, tab: 2)
                .Remote.Outside.GameServer.Answer("/api/leaderboard/hall-of-fame", static _ => new { data = new { } }),
        // He wants to see the last one.
        ["rankings-flight"] = device =>
            RankingsPage.Open(device, then: static view => view.Find<ScrollList>()!.RollTo(float.PositiveInfinity, 0.35f)),
        // He is led there for the first time.
        ["rankings-new"] = device =>
        {
            var game = RankingsPage.Begin(device, isNew: true);
            device.World.Root.After(
                RankingsPage.MenuTime + 1,
                () =>
                {
                    foreach (var view in device.World.Root.FindAll<UIView>().ToList())
                        view.Close();
                    var menu = (MainMenuView)game.App.MainMenu.View!;
                    menu.LeadTo(game.App.MainMenu.Tabs.First(static tab => tab.Type == MainMenuTabType.Social));
                }
            );
        },
        ["profile"] = device => OverMenu(device, screens => new UserProfileView(Player(screens).Social)),
        ["profile-picture"] = device => AccountPictures(device, isSignedIn: false),
        ["profile-picture-worn"] = device => AccountPictures(device, isSignedIn: true),
        ["profile-frames"] = device =>
        {
            OverMenu(device, screens => new UserProfileView(Player(screens).Social));
            device.World.Root.After(
                0.5f,
                () =>
                {
                    var tabs = device.World.Root.Find<UserProfileView>()!.Find<TabBar>()!;
                    tabs.Chosen = 1;
                    tabs.Changed!(1);
                }
            );
        },
        // Two faces have opened since the player last looked.
        ["profile-new"] = device =>
            OverMenu(
                device,
                screens =>
                {
                    screens.Social.UserProfileAvatars.UnClaimedAvatars.SetValue(2);
                    return new UserProfileView(Player(screens).Social);
                }
            ),
        ["profile-name"] = device => OverMenu(device, screens => new ChangeNameView(screens.Social)),
        // The player changes his name to one that is too short.
        ["profile-name-short"] = device =>
        {
            OverMenu(device, screens => new UserProfileView(Player(screens).Social));
            device.World.Root.After(0.5f, () => device.World.Root.Find<TextField>()!.Focus());
            for (int i = 0; i < 3; i++)
                device.World.Root.After(0.6f, () => device.World.Of<Keyboard>().Press(EditKey.Back));
            device.World.Root.After(0.8f, () => device.World.Of<Keyboard>().Press(EditKey.Enter));
        },
        // A win has opened a face, which flies to the player's corner.
        ["profile-unlock"] = device =>
        {
            Menu(device, hasNewFace: true);
            device.World.Root.Find<MainMenuView>()!.ShowMenuAndHeader(isLevelComplete: true);
        },
        // He writes what nobody could read.
        ["profile-name-wrong"] = device =>
        {
            OverMenu(device, screens => new ChangeNameView(screens.Social));
            device.World.Root.After(0.5f, () => device.World.Of<Keyboard>().Type("Robin"));
            device.World.Root.After(0.6f, () => device.World.Of<Keyboard>().Type(" "));
        },
        ["achievements"] = ShowAchievements,
        ["achievements-new"] = device => OverMenu(device, screens => new AchievementsView(screens.Achievements)),
        ["achievements-end"] = device =>
        {
            ShowAchievements(device);
            device.World.Root.After(
                1,
                () =>
                {
                    var list = device.World.Root.Find<AchievementsView>()!.Find<ScrollList>()!;
                    list.Place = list.End;
                }
            );
        },
        ["achievement-reached"] = device =>
        {
            Menu(device);
            device.World.Root.After(0.1f, () => AchievementBanner.Show(AchievementKey.StreakKingII));
        },
        ["logout"] = device =>
            OverMenu(device, screens => new AccountConnectLogoutView(device, screens.Remote.AccountConnectAuthStatus.ConnectSystems[1])),
        // The server says no, and the player may try again.
        ["logout-failed"] = device =>
            OverMenu(
                device,
                screens =>
                {
                    var view = new AccountConnectLogoutView(device, screens.Remote.AccountConnectAuthStatus.ConnectSystems[1]);
                    screens.Remote.Outside.Settings.Failures.Server = Failure.ErrorReply;
                    device.World.Root.After(0.3f, view.Do);
                    return view;
                }
            ),
        // On another device.
        ["deleted"] = device =>
            OverMenu(
                device,
                screens =>
                {
                    var view = new AccountDeletionView(device, screens.Remote.UserProgressDeletion);
                    view.ShowDeleted();
                    return view;
                }
            ),
        ["delete"] = device => OverMenu(device, screens => new AccountDeletionView(device, screens.Remote.UserProgressDeletion)),
        ["terms"] = device =>
            OverMenu(
                device,
                _ => new TermOfServiceView(
                    device,
                    new() { TermsPage = "https://tessasort.invalid/terms", PrivacyPage = "https://tessasort.invalid/privacy" },
                    new()
                    {
                        HeaderText = "New terms",
                        BodyText =
                            "From May on, players and makers of this game promise each other a little more. It takes two minutes to read.",
                        ShowTermButtons = true,
                        ShowPrivacyButton = true,
                    }
                )
            ),
        ["web-order"] = device => OverMenu(device, _ => new CollectiveRewardsView(Gifts[..3], WebStoreSystem.PurchaseComplete)),
        ["promo-code"] = device => OverMenu(device, _ => new PromoCodeView(PromoCodeOpenedView.PromoOffer, "")),
        ["promo-code-creator"] = device => OverMenu(device, _ => new PromoCodeView(PromoCodeOpenedView.ContentCreatorBoost, "Robin10")),
        ["promo-code-reward"] = device =>
            OverMenu(device, _ => new PromoCodeRewardView("hello", PromoCodeOpenedView.PromoOffer, Gifts[..2])),
        ["promo-code-rewards"] = device =>
            OverMenu(device, _ => new PromoCodeRewardView("hello", PromoCodeOpenedView.PromoOffer, Gifts[..5])),
        ["promo-code-chest"] = device =>
            OverMenu(device, _ => new PromoCodeRewardView("hello", PromoCodeOpenedView.PromoOffer, Gifts[..6])),
        ["promo-code-wrong"] = device => OverMenu(device, _ => PromoCodeFailView.Invalid("hallo", PromoCodeOpenedView.PromoOffer)),
        ["promo-code-used"] = device => OverMenu(device, _ => PromoCodeFailView.AlreadyClaimed("hello", PromoCodeOpenedView.PromoOffer)),
        ["promo-code-early"] = device => OverMenu(device, _ => PromoCodeFailView.InactiveEvent("hello")),
        // Won after a second: the board spins, with all that stands on it.
        ["level-won"] = device =>
        {
            string[] board =
            [
                "Safe40 Drill2 CupboardPrimary3{'CupboardId':1} CupboardSecondary3{'CupboardId':1} PopcornMaker20",
                "GemBox3 Grass2:0112 Jelly3{'Segments':3} SoilBomb3 Pearl",
                "Cost60 CandyMachine{'Id':1} Candy2{'Id':1} HoneyTrap1:33 LockHighRise50",
                "CarParking2 TeslaTower2 Doll3 FridgeCan3 Rabbit2{'ID':1}",
                "Honey3 Camera SnakeTail2/1 SnakeBody2/1 Toaster1",
            ];
            var page = Play(device, DrawnLevel.Of(board, goals: ["AnyColor 100"]));
            page.After(1, () => page.Loop.AddScore(100));
        },
        ["pause"] = device => Over(device, level => new InGameSettings(level, Nobody.Instance)),
        ["language"] = device => Over(device, level => new LanguageSelectionView(level.App)),
        ["won"] = device =>
        {
            device.Preferences.SetInt("Level", 43);
            device.Preferences.SetText(
                "LevelCompleteRemoteConfig",
                File.ReadAllText(Assets.PathOf("remote/LevelCompleteRemoteConfig.json"))
            );
            Over(device, level => new LevelCompleteView(Nobody.Instance, level, 120, level.CollectGains(120)));
        },
        // Its piggy bank fills, and after four seconds a film has filled it again.
        ["won-piggy"] = device =>
        {
            WonWith(
                device,
                new LevelGain(PiggyPictures.Of(0.1f), 15)
                {
                    Before = 45,
                    Room = 600,
                    More = 15,
                }
            );
            device.World.Root.After(4, () => device.World.Root.Find<RVButton>()!.Reward.Callback!());
        },
        ["won-piggy-full"] = device => WonWith(device, new LevelGain(PiggyPictures.Of(1), 0) { Before = 600, Room = 600 }),
        // More has come than there is room for.
        ["won-much"] = device =>
            WonWith(
                device,
                new(CandyMachineCandy.Icon, 3),
                new(RewardTypes.DiceRoll.Icon, 1),
                new(PiggyPictures.Of(1), 15) { Before = 585, Room = 600 },
                new(RewardTypes.GoldPass.Icon, 2)
            ),
        ["full"] = device => Over(device, level => new LevelReviveView(Nobody.Instance, level, FailReason.out_of_space)),
        // Propellers come for two stacks after second 1.
        ["play-on"] = device =>
        {
            var page = Draw(device, "433 1133 5533", "633 0333 0133 44", "5 2333 44 11155");
            page.After(1, () => page.Loop.Revive(FailReason.out_of_space));
        },
        ["full-hard"] = device => Over(device, level => new LevelReviveView(Nobody.Instance, Hard(level), FailReason.out_of_space)),
        ["lost-hard"] = device => Over(device, level => new LevelFailView(Nobody.Instance, Hard(level))),
        ["lost"] = device => Over(device, level => new LevelFailView(Nobody.Instance, level)),
        ["restart"] = device => Over(device, level => new GameResetView(Nobody.Instance, level, ViewCloseReason.Reset)),
        ["leave"] = device => Over(device, level => new GameResetView(Nobody.Instance, level, ViewCloseReason.Abandon)),
        ["leave-events"] = device =>
            Over(
                device,
                level =>
                {
                    IAPRewardType[] toys =
                    [
                        RewardTypes.DiceRoll,
                        RewardTypes.Hammer,
                        RewardTypes.GoldPass,
                        RewardTypes.Shuffle,
                        RewardTypes.Coins,
                    ];
                    foreach (var (i, toy) in toys.Index())
                        level.EventsWithFailPenalty.Add(new(() => toy.Icon, () => $"x{i + 2}"));
                    return new GameResetView(Nobody.Instance, level, ViewCloseReason.Abandon);
                }
            ),
        ["leave-game"] = device => Over(device, _ => new GameQuitPopUp(() => { }, hasBoard: true)),
        ["update"] = device =>
        {
            device.World.Root.Add(new Ground());
            UpdateAppView.Show(device.World.Root, () => { });
        },
        ["worlds-list"] = device => ListWorlds(device, 4.4f),
        ["worlds-list-special"] = device => ListWorlds(device, 2.4f, special: 1),
        ["worlds-list-first"] = device => ListWorlds(device, 0),
        ["worlds-list-all"] = device => ListWorlds(device, 20),
        // The player looks at the first one.
        ["worlds-list-visit"] = device =>
        {
            var list = ListWorlds(device, 1.4f);
            list.After(1, () => list.Find<MetaScrollViewItem>()!.Clicked!());
        },
        // The one he taps has yet to come.
        ["worlds-list-fetch"] = device =>
        {
            var list = ListWorlds(device, 4.4f, Failure.Slow);
            list.After(1, () => list.FindAll<MetaScrollViewItem>().ElementAt(3).Clicked!());
        },
        ["worlds-sync"] = device => SyncWorlds(device),
        ["worlds-sync-fetched"] = device => SyncWorlds(device, Failure.None),
        ["worlds-sync-fetching"] = device => SyncWorlds(device, Failure.Slow),
        ["worlds-sync-broken"] = device => SyncWorlds(device, Failure.BrokenLink),
        ["no-world-internet"] = device =>
            Over(device, _ => new NoInternetConnectionAddressables(LastAddressanleMetaDownloadType.NoInternet)),
        ["no-world-link"] = device => Over(device, _ => new NoInternetConnectionAddressables(LastAddressanleMetaDownloadType.BrokenLink)),
        ["no-world-room"] = device => Over(device, _ => new FullStorageView()),
        ["no-internet"] = device => Over(device, _ => new NoInternetView()),
        ["not-saved"] = device => Over(device, _ => new NotSavedView()),
        ["not-saved-leaving"] = device => Over(device, _ => new NotSavedView(() => { })),
        ["store"] = device => OpenStore(device, StoreOpenSource.MainMenu),
        ["store-hammer"] = device => OpenStore(device, StoreOpenSource.Hammer),
        // He buys the starter pack in second 3, and there is only one.
        ["store-bought"] = device =>
        {
            var (economy, store) = Shop(device);
            var system = MakeStore(device, economy, store);
            bool isSold = false;
            system.Sellers[IAPOfferType.StarterPack] = (item, _) => isSold ? null : item;
            var view = system.ShowStore(StoreOpenSource.MainMenu)!;
            device.World.Root.After(
                3,
                () =>
                {
                    isSold = true;
                    view.PurchaseSuccess(IAPItems.StarterPacks[1]);
                }
            );
        },
        // The player wants to see more in the first second.
        ["store-full"] = device =>
        {
            OpenStore(device, StoreOpenSource.Lives);
            device.World.Root.After(1, () => device.World.Root.Find<StoreView>()!.OnMoreOffersClicked());
        },
        ["card-shop"] = OpenCardShop,
        // Every kind of section, as a page of the menu and over a level.
        ["store-sections"] = device => OpenSections(device, StoreOpenSource.MainMenu, StoreSections.All),
        ["store-compact"] = device => OpenSections(device, StoreOpenSource.Hammer, StoreSections.Compact),
        // What helps the player stands in the popup in which he needs it.
        ["offer-cards-revive"] = device =>
        {
            var page = Draw(device, "Wood2 1133 5533", "Ice1 0333 0133 44", "- Grass2 -");
            page.Find<GameHud>()!.Visible = false;
            var level = WithCards(device, page.Level);
            page.After(0.5f, () => UIView.Open(() => new LevelReviveView(Nobody.Instance, level, FailReason.out_of_space)));
        },
        ["offer-cards-hammer"] = device =>
            Over(device, level => new BoosterRefillView(WithCards(device, level), level.BoosterSystem.HammerBooster, () => { })),
        ["offer-cards-lives"] = device =>
        {
            var economy = Menu(device, spentLives: 5);
            AddCards(device, economy);
            economy.Notifications = new(new EmbeddedNotifications(device, new()));
            economy.Notifications.LivesRefillFTUE.SetValue(false);
            UIView.Open(() => new RefillLivesView(economy));
        },
        ["store-cards"] = device =>
        {
            device.World.Root.Add(new Ground());
            device.World.Root.Add(new StoreCardsPage("$4.99"));
        },
        ["store-cards-long"] = device =>
        {
            device.World.Root.Add(new Ground());
            device.World.Root.Add(new StoreCardsPage("EUR\u00A0119.99"));
        },
        ["offer-one-plus-one"] = device => Offer(device, (store, offer) => new OnePlusOneView(store, offer, ""), IAPItems.OnePlusOne),
        ["offer-one-plus-two"] = device =>
            Offer(device, (store, offer) => new OnePlusOneView(store, offer, "", cards: 3), IAPItems.OnePlusTwo),
        ["offer-starter"] = device =>
            Offer(device, (store, offer) => new BundleView(store, offer, ""), IAPItems.StarterPacks[1] with { ExtraValuePct = 150 }),
        ["offer-choice"] = device => Offer(device, (store, offer) => new ChooseOneOfferView(store, offer, ""), [.. IAPItems.Choices]),
        ["offer-page-steps"] = device =>
            Page(
                device,
                "PurchaseTree",
                current: 2,
                ("", [new(200, "Coins")]),
                ("$1.99", [new(1500, "Coins"), new(1, "Hammer")]),
                ("", [new(1, "Hammer"), new(1, "Shuffle")]),
                ("", [new(300, "Coins")]),
                ("$4.99", [new(4000, "Coins"), new(3600, "InfiniteLives"), new(2, "Replace")]),
                ("", [new(1, "Replace")])
            ),
        ["offer-page-bundle"] = device =>
            Page(
                device,
                "CommunityOffer",
                current: 0,
                ("1500", [new(2, "Hammer"), new(2, "Replace"), new(2, "Shuffle"), new(7200, "InfiniteLives")])
            ),
        ["offer-page-one-plus-one"] = device =>
            Page(device, "OnePlusOne", current: 0, ("$4.99", [new(3000, "Coins"), new(3, "Hammer"), new(3000, "Coins"), new(3, "Hammer")])),
        ["offer-lives"] = device => Lives(device),
        // The player has seen the film, and bought the dearest.
        ["offer-lives-rest"] = device => Lives(device, "rv", "infinitelives2"),
        // As they ship, and bought for a while.
        ["offer-tree"] = device => Tree(device),
        ["offer-tree-later"] = device => Tree(device, "free1", "free2", "chainoffer1", "free3"),
        ["offer-community"] = device => Community(device),
        // It costs more than the player has, and he wants it.
        ["offer-community-store"] = device =>
        {
            Community(device, cost: 1500);
            var root = device.World.Root;
            root.After(1.5f, () => root.Find<BundlePage>()!.FindAll<Button>().First(button => button is not RoundButton).Clicked!());
        },
        ["offer-community-missing"] = device => Community(device).WebOffersConfig.RemoteJsonVariable.SetValue(""),
        // The most that there are in the menu at once.
        ["offer-buttons"] = device =>
            Offers(
                device,
                isFull: false,
                GameOfferType.Ladder,
                GameOfferType.OnePlusOne,
                GameOfferType.ChooseOne,
                GameOfferType.InfiniteLivesOffer,
                GameOfferType.NoAds,
                GameOfferType.PiggyBank
            ),
        // As many as the documents allow, below three others.
        ["offer-buttons-full"] = device =>
            Offers(device, isFull: true, GameOfferType.Ladder, GameOfferType.ChooseOne, GameOfferType.OnePlusOne),
        // The player opens it when the menu is there, and has it at second 9.
        ["offer-bought"] = device =>
        {
            var game = Later(device);
            var root = device.World.Root;
            root.After(6.5f, () => root.Find<DailyRewardsView>()?.Close());
            root.After(7, () => game.Offers.Buttons.First(button => button.Type == GameOfferType.Ladder).Press());
            root.After(8, () => root.Find<BundleView>()?.FindAll<Button>().First().Clicked!());
            root.After(9, () => root.Find<PaymentSheet>()?.FindAll<Button>().First().Clicked!());
        },
        // It has no look of its own.
        ["offer-plain"] = device =>
            Offer(
                device,
                (store, offer) => new BundleView(store, offer, ""),
                new TessaIAPItem("new", 4.99f) { Title = "Something new", Rewards = Gifts[4..5] }
            ),
        // As its document has it, and how many coins were there when the player last looked.
        ["piggy"] = device => Piggy(device, "PiggyBank", 300, 105),
        ["piggy-full"] = device => Piggy(device, "PiggyBank", 600, 540),
        ["piggy-sale"] = device => Piggy(device, "PiggyBank_Sale", 1200, 1200),
        ["piggy-sale-last"] = device => Piggy(device, "PiggyBank_Sale", 1200, 1200, isLastChance: true),
        ["piggy-locked"] = device => Piggy(device, "PiggyBank_LockedTiers", 375, 300),
        ["piggy-event"] = device => Piggy(device, "PiggyBank_TLE", 450, 300),
        ["piggy-event-last"] = device => Piggy(device, "PiggyBank_TLE", 600, 600, isLastChance: true),
        ["piggy-tiers"] = device => Piggy(device, "PiggyBank_UnlockedTiers", 450, 300),
        // A tier is reached, and then what it is worth jumps onto the button.
        ["piggy-tiers-reached"] = device => Piggy(device, "PiggyBank_UnlockedTiers", 1290, 930),
        ["piggy-tiers-full"] = device => Piggy(device, "PiggyBank_UnlockedTiers", 2400, 570),
        ["piggy-super"] = device => Piggy(device, "PiggyBank_UnlockedTiers", 2400, 2100, step: 3),
        // In the menu, when there is enough in it.
        ["piggy-button"] = device => Offers(device, isFull: false, isPiggyFull: true, GameOfferType.PiggyBank, GameOfferType.OnePlusTwo),
        ["piggy-info"] = device => Over(device, _ => new PiggyBankInfoView(hasTiers: true)),
        ["piggy-question"] = device =>
        {
            Piggy(device, "PiggyBank_TLE", 600, 600, isLastChance: true);
            device.World.Root.After(1.5f, () => device.World.Root.Find<PiggyBankView>()!.BackPressed!());
        },
        // It is paid for after two seconds.
        ["piggy-break"] = device =>
        {
            Piggy(device, "PiggyBank", 600, 600);
            var root = device.World.Root;
            root.After(1.5f, () => root.Find<PiggyBankView>()!.PurchaseSuccess(IAPItems.PiggyBanks[0]));
        },
        ["payment"] = device => Pay(device, IAPItems.CoinPacks[4]),
        ["payment-bundle"] = device => Pay(device, IAPItems.NoAdsBundle),
        ["payment-wait"] = device =>
        {
            OpenStore(device, StoreOpenSource.MainMenu);
            device.World.Root.Add(new IAPLoading()).Show();
        },
        ["payment-cancelled"] = device => InStore(device, _ => new PurchaseFailView(PaymentFailure.Cancelled)),
        ["payment-silent"] = device => InStore(device, _ => new PurchaseFailView(PaymentFailure.NoAnswer)),
        ["payment-restored"] = device => InStore(device, _ => new RestorePurchaseSuccessView()),
        ["coming-soon"] = device => Over(device, _ => new ComingSoonView(LocalizationKeywords.SettingsSupportText)),
        ["notifications"] = device => Over(device, _ => new NotificationsViewFTUE(Permission, canGiveReward: true)),
        ["notifications-off"] = device => Over(device, _ => new NotificationsView(() => { })),
        ["ad-banner"] = device => Enter(device).Offers.Ads.IsForced.SetValue(true),
        ["no-ads"] = device => Peace(device, (store, plain, _) => new RemoveAdsView(store, plain, "", isPopup: false)),
        ["no-ads-popup"] = device => Peace(device, (store, plain, _) => new RemoveAdsView(store, plain, "", isPopup: true)),
        ["no-ads-bundle"] = device => Peace(device, (store, _, bundle) => new RemoveAdsView(store, bundle, "", isPopup: true)),
        ["no-ads-month"] = device =>
            Offer(device, (store, month) => new RemoveAdsView(store, month, "", isPopup: true), IAPItems.NoAds30Days),
        ["no-ads-both"] = device => Peace(device, (store, plain, bundle) => new RemoveAdsView(store, plain, bundle, "")),
        ["no-ads-dear"] = device => Peace(device, (store, plain, bundle) => new RemoveAdsView(store, plain, bundle, ""), times: 100_000),
        ["no-ads-dear-one"] = device =>
            Peace(device, (store, plain, _) => new RemoveAdsView(store, plain, "", isPopup: false), times: 100_000),
        ["no-ads-one"] = device => Peace(device, (store, plain, _) => new RemoveAdsView(store, plain, null, "")),
        ["no-ads-one-bundle"] = device => Peace(device, (store, _, bundle) => new RemoveAdsView(store, null, bundle, "")),
        ["ad-break"] = device => Over(device, _ => new AdBreakView(2)),
        ["ad-break-only"] = device => Over(device, _ => new AdBreakView(0)),
        ["ad-film"] = device => device.World.Root.Add(new HouseAdView(AdFormat.Interstitial, () => { })),
        ["video"] = device => device.World.Root.Add(new HouseAdView(AdFormat.Rewarded, () => { })),
        ["video-button"] = device => device.World.Root.Add(new VideoPage(device)),
        ["restored"] = device =>
        {
            Draw(device, "- 11 -", "- 0 -", "- 222 -");
            device.World.Root.Add(new OutOfSyncView(new(device, new(device, new(device)))));
        },
        ["shapes"] = device => device.World.Root.Add(new ShapesPage()),
    };

    /// <summary>A page by its name, or a level drawn in the words of <see cref="DrawnLevel"/>, its rows between strokes.</summary>
    /// <returns>Puts it on a device that has nothing else on it.</returns>
    public static Action<Device>? Find(string name)
    {
        if (!IsDebugBuild && DevelopersPages.Any(name.StartsWith))
            return static device => device.World.Root.Add(new Canvas { Children = [new Label { Text = "Only a debug build has this." }] });
        var page = All.GetValueOrDefault(name) ?? New(name) ?? (name.Contains(' ') ? device => Draw(device, name.Split('|')) : null);
        return page is null ? null : Show;

        void Show(Device device)
        {
            Statics.Begin(device);
            new LocalizationSystem(new Int(-1), device.Language).Init();
            page(device);
        }
    }

    /// <summary>When the picture of a page is taken if nobody says it.</summary>
    public static float SecondOf(string name) =>
        name.Contains('/') || name.Contains(' ') ? 3 : Seconds.FirstOrDefault(page => name.StartsWith(page.Name), ("", 1)).Second;

    /// <summary>
    /// Every special cell in its moments, as in "cell-Pearl", and every level that comes with the game, as in "Catalog_17.0.0/Heart"; from second
    /// 5 on with the launcher of its event.
    /// </summary>
    static Pages()
    {
        var cells = new CellStateFactory();
        MechanicsContent.AddTo(cells);
        foreach (var state in cells.Known)
            All[$"cell-{state}"] = device => device.World.Root.Add(new CellPage(device, state));
        GeneratedPages.AddTo(All);
        EditorPages.AddTo(All);
        EditorLevelPages.AddTo(All);
        string[] worlds = [.. Directory.GetFiles(Assets.PathOf("worlds")).Select(Path.GetFileNameWithoutExtension).Order()!];
        All["worlds"] = device => device.World.Root.Add(new WorldsPage(worlds));
        foreach (string world in worlds)
            All[$"world-{world}"] = device => device.World.Root.Add(new WorldPage(world));
        foreach (string file in Directory.GetFiles(Assets.PathOf("levels"), "*.json", SearchOption.AllDirectories))
            All[$"{Path.GetFileName(Path.GetDirectoryName(file))}/{Path.GetFileNameWithoutExtension(file)}"] = device =>
                Play(device, LevelConfig.FromFile(file)!, launcherShots: 1);
    }

    static IEnumerator<Wait> Build(MetaWorld island, MetaProgressBubble bubble)
    {
        while (island.Remaining > 0)
        {
            bool isFinished = island.Consume(6);
            island.ShowSpeechBubble(bubble);
            yield return Wait.Seconds(isFinished ? 0.9f : 0.03f);
        }
    }

    // A special cell as it is introduced, as in "new-Pearl".
    static Action<Device>? New(string name) =>
        name.StartsWith("new-") && Enum.TryParse(name[4..], out CellState state)
            ? device => Over(device, level => new TileTypeUnlockView(level.Board, state))
            : null;

    static NotificationPermission Permission => new(new EmbeddedNotifications(Statics.Device, new()));

    static IAPReward[] Gifts =>
        [
            new(500, RewardTypes.Coins),
            new(2, RewardTypes.Hammer),
            new(1800, RewardTypes.InfiniteLives),
            new(1, RewardTypes.ThreeCardsPack),
            new(3, RewardTypes.Shuffle),
            new(3600, RewardTypes.TimedReplace),
            new(5, RewardTypes.DiceRoll),
            new(2, RewardTypes.WalletLives),
            new(1, RewardTypes.MysterySixCardsPack),
            new(7200, RewardTypes.NoAdsBooster),
        ];

    static void Gift(Device device, RewardAnimationType how, int count, ChestType chest = ChestType.Default)
    {
        var economy = Draw(device, "433 1133 5533", "633 033 0133", "- 2333 -").Level.Economy;
        var options = new RewardOptions(Feature.None) { ChestSetupConfig = new(chest), FloaterStartPos = new(0, -200) };
        device.World.Root.After(
            0.5f,
            () =>
            {
                economy.RewardHandler.GiveRewards(Gifts[..1]);
                device.World.Root.Run(economy.RewardManager.Shows[how](Gifts[..count], options));
            }
        );
    }

    static IEnumerator<Wait> Carry(Device device, SoloLevel page)
    {
        var cells = page.Level.Board.GridSystem.Cells.Values.Where(page.Loop.Boosters.Active!.CanExecute).ToArray();
        var camera = page.Find<Camera>()!;
        var (from, to) = (camera.ToCanvas(cells[1].WorldPosition), camera.ToCanvas(cells[^1].WorldPosition));
        device.Pointer.Press(from);
        for (float share = 0; share < 1; share += 0.04f)
        {
            yield return Wait.Frame;
            device.Pointer.Move(Vector2.Lerp(from, to, share));
        }
        yield return Wait.Seconds(0.6f);
        device.Pointer.Release(to);
    }

    static SoloLevel Use(Device device, int action)
    {
        device.Preferences.SetInt("Level", 42);
        string[] rows = ["433 . 5533 Curtain30#2", "633 0333 Wood2 . LockHighRise40:11", ". Pearl/2 0133 44 .", "- 2333 Ice2:01 1135"];
        var page = Play(device, DrawnLevel.Of(rows, ["033", "13", "2"]));
        page.Level.Economy.RewardHandler.GiveRewards([
            new(3, RewardTypes.Hammer),
            new(2, RewardTypes.Replace),
            new(5, RewardTypes.Shuffle),
            new(1, RewardTypes.Vacuum),
        ]);
        page.After(1, () => page.Loop.Boosters.Press(page.Loop.Boosters.Actions[action]));
        return page;
    }

    static void Bring(SoloLevel page)
    {
        var slot = page.Loop.Tray.TrayItems[0];
        slot.DestroyPieces();
        slot.Add(new GiftBox(page.Level.DynamicRVSystem, page.Loop, slot, new(1, RewardTypes.Hammer)));
    }

    static SoloLevel WithSlots(Device device)
    {
        device.Preferences.SetText("ExtraSlotConfig", File.ReadAllText(Assets.PathOf("remote/ExtraSlotConfig.json")));
        return Draw(device, "433 1133 5533", "RV 0333 0133 44 RV", "- 2333 RV 11155");
    }

    static SoloLevel Draw(Device device, params string[] rows) => Play(device, DrawnLevel.Of(rows));

    static SoloLevel Play(Device device, LevelConfig config, int launcherShots = 0)
    {
        var level = device.World.Root.Add(new SoloLevel(device, config, launcherShots));
        AddHeader(device, level.Level.Economy, GlobalViewActionType.Gameplay);
        return level;
    }

    static EconomyContent Menu(
        Device device,
        int spentLives = 0,
        int infiniteSeconds = 0,
        bool hasStore = false,
        bool isHard = false,
        bool isFull = false,
        bool hasNewFace = false,
        Action<EconomyContent>? fill = null
    )
    {
        var economy = new EconomyContent(device, new(device)) { OpenStore = hasStore ? (_, _, _, _, _) => null : null };
        economy.App.MainMenu.World = () => new StillWorld();
        fill?.Invoke(economy);
        economy.RewardHandler.GiveRewards([new(infiniteSeconds, RewardTypes.InfiniteLives)]);
        for (int i = 0; i < spentLives; i++)
            economy.LifeSystem.SpendLife();
        economy.App.Level.SetValue(42);
        economy.App.IsFetchCompleted.SetValue(true);
        var social = new SocialContent(device, new(device, economy.App));
        social.ShownAvatarLevel.SetValue(hasNewFace ? 0 : economy.App.Level);
        new MainMenuProfile(social, economy.App).Connect();
        if (isFull)
            MenuPage.Fill(economy.App.MainMenu);
        device.World.Root.Add(new MainMenuView(economy, device, () => isHard)).ShowMenuAndHeader(isLevelComplete: false);
        AddHeader(device, economy, GlobalViewActionType.MainMenu);
        return economy;
    }

    static void Bring(Device device, int currency, int spent)
    {
        device.Preferences.SetInt("MetaCurrencyUnConsumed", currency);
        device.Preferences.SetInt("MetaCurrencyConsumed", spent);
        device.Preferences.SetFloat("MetaCompletionProgress", NormalMetaWorlds.All[0].GetProgress(spent));
    }

    // What the levels have brought, and a finger that builds with it from second 4 on.
    static void Build(Device device, int currency, int spent = 0, int level = 42)
    {
        Bring(device, currency, spent);
        Later(device, level);
        device.World.Root.After(4, () => device.Pointer.Press(default));
    }

    static LevelContent FreeBoosters(Device device, bool isHard = false)
    {
        AllowFreeBoosters(device);
        LevelContent level = null!;
        Menu(device, isHard: isHard, fill: economy => level = new(device, new(device, economy.App), economy, new()));
        MakeFree(level.Economy);
        return level;
    }

    static void AllowFreeBoosters(Device device)
    {
        device.Preferences.SetText("TimedBoosterConfig", File.ReadAllText(Assets.PathOf("remote/TimedBoosterConfig.json")));
        device.Preferences.SetInt("TimedBoosterFtueSeen", 1);
        device.Preferences.SetInt("Level", 42);
    }

    static void MakeFree(EconomyContent economy) =>
        economy.RewardHandler.GiveRewards([
            new(754, RewardTypes.TimedHammer),
            new(3599, RewardTypes.TimedReplace),
            new(90000, RewardTypes.TimedShuffle),
        ]);

    static void Unlock(Device device, Func<BoosterSystem, Booster> booster)
    {
        var level = FreeBoosters(device);
        var owned = booster(level.BoosterSystem);
        level.Economy.RewardHandler.GiveRewards([new(3, owned.Reward)]);
        UIView.Open(() => new BoosterUnlockView(owned));
    }

    static DailyRewardSubscriptionSystem Pass(Device device)
    {
        device.Preferences.SetText(
            "DailyRewardSubscriptionRemoteConfig",
            File.ReadAllText(Assets.PathOf("remote/DailyRewardSubscriptionRemoteConfig.json"))
        );
        DailyRewardSubscriptionSystem pass = null!;
        Menu(
            device,
            fill: economy =>
            {
                var payments = new EmbeddedPayments(device.DataFolder, device.World.Clock.Source, new());
                pass = new(economy, new(device, economy.App, payments, economy));
                pass.Connect(new(device, economy.App));
            }
        );
        return pass;
    }

    static SpinWheelView Wheel(Device device, int level, bool hasCards = false)
    {
        var economy = Menu(device);
        if (hasCards)
            economy.RewardManager.OpenCardPacks = (_, _, _) => Enumerable.Empty<Wait>().GetEnumerator();
        _ = new BoosterSystem(economy);
        economy.App.Level.SetValue(level);
        var payments = new EmbeddedPayments(device.DataFolder, device.World.Clock.Source, new());
        var wheel = new SpinWheelContent(device, economy, new(device, economy.App, payments, economy));
        wheel.SpinWheelData.RemoteConfig.RemoteJsonVariable.SetValue(File.ReadAllText(Assets.PathOf("remote/SpinWheelRemoteConfig.json")));
        return SpinWheelView.Create(wheel)!;
    }

    static DailyRewardsView Daily(Device device, int gifts, int films = 0, bool isTaken = false, bool hasCards = false)
    {
        var economy = Menu(device);
        if (hasCards)
            economy.RewardManager.OpenCardPacks = (_, _, _) => Enumerable.Empty<Wait>().GetEnumerator();
        var boosters = new TimedBoosterSystem(new(economy), economy);
        boosters.Config.RemoteJsonVariable.SetValue(File.ReadAllText(Assets.PathOf("remote/TimedBoosterConfig.json")));
        var daily = new DailyRewardsContent(device, economy, Permission);
        daily.Data.RemoteConfig.RemoteJsonVariable.SetValue(File.ReadAllText(Assets.PathOf("remote/DailyRewardsRemoteConfig.json")));
        daily.Data.FreeRewardCurrentIndex.SetValue(gifts);
        for (int i = 0; i < films; i++)
            daily.Data.RvRewardClaimed(i);
        if (isTaken)
            daily.Data.ClaimFreeReward();
        return DailyRewardsView.Create(daily)!;
    }

    static MetaScrollView ListWorlds(Device device, float progress, Failure content = Failure.None, int? special = null)
    {
        var meta = Worlds(device, progress, content);
        if (special is { } place)
        {
            meta.SpecialMetaSystem.SpecialWorlds.AddWorld(place, "bakery", []);
            meta.MetaWorldsSystem.Init();
        }
        var world = device.World.Root.Add(new MetaUniverse(meta));
        world.Run(world.Arrive());
        return device.World.Root.Add(new MetaScrollView(meta, world));
    }

    // The seventh world is fetched after a second, and fails as it is told to.
    static void SyncWorlds(Device device, Failure? content = null)
    {
        var meta = Worlds(device, 4.4f, content ?? Failure.None);
        meta.AddressableSystem.AddressableConfig.Data.IsDeletingCacheAllowed = true;
        device.World.Root.Add(new Ground());
        var view = device.World.Root.Add(new MetaWorldDownloadHistoryView(meta));
        if (content is not null)
            view.After(1, () => view.FindAll<MetaDownloadHistoryCell>().ElementAt(6).Find<Button>()!.Clicked!());
    }

    static MetaContent Worlds(Device device, float progress, Failure content)
    {
        var economy = new EconomyContent(device, new(device));
        var remote = new RemoteContent(device, economy.App);
        remote.Outside.Settings.Failures.Content = content;
        remote.ServerTimeSystem.ServerTimeEnabled.SetValue(false);
        var meta = new MetaContent(device, remote, new(device, new(device, economy.App), economy, new()))
        {
            UserProfileAvatars = new SocialContent(device, remote).UserProfileAvatars,
        };
        meta.MetaCompletionProgress.SetValue(progress);
        meta.MetaWorldsSystem.Init();
        return meta;
    }

    static Game Later(Device device, int level = 42)
    {
        device.Preferences.SetInt("Level", level);
        // The wheel does not open by itself yet.
        device.Preferences.SetInt("NextSpinUnlock", level + 12);
        return new(device);
    }

    // The smallest event there can be, after nine rings of the bell.
    static void OfBell(Device device, Func<IGameEvent, UIView> view)
    {
        const string rules = """
            {"Rewards": {
              "3": {"RewardsList": [{"Type": 0, "Amount": 500}]}, "6": {"RewardsList": [{"Type": 3, "Amount": 2}]},
              "9": {"RewardsList": [{"Type": 4, "Amount": 3600}]}, "15": {"RewardsList": [{"Type": 0, "Amount": 1000}, {"Type": 2, "Amount": 1}]}
            }}
            """;
        string owed = """{"3": {"RewardsList": [{"Type": 0, "Amount": 500}]}, "6": {"RewardsList": [{"Type": 3, "Amount": 2}]}}""";
        int end = (int)device.World.Clock.Calendar.AddHours(60).ToUnixTimeSeconds();
        device.Preferences.SetText(
            "BellEvent",
            $$"""{"Run": 1, "StateId": 4, "Rings": 9, "ExpirationTime": {{end}}, "Owed": {{owed}}, "Rules": {{rules}}}"""
        );
        var game = Later(device);
        var bell = new BellEvent(game.LiveOps.LiveOpsSystem, game.Economy);
        device.World.Root.After(7, () => device.World.Root.FindAll<UIView>().ToList().ForEach(open => open.Close()));
        device.World.Root.After(7.4f, () => UIView.Open(() => view(bell)));
    }

    static void OpenAlbum(
        Device device,
        int[] cards,
        int claimed = 0,
        CollectionEventMacroState state = CollectionEventMacroState.Active,
        int playCount = 1
    )
    {
        var screens = AlbumPage.Begin(device, cards, claimed, state, playCount);
        UIView.Open(() => new CollectionView(screens));
    }

    static SetScrollView OpenSet(Device device, int index, int[] cards)
    {
        var screens = AlbumPage.Begin(device, cards);
        return UIView.Open(() => new SetScrollView(screens, screens.System.CurrentCollection!.Sets[index]))!;
    }

    static void Touch(Device device, SetScrollView view, bool isOwn) =>
        device.World.Root.After(
            1,
            () => ((ITouchable)view.FindAll<CardSmallView>().Last(card => card.CardUserData is not null == isOwn)).Tapped(new())
        );

    static void ShowNotice(Device device, Func<AlbumScreens, UIView> make, int level = 60)
    {
        var screens = AlbumPage.Begin(device, [9, 9, 7, 6, 8, 4, 3, 2, 3, 1, 2, 0], level: level);
        UIView.Open(() => make(screens));
    }

    static AlbumScreens Decorate(AlbumScreens screens)
    {
        var profile = screens.Social.UserProfile;
        profile.AddBadge(new() { CollectionType = CollectionType.Artisan });
        profile.SetBadgeId(0);
        return screens;
    }

    static StickerHuntSystem OpenStickers(Device device, int stage, int turned, int flips, bool isNew = false)
    {
        var hunt = StickersPage.Play(device, Menu(device), stage, turned, flips);
        if (!isNew)
            hunt.TutorialShown();
        UIView.Open(() => new StickerHuntView(hunt));
        return hunt;
    }

    static void ShowPinataButton(Device device, int wins, int broken = 0)
    {
        var economy = Menu(device);
        var pinata = PinataPage.Play(device, economy, wins, broken: broken);
        economy.App.MainMenu.Add(MainMenuSide.Left, () => pinata.MakeButton(isLocked: false));
        economy.App.MainMenu.Refill();
    }

    static PinataSystem PastPinata(Device device)
    {
        var pinata = PinataPage.Play(device, Menu(device), wins: 13, broken: 1);
        pinata.Change(static run => run.EventEndTimeEpoch = ServerTime.NowEpoch - 1);
        return pinata;
    }

    static EconomyContent OpenSeason(Device device, int wins, int seen = int.MaxValue, int taken = 0, bool hasPass = false, int month = 7)
    {
        var economy = Menu(device);
        var pass = BattlePassPage.Play(device, economy, wins, seen, hasPass, month).Take(taken);
        UIView.Open(() => new BattlePassView(pass));
        return economy;
    }

    static void ClaimAll(Device device, int wins, int taken, bool hasPass = false, float place = 0)
    {
        OpenSeason(device, wins, taken: taken, hasPass: hasPass);
        device.World.Root.After(1.4f, () => device.World.Root.Find<BattlePassView>()!.Find<ScrollList>()!.Place = place);
        device.World.Root.After(
            1.5f,
            () =>
                device
                    .World.Root.FindAll<Button>()
                    .First(static button => button.Text == LocalizeString.Get(BattlePassViewClaim))
                    .Clicked!()
        );
    }

    static void OpenPinata(Device device, int wins, int seen = int.MaxValue, int broken = 0)
    {
        var pinata = PinataPage.Play(device, Menu(device), wins, seen, broken);
        UIView.Open(() => new PinataView(pinata, isInvitePopup: wins == 0));
    }

    // The player closes whatever opens, and is in his level after twelve seconds.
    static Game Enter(Device device, Game? begun = null)
    {
        var game = begun ?? Later(device);
        device.World.Root.Run(Play());
        return game;

        IEnumerator<Wait> Play()
        {
            yield return Wait.Seconds(6);
            while (true)
            {
                yield return Wait.Seconds(0.5f);
                device.World.Root.FindAll<UIView>().ToList().ForEach(static view => view.Close());
                game.App.MainMenu.View?.PlayLevel();
            }
        }
    }

    // Each thing to do as far as the player may well be one day.
    static void ShowAchievements(Device device) =>
        OverMenu(
            device,
            screens =>
            {
                // All at once is no news.
                screens.Remote.Outside.Settings.Failures.Achievements = Failure.Offline;
                foreach (var (place, family) in AchievementFamily.All.Index())
                foreach (var key in family.Keys)
                    AchievementEvents.ReportAchievementProgress(key, family.Steps[^1] * (3 * place % 10 + 1) / 10);
                return new AchievementsView(screens.Achievements);
            }
        );

    static LeaderboardRow Rival =>
        new()
        {
            Level = 1234,
            CountryCode = "AT",
            WinRate = 83,
            FirstTryWins = 270,
            LifetimeStacksPlaced = 12_345,
            BestWinStreak = 14,
            CurrentLeagueIndex = 2,
            RacesWon = 17,
            AchievementsCompletedCount = 23,
            UserInfo = new()
            {
                Name = "<size=300>Bella</size>",
                AvatarId = 13,
                FrameId = 4,
            },
        };

    // He has played for a while.
    static ScreensContent Player(ScreensContent screens)
    {
        var (social, stats) = (screens.Social, screens.Level.UserStats);
        social.UserProfile.SetUserName("Robin");
        social.UserProfile.SetAvatarId(0);
        social.UserProfile.SetFrameId(2);
        stats.LifetimeLevelsCompleted.SetValue(83);
        stats.LifetimeLevelsFailed.SetValue(17);
        stats.LifetimeFirstAttemptLevelComplete.SetValue(27);
        stats.LifetimeStacksPlaced.SetValue(12_345);
        stats.BestWinStreak.SetValue(14);
        stats.CurrentWinStreak.SetValue(3);
        return screens;
    }

    static void ShowPlayers(Device device, Func<UserProfileAvatars, IEnumerable<UserInfo>> players)
    {
        var avatars = new SocialContent(device, new(device, new(device))).UserProfileAvatars;
        device.World.Root.Add(new FacesPage(avatars, players(avatars)));
    }

    static void OverMenu(Device device, Func<ScreensContent, UIView> view)
    {
        device.Preferences.SetText("TessaSortQuailitySettings", File.ReadAllText(Assets.PathOf("remote/TessaSortQuailitySettings.json")));
        device.Preferences.SetText("AccountConnectConfig", File.ReadAllText(Assets.PathOf("remote/AccountConnectConfig.json")));
        device.Preferences.SetText("GameLoginViewConfig", File.ReadAllText(Assets.PathOf("remote/GameLoginViewConfig.json")));
        device.Preferences.SetInt("PromoOffersEnabled", 1);
        var economy = Menu(device);
        var remote = new RemoteContent(device, economy.App);
        var board = new BoardContent(device, economy.App);
        var store = new StoreContent(device, remote, economy);
        var achievements = new AchievementSystem(remote.Outside.Achievements);
        achievements.Connect(remote, economy.App, new());
        _ = achievements.SignIn();
        var screens = new ScreensContent(
            device,
            remote,
            store,
            new(device, remote, economy, store),
            new(device, board, economy, new()),
            achievements,
            new(device, remote)
        );
        UIView.Open(() => view(screens));
    }

    static void AccountPictures(Device device, bool isSignedIn)
    {
        // Pictures are only fetched while the time is known.
        device.Preferences.SetInt("DebugServerTimeDisabled", 1);
        OverMenu(
            device,
            screens =>
            {
                var social = Player(screens).Social;
                social.SocialAvatar = listener => new AccountConnectSystemFBAvatar(screens.GameLogin, social.UserProfileAvatars, listener);
                if (isSignedIn)
                {
                    screens.GameLogin.ConnectSystems[0].AccountUserId.SetValue("robin");
                    social.UserProfile.SetImageUrl(AccountPicture.Of("Robin").Url);
                    social.UserProfile.SetAvatarId(Social.UserProfileAvatars.SPEACIAL_AVATAR_ID);
                }
                return new UserProfileView(social);
            }
        );
    }

    static GameLoginSuccessView SignedIn(ScreensContent screens, bool isPrimaryDeviceUpdated = false)
    {
        var source = isPrimaryDeviceUpdated ? AccountConnectViewOpenSource.settings : AccountConnectViewOpenSource.login_view;
        return new(screens.GameLogin, "Google", screens.GameLogin.GetConnectionRewards(source), isPrimaryDeviceUpdated);
    }

    static void Pay(Device device, TessaIAPItem item)
    {
        device.World.Root.Add(new IAPLoading()).Show();
        InStore(device, store => new PaymentSheet(item, store.GetLocalizePrice(item)));
    }

    static void Lives(Device device, params string[] taken)
    {
        var offers = Offers(device, isFull: false, GameOfferType.InfiniteLivesOffer);
        device.World.Root.After(
            0,
            () =>
            {
                foreach (string sku in taken)
                    offers.InfiniteLivesOffersConfig.Purchased(sku);
                offers.Buttons[0].OpenFSP("");
            }
        );
    }

    static void Tree(Device device, params string[] taken)
    {
        var offers = Offers(device, isFull: false, GameOfferType.ChainOfferWeeklyPersistent);
        device.World.Root.After(
            0,
            () =>
            {
                foreach (string sku in taken)
                    if (!offers.ChainedOffersConfig.TakeFreeStep(offers.GameOffersConfig.GetAvailableOffers()[0]))
                        offers.ChainedOffersConfig.Purchased(sku);
                offers.Buttons[0].Press();
            }
        );
    }

    static OffersContent Community(Device device, int cost = 135)
    {
        var offers = Offers(device, isFull: false);
        offers.CommunityOffersSystem.RemoteConfig.RemoteJsonVariable.SetValue(
            File.ReadAllText(Assets.PathOf("remote/CommunityOffersRemoteConfig.json")).Replace("135", $"{cost}")
        );
        device.World.Root.After(0.5f, () => offers.CommunityOffersSystem.ShowOfferView("friends", () => { }));
        return offers;
    }

    static OffersContent Offers(Device device, bool isFull, params GameOfferType[] types) =>
        Offers(device, isFull, isPiggyFull: false, types);

    static OffersContent Offers(Device device, bool isFull, bool isPiggyFull, params GameOfferType[] types)
    {
        foreach (string file in Directory.GetFiles(Assets.PathOf("remote"), "*Offers*.json"))
            device.Preferences.SetText(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file));
        OffersContent? offers = null;
        Menu(
            device,
            spentLives: 5,
            fill: economy =>
            {
                if (isFull)
                    MenuPage.Fill(economy.App.MainMenu);
                var remote = new RemoteContent(device, economy.App);
                offers = new(device, remote, economy, new(device, remote, economy));
                TakeAll(economy);
                offers.Connect(remote, new(device, economy.App), new(device, remote));
                offers.Ads.IsForced.SetValue(true);
                var config = offers.GameOffersConfig;
                config.Data.Offers.Clear();
                foreach (var type in types)
                    config.DebugForceRunOffer(type, config.GetKnownOffers().First(offer => offer.Type == type).Id);
                // None opens by itself.
                config.Data.Offers.ForEach(offer => offer.Where.LifeTimeShowCount = 0);
                config.StartOffers();
                offers.PiggyBankOffersSystem.AddCoins(isPiggyFull ? 600 : 255);
            }
        );
        return offers!;
    }

    static void Page(Device device, string file, int current, params (string Price, IAPOfferRewardsPayload[] Rewards)[] steps)
    {
        var (economy, _) = Shop(device);
        var page = new OfferPage(OfferPageData.Read(File.ReadAllText(Assets.PathOf($"offers/{file}.json")))!)
        {
            Host = UIView.Open(() => new PageHost()),
        };
        int end = file == "CommunityOffer" ? 0 : ServerTime.NowEpoch + 7200;
        var offer = new IAPOfferPayload(
            "",
            current,
            end,
            [
                .. steps.Select(step => new IAPOfferItemPayload(
                    step.Price.Length > 0 ? step.Price : LocalizeString.Get(LocalizationKeywords.GenericFree),
                    step.Rewards
                )),
            ],
            end == 0 ? 40 : 0
        );
        page.Receive(Json.Write(new WebViewMessage<IAPOfferPayload>("UserData", offer)));
        page.Receive(Json.Write(new WebViewMessage<string>("WebViewOfferOpen", "")));
    }

    sealed class PageHost : UIView, IWebOffersView
    {
        public PageHost() => Darkness = 0;

        public void ViewClosed() => Close();

        public void PurchaseItem() { }
    }

    /// <param name="seen">How many coins there were when the player last looked.</param>
    static void Piggy(Device device, string id, int coins, int seen, int step = 0, bool isLastChance = false)
    {
        var document = Json.Read<IAPOffers<PiggyBankIAPOffer>>(File.ReadAllText(Assets.PathOf("remote/PiggyBankOffersSystem.json")));
        var offer = document.Offers.Find(offer => offer.Id == id)!;
        var items = offer.Items.ConvertAll(step =>
            step with
            {
                IAPItem = IAPItems.Find(step.Sku)! with { ExtraValuePct = step.ExtraValueTag },
            }
        );
        if (offer.PiggyBankType == PiggyBankOfferType.UnlockedTiers && step == 0)
            step = Math.Max(0, items.FindLastIndex(tier => PiggyBankIAPOffer.IsTier(tier) && PiggyBankIAPOffer.CapacityOf(tier) <= coins));
        bool isTimed = offer.Duration > 0 || offer.ShowDiscountOnFull;
        offer = offer with
        {
            Items = items,
            CurrentIndex = step,
            Coins = coins,
            SeenCoins = seen,
            IsLastChance = isLastChance,
            ExpiryTime = isTimed && !isLastChance ? ServerTime.NowEpoch + 7200 : 0,
            DiscountIAPItem = offer.ShowDiscountOnFull ? IAPItems.PiggyBankSale : null,
        };
        InStore(device, store => new PiggyBankView(store, offer, ""));
    }

    // It runs for two more hours.
    static void Offer(Device device, Func<IAPStore, IAPOffer, UIView> open, params TessaIAPItem[] items)
    {
        var offer = new IAPOffer
        {
            Items = [.. items.Select(item => new IAPOfferData { Sku = item.SKU, IAPItem = item })],
            ExpiryTime = ServerTime.NowEpoch + 7200,
        };
        InStore(device, store => open(store, offer));
    }

    /// <param name="times">How much dearer it is, as in the smallest coins of some countries.</param>
    static void Peace(Device device, Func<IAPStore, IAPOffer, IAPOffer, UIView> open, int times = 1)
    {
        IAPOffer Sell(TessaIAPItem item, int end) =>
            new() { Items = [new() { IAPItem = item with { Price = times * item.Price } }], ExpiryTime = end };
        InStore(device, store => open(store, Sell(IAPItems.NoAds, 0), Sell(IAPItems.NoAdsBundle, ServerTime.NowEpoch + 7200)));
    }

    static void InStore(Device device, Func<IAPStore, UIView> view)
    {
        var (_, store) = Shop(device);
        UIView.Open(() => view(store));
    }

    static void OpenStore(Device device, StoreOpenSource source)
    {
        var (economy, store) = Shop(device);
        var view = MakeStore(device, economy, store).ShowStore(source);
        // The bar of the menu lies over its pages.
        if (source == StoreOpenSource.MainMenu)
            view?.Order = 60;
    }

    static void OpenCardShop(Device device)
    {
        var (economy, store) = Shop(device);
        var system = MakeStore(device, economy, store);
        system.DynamicShopState.GetOffersForShop = () => [IAPItems.StarterPacks[1]];
        var config = system.DynamicShopState.DynamicBundlesRemoteConfig;
        config.RemoteJsonVariable.SetValue(File.ReadAllText(Assets.PathOf($"remote/{config.RemoteJsonVariable.Key}.json")));
        system.ShowStore(StoreOpenSource.Hammer);
    }

    static LevelContent WithCards(Device device, LevelContent level)
    {
        AddCards(device, level.Economy);
        return level;
    }

    static void AddCards(Device device, EconomyContent economy)
    {
        economy.App.Level.SetValue(42);
        var payments = new EmbeddedPayments(device.DataFolder, device.World.Clock.Source, new());
        var system = MakeStore(device, economy, new(device, economy.App, payments, economy));
        system.IntentViewOffersConfig.RemoteJsonVariable.SetValue(File.ReadAllText(Assets.PathOf("remote/IntentViewOffersConfig.json")));
        economy.MakeOfferCards = (source, purchased, intent, seen) =>
            OfferCardsSpawner.SpawnCards(system, economy.App, source, purchased, intent, seen);
    }

    // Only what somebody keeps for the player is sold.
    static void TakeAll(EconomyContent economy)
    {
        foreach (var type in new[] { RewardTypes.Hammer, RewardTypes.Replace, RewardTypes.Shuffle, RewardTypes.RemoveAds })
            if (!economy.RewardHandler.Takes(type))
                economy.RewardHandler.Add(type, static _ => { });
    }

    static StoreSystem MakeStore(Device device, EconomyContent economy, IAPStore store)
    {
        TakeAll(economy);
        var system = new StoreSystem(store, new(device.World.Root, economy.Coin, economy.RewardManager), economy, new(device, economy.App));
        foreach (
            var variable in new[] { system.MainStoreConfig.RemoteJsonVariable, system.IntentIAPSystem.IntentIAPConfig.RemoteJsonVariable }
        )
            variable.SetValue(File.ReadAllText(Assets.PathOf($"remote/{variable.Key}.json")));
        return system;
    }

    static void OpenSections(Device device, StoreOpenSource source, IReadOnlyList<StoreSection> sections)
    {
        var (economy, store) = Shop(device);
        var system = MakeStore(device, economy, store);
        system.PromoCode = () => () => { };
        var view = UIView.Open(() => new StoreView(system, sections, source, showMoreOffers: source != StoreOpenSource.MainMenu))!;
        // The bar of the menu lies over its pages.
        if (source == StoreOpenSource.MainMenu)
            view.Order = 60;
        // Today's free coins have been taken.
        view.After(2, () => view.FindAll<ItemView>().FirstOrDefault(card => card.Item.CurrencyType == StoreCurrencyType.Free)?.Claim());
        view.After(
            2,
            () => view.FindAll<ItemView>().FirstOrDefault(card => card.Item.CurrencyType == StoreCurrencyType.RV)?.IsWaiting = true
        );
    }

    static (EconomyContent, IAPStore) Shop(Device device)
    {
        var economy = Menu(device, hasStore: true);
        var payments = new EmbeddedPayments(device.DataFolder, device.World.Clock.Source, new());
        return (economy, new(device, economy.App, payments, economy));
    }

    static void AddHeader(Device device, EconomyContent economy, GlobalViewActionType screen)
    {
        economy.Coin.SetDefaultValue(1240);
        device.World.Root.Add(new GlobalView(economy));
        economy.App.GlobalViewStateUpdate.Raise(screen);
    }

    static void WonWith(Device device, params LevelGain[] gains)
    {
        device.Preferences.SetInt("Level", 43);
        device.Preferences.SetText("LevelCompleteRemoteConfig", File.ReadAllText(Assets.PathOf("remote/LevelCompleteRemoteConfig.json")));
        Over(device, level => new LevelCompleteView(Nobody.Instance, level, 120, [.. level.CollectGains(120), .. gains]));
    }

    static Game InLeague(Device device)
    {
        device.Preferences.SetText("LeaguesConfig", File.ReadAllText(Assets.PathOf("remote/LeaguesConfig.json")));
        return Later(device);
    }

    static LeagueScreens PlayLeague(Game game, int league, int rank, bool isOver = false) =>
        LeaguePages.Play(new(game.Leagues, game.Social, game.Level), league, rank, isOver);

    static Game ShowLeague(Device device, int league, int rank, bool isOver = false)
    {
        var game = InLeague(device);
        PlayLeague(game, league, rank, isOver);
        device.World.Root.Run(Show());
        return game;

        IEnumerator<Wait> Show()
        {
            yield return Wait.Until(() => game.App.MainMenu is { IsFilled: true, Queue.CanOpenView: true });
            game.App.MainMenu.View!.OnTabButtonPressed(MainMenuTabType.Events);
        }
    }

    static void WonInLeague(Device device, int last, int current) =>
        WonInLeague(device, level => LeaguePages.Won(device, level, last, current));

    static void WonInLeague(Device device, Func<LevelContent, UIView> card)
    {
        device.Preferences.SetInt("Level", 43);
        foreach (string name in new[] { "LevelCompleteRemoteConfig", "LeaguesConfig" })
            device.Preferences.SetText(name, File.ReadAllText(Assets.PathOf($"remote/{name}.json")));
        Over(device, card);
    }

    static LevelContent Hard(LevelContent level)
    {
        var config = level.Board.HardLevelTagConfig;
        config.RemoteJsonVariable.SetValue($$"""{"IsEnabled":true,"IsFeatureEnabled":true,"HardLevels":[{{level.App.Level.Value}}]}""");
        return level;
    }

    static void Over(Device device, Func<LevelContent, UIView> card)
    {
        var page = Draw(device, "433 1133 5533", "633 033 0133", "- 2333 -");
        page.Level.Gains.Add(static _ => new(MetaContent.HexIcon, MetaProgress.CURRENCY_UNCONSUMED_PER_LEVEL));
        var view = device.World.Root.Add(card(page.Level));
        // Such views come when the level is over.
        if (view.ShowActionType != GlobalViewActionType.Pause)
            page.Find<GameHud>()!.Visible = false;
    }
}
