using System.Numerics;
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Level;
using TessaSort.Meta;
using TessaSort.Screens;
using TessaSort.Services;
using TessaSort.Social;
using TessaSort.Store;

namespace TessaSort.Shots;

/// <summary>What lies behind whatever a page shows: a level, the menu, or the whole game.</summary>
static class Backdrops
{
    public static NotificationPermission Permission => new(new EmbeddedNotifications(Statics.Device, new()));

    /// <summary>Something of everything, to be given or sold.</summary>
    public static IAPReward[] Gifts =>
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

    /// <summary>A level whose rows are drawn in the words of <see cref="DrawnLevel"/>.</summary>
    public static SoloLevel Draw(Device device, params string[] rows) => Play(device, DrawnLevel.Of(rows));

    public static SoloLevel Play(Device device, LevelConfig config, int launcherShots = 0)
    {
        var level = device.World.Root.Add(new SoloLevel(device, config, launcherShots));
        AddHeader(device, level.Level.Economy, GlobalViewActionType.Gameplay);
        return level;
    }

    /// <summary>The main menu, without the rest of the game.</summary>
    public static EconomyContent Menu(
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
            MenuPages.Fill(economy.App.MainMenu);
        device.World.Root.Add(new MainMenuView(economy, device, () => isHard)).ShowMenuAndHeader(isLevelComplete: false);
        AddHeader(device, economy, GlobalViewActionType.MainMenu);
        return economy;
    }

    /// <summary>The whole game, begun by somebody who has played for a while.</summary>
    public static Game Later(Device device, int level = 42)
    {
        device.Preferences.SetInt("Level", level);
        // The wheel does not open by itself yet.
        device.Preferences.SetInt("NextSpinUnlock", level + 12);
        return new(device);
    }

    /// <summary>The player closes whatever opens, and is in his level after twelve seconds.</summary>
    public static Game Enter(Device device, Game? begun = null)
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
                device.World.Root.CloseAll();
                game.App.MainMenu.View?.PlayLevel();
            }
        }
    }

    /// <summary>A view of the settings or of the account, over the menu.</summary>
    public static void OverMenu(Device device, Func<ScreensContent, UIView> view)
    {
        Configure(device, "TessaSortQuailitySettings", "AccountConnectConfig", "GameLoginViewConfig");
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

    static void AddHeader(Device device, EconomyContent economy, GlobalViewActionType screen)
    {
        economy.Coin.SetDefaultValue(1240);
        device.World.Root.Add(new GlobalView(economy));
        economy.App.GlobalViewStateUpdate.Raise(screen);
    }

    /// <summary>The card of a won level, with what else it has brought.</summary>
    public static void WonWith(Device device, params LevelGain[] gains)
    {
        device.Preferences.SetInt("Level", 43);
        Configure(device, "LevelCompleteRemoteConfig");
        Over(device, level => new LevelCompleteView(Nobody.Instance, level, 120, [.. level.CollectGains(120), .. gains]));
    }

    /// <summary>A view over a level.</summary>
    public static void Over(Device device, Func<LevelContent, UIView> card)
    {
        var page = Draw(device, "433 1133 5533", "633 033 0133", "- 2333 -");
        page.Level.Gains.Add(static _ => new(MetaContent.HexIcon, MetaProgress.CURRENCY_UNCONSUMED_PER_LEVEL));
        var view = device.World.Root.Add(card(page.Level));
        // Views that do not pause a level come when it is over, and then its display is gone.
        if (view.ShowActionType != GlobalViewActionType.Pause)
            page.Find<GameHud>()!.Visible = false;
    }

    /// <summary>A finger on one place for a moment, or in the middle.</summary>
    public static void Tap(this Device device, Vector2 point = default)
    {
        device.Pointer.Press(point);
        device.Pointer.Release(point);
    }

    /// <summary>Whatever is open closes.</summary>
    public static void CloseAll(this Node root) => root.FindAll<UIView>().ToList().ForEach(static view => view.Close());

    /// <summary>What the game's server has to say about something.</summary>
    public static string Document(string name) => File.ReadAllText(Assets.PathOf($"remote/{name}.json"));

    /// <summary>The game begins with such documents.</summary>
    public static void Configure(Device device, params string[] names)
    {
        foreach (string name in names)
            device.Preferences.SetText(name, Document(name));
    }
}
