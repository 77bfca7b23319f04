/*
 * Registers the pages about the islands. Some show a single island on a WorldPage, some start the
 * whole game through Later, and the island list and the download history stand on content that
 * Worlds puts together without a Game. Where preferences or files decide what the game shows, they
 * are written before Later starts it. What the player does is put on timers, which find their
 * buttons in the node tree when they fire. The world files are listed during registration, and
 * each gets a page of its own.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Meta;
using TessaSort.Screens;
using TessaSort.Services;
using TessaSort.Social;

namespace TessaSort.Shots;

/// <summary>The islands: each by itself, how they are built, and their list.</summary>
static class MetaPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        // Somebody holds the button from the first second on.
        pages["world-building"] = device =>
        {
            var page = device.World.Root.Add(new WorldPage("harbour", 0));
            page.After(1, () => page.Run(Build(page.Island, page.Bubble)));
        };
        // The whole island is finished in the first second.
        pages["world-springs"] = device =>
        {
            var page = device.World.Root.Add(new WorldPage("harbour", 0));
            // Remaining is read when the second is over, and the whole rest goes in with one call.
            page.After(1, () => page.Island.Consume(page.Island.Remaining));
        };
        // An island that is still locked, and is unlocked in the first second.
        pages["world-locked"] = device =>
        {
            var page = device.World.Root.Add(new WorldPage("storybook", 0));
            page.Island.LockWorld();
            page.After(1, page.Island.UnlockWorld);
        };
        pages["world-moves"] = device => device.World.Root.Add(new MovesPage());
        // The player closes what has come, and looks at all worlds.
        pages["opening-worlds"] = device =>
        {
            Later(device);
            device.World.Root.After(7, device.World.Root.CloseAll);
            // One second after everything has been closed, so that the menu is free. The icon is
            // compared with a newly made Art, which needs equality by value, and Single throws
            // unless exactly one button matches.
            device.World.Root.After(
                8,
                () =>
                    device
                        .World.Root.Find<MainMenuView>()!
                        .FindAll<RoundButton>()
                        .Single(static button => button.Icon == new Art("island"))
                        .Clicked!()
            );
        };
        // The island that he builds is not on his device, and does not come.
        pages["menu-late"] = device =>
        {
            device.Preferences.SetFloat("MetaCompletionProgress", 2.4f);
            device.Preferences.SetInt("PaidMetaChests", 2);
            var game = Later(device);
            // The settings belong to the game's own Remote, so the failure can only be set once
            // Later has returned the game.
            game.Remote.Outside.Settings.Failures.Content = Failure.BrokenLink;
            SpecialMetaPages.Rest(game);
        };
        pages["building"] = device => Build(device, 300, 500);
        // He builds when he likes, and comes from a level that he has won.
        pages["building-optional"] = device =>
        {
            // CreateDirectory also works when the folder is there, and WriteAllText replaces the
            // file. Both have to come before Later, so that the game starts with this config.
            string remote = Directory.CreateDirectory(Path.Combine(device.DataFolder, "remote")).FullName;
            File.WriteAllText(Path.Combine(remote, "MetaFlowConfig.json"), """{"IsOptionalMetaFlowEnabled": true}""");
            device.Preferences.SetInt("IsLevelComplete", 1);
            Bring(device, 200, 500);
            Later(device, 8).Meta.MetaProgress.LevelCompleted();
            device.World.Root.After(8, () => device.World.Root.Find<MetaBuildButton>()!.Press());
        };
        // After the very first level.
        pages["building-first"] = device => Build(device, 100, level: 2);
        // The last object, the chest, the next island.
        pages["building-end"] = device =>
        {
            Build(device, 300, 970);
            // The times here and in Build count from the same start: the finger goes down at 4,
            // taps at 11 and goes down again at 15.
            device.World.Root.After(11, () => device.Tap());
            device.World.Root.After(15, () => device.Pointer.Press(default));
        };
        pages["worlds-list"] = device => ListWorlds(device, 4.4f);
        pages["worlds-list-special"] = device => ListWorlds(device, 2.4f, special: 1);
        pages["worlds-list-first"] = device => ListWorlds(device, 0);
        pages["worlds-list-all"] = device => ListWorlds(device, 20);
        // The player looks at the first one.
        pages["worlds-list-visit"] = device =>
        {
            var list = ListWorlds(device, 1.4f);
            list.After(1, () => list.Find<MetaScrollViewItem>()!.Clicked!());
        };
        // The player taps a world that is not on his device yet.
        pages["worlds-list-fetch"] = device =>
        {
            var list = ListWorlds(device, 4.4f, Failure.Slow);
            list.After(1, () => list.FindAll<MetaScrollViewItem>().ElementAt(3).Clicked!());
        };
        pages["worlds-sync"] = device => SyncWorlds(device);
        pages["worlds-sync-fetched"] = device => SyncWorlds(device, Failure.None);
        pages["worlds-sync-fetching"] = device => SyncWorlds(device, Failure.Slow);
        pages["worlds-sync-broken"] = device => SyncWorlds(device, Failure.BrokenLink);
        pages["no-world-internet"] = device =>
            Over(device, _ => new NoInternetConnectionAddressables(LastAddressanleMetaDownloadType.NoInternet));
        pages["no-world-link"] = device =>
            Over(device, _ => new NoInternetConnectionAddressables(LastAddressanleMetaDownloadType.BrokenLink));
        pages["no-world-room"] = device => Over(device, _ => new FullStorageView());
        // Sorted, as the file system promises no order. The names also become keys in the loop
        // below, where a world called building, springs, locked or moves would replace the page of
        // that name above.
        string[] worlds = [.. Directory.GetFiles(Assets.PathOf("worlds")).Select(Path.GetFileNameWithoutExtension).Order()!];
        pages["worlds"] = device => device.World.Root.Add(new WorldsPage(worlds));
        foreach (string world in worlds)
            pages[$"world-{world}"] = device => device.World.Root.Add(new WorldPage(world));
    }

    static IEnumerator<Wait> Build(MetaWorld island, MetaProgressBubble bubble)
    {
        // Rests on Consume lowering Remaining, or the loop would not end. Steps of 6 every 0.03
        // seconds make about 200 a second; the last step may ask for more than is left.
        while (island.Remaining > 0)
        {
            bool isFinished = island.Consume(6);
            island.ShowSpeechBubble(bubble);
            // The longer wait, thirty times the usual one, follows a step for which Consume
            // returned true.
            yield return Wait.Seconds(isFinished ? 0.9f : 0.03f);
        }
    }

    static void Bring(Device device, int currency, int spent)
    {
        device.Preferences.SetInt("MetaCurrencyUnConsumed", currency);
        device.Preferences.SetInt("MetaCurrencyConsumed", spent);
        // Worked out from the same sum that is stored as consumed, so that the two values agree;
        // it counts as progress in the first normal world.
        device.Preferences.SetFloat("MetaCompletionProgress", NormalMetaWorlds.All[0].GetProgress(spent));
    }

    // What the levels have brought, and a finger that builds with it from second 4 on.
    static void Build(Device device, int currency, int spent = 0, int level = 42)
    {
        Bring(device, currency, spent);
        Later(device, level);
        device.World.Root.After(4, () => device.Pointer.Press(default));
    }

    static MetaScrollView ListWorlds(Device device, float progress, Failure content = Failure.None, int? special = null)
    {
        var meta = Worlds(device, progress, content);
        if (special is { } place)
        {
            meta.SpecialMetaSystem.SpecialWorlds.AddWorld(place, "bakery", []);
            // Worlds has already called Init, but before this special world was added, so it is
            // called once more to take it in.
            meta.MetaWorldsSystem.Init();
        }
        var world = device.World.Root.Add(new MetaUniverse(meta));
        world.Run(world.Arrive());
        return device.World.Root.Add(new MetaScrollView(meta, world));
    }

    // The seventh world is fetched after a second, and fails as it is told to.
    static void SyncWorlds(Device device, Failure? content = null)
    {
        // Null and None load alike here. The difference counts only below, where null leaves the
        // button unpressed and None fetches without a failure.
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
        // Set before MetaContent is built on this remote, so that nothing is loaded ahead of it.
        remote.Outside.Settings.Failures.Content = content;
        remote.ServerTimeSystem.ServerTimeEnabled.SetValue(false);
        var meta = new MetaContent(device, remote, new(device, new(device, economy.App), economy, new()))
        {
            UserProfileAvatars = new SocialContent(device, remote).UserProfileAvatars,
        };
        meta.MetaCompletionProgress.SetValue(progress);
        // Comes last, because the progress has to be set before the worlds are initialised.
        meta.MetaWorldsSystem.Init();
        return meta;
    }
}
