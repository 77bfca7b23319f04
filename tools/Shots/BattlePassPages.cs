using TessaSort.App;
using TessaSort.Bench;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Quests;
using TessaSort.Social;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Shots;

/// <summary>The seasons of a year, and what players do in them.</summary>
static class BattlePassPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["season"] = device => OpenSeason(device, wins: 15, taken: 2);
        pages["season-welcome"] = device =>
        {
            var pass = Play(device, Menu(device), wins: 0, seen: -1);
            pass.Change(static run => run.CanShowBattlePassFTUE = true);
            UIView.Open(() => new BattlePassView(pass));
        };
        // Three checkpoints were reached since the player last looked.
        pages["season-news"] = device => OpenSeason(device, wins: 21, seen: 4);
        pages["season-gold"] = device => OpenSeason(device, wins: 100, taken: 9, hasPass: true);
        pages["season-bought"] = device =>
        {
            var economy = OpenSeason(device, wins: 28, taken: 3);
            device.World.Root.After(
                1.5f,
                () => economy.RewardManager.GiveReward(new(Feature.BattlePass, new IAPReward(1, RewardTypes.UltimateGoldPass)))
            );
        };
        pages["season-claim"] = device =>
        {
            OpenSeason(device, wins: 15, taken: 2, hasPass: true);
            device.World.Root.After(
                1.5f,
                () => device.World.Root.FindAll<Button>().First(button => button.Text == LocalizeString.Get(GenericClaim)).Clicked!()
            );
        };
        pages["season-claim-all"] = device => ClaimAll(device, wins: 18, taken: 1);
        pages["season-claim-many"] = device => ClaimAll(device, wins: 75, taken: 1, hasPass: true, place: 900);
        // Nothing is left but the bank, which is full.
        pages["season-rest"] = device => OpenSeason(device, SeasonRun.AllKeys + 300, SeasonRun.AllKeys + 260, taken: 31, hasPass: true);
        pages["season-info"] = device =>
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
        };
        pages["season-keys"] = device =>
        {
            OpenSeason(device, wins: 15, taken: 2);
            device.World.Root.After(1.5f, () => (device.World.Root.FindAll<ProgressBar>().Last().Parent as Button)!.Clicked!());
        };
        pages["season-bank"] = device => OpenSeason(device, SeasonRun.AllKeys + 50, SeasonRun.AllKeys + 10, taken: 31, hasPass: true);
        pages["season-bank-locked"] = device => OpenSeason(device, SeasonRun.AllKeys, taken: 31);
        pages["season-bank-payout"] = device =>
        {
            Menu(device);
            UIView.Open(() => new BattlePassBonusBankView(700));
        };
        pages["season-offer"] = device =>
        {
            var pass = Play(device, Menu(device), 15);
            UIView.Open(() => pass.MakeIAPView());
        };
        // In a game with advertisements there are two passes to choose from.
        pages["season-offers"] = device =>
        {
            File.WriteAllText(Path.Combine(device.DataFolder, "settings.json"), """{"Ads": {"IsForced": true}}""");
            var pass = Play(device, Menu(device), 15);
            (pass.RemoteConfig.Data.NoAdsIAP, pass.RemoteConfig.Data.NoAdsOfferActiveDaysCount) = (
                IAPItems.SupremeGoldPassDiscount.SKU,
                31
            );
            UIView.Open(() => pass.MakeIAPView());
        };
        pages["season-won"] = device =>
            Over(
                device,
                level =>
                {
                    Play(device, level, 4);
                    return new LevelCompleteView(Nobody.Instance, level, 120, level.CollectGains(120));
                }
            );
        pages["season-store"] = device =>
        {
            Configure(device, "MainStoreConfig");
            var economy = Menu(device);
            Play(device, economy, 15);
            economy.App.TotalIAPRevenue.SetValue(5);
            economy.OpenStore!(StoreOpenSource.MainMenu);
        };
        pages["season-invite"] = device =>
        {
            var pass = Play(device, Menu(device), 0);
            UIView.Open(() => new GameEventInviteView(pass));
        };
        pages["season-over"] = device =>
        {
            var pass = Play(device, Menu(device), 130);
            pass.Change(static run => run.LastTime = ServerTime.NowEpoch - 1);
            UIView.Open(() => new GameEventEndView(pass));
        };
        pages["season-button"] = device =>
        {
            var economy = Menu(device);
            var pass = Play(device, economy, 9).Take(2);
            economy.App.MainMenu.Add(MainMenuSide.Left, () => pass.MakeButton(isLocked: false));
            economy.App.MainMenu.Add(MainMenuSide.Right, () => pass.MakeButton(isLocked: true));
            economy.App.MainMenu.Refill();
        };
        pages["season-october"] = device => OpenSeason(device, wins: 15, taken: 2, month: 10);
        pages["season-december"] = device => OpenSeason(device, wins: 15, taken: 2, month: 12);
        pages["season-year"] = device => device.World.Root.Add(Year());
    }

    /// <inheritdoc cref="SeasonRun.Play"/>
    static BattlePassSystem Play(
        Device device,
        EconomyContent economy,
        int wins,
        int seen = int.MaxValue,
        bool hasPass = false,
        int month = 7
    )
    {
        var level = new LevelContent(device, new(device, economy.App), economy, new());
        return Play(device, level, wins, seen, hasPass, month);
    }

    /// <inheritdoc cref="SeasonRun.Play"/>
    static BattlePassSystem Play(Device device, LevelContent level, int wins, int seen = int.MaxValue, bool hasPass = false, int month = 7)
    {
        var economy = level.Economy;
        var remote = new RemoteContent(device, economy.App);
        var store = new StoreContent(device, remote, economy);
        var social = new SocialContent(device, remote);
        var pass = new BattlePassSystem(
            new(device, level, social.UserProfileAvatars),
            level,
            social,
            store,
            new(device, remote, economy, store)
        );
        SeasonRun.Play(pass, economy, wins, seen, hasPass, month);
        return pass;
    }

    /// <summary>The player has taken the first gifts.</summary>
    static BattlePassSystem Take(this BattlePassSystem pass, int count)
    {
        pass.Claim([.. pass.ClaimableSlots.Where(slot => slot.CheckPoint < count)]);
        return pass;
    }

    /// <summary>The scenes and frames of a whole year.</summary>
    static Canvas Year()
    {
        var grid = new Grid { Columns = 2, Spacing = 10 };
        foreach (var theme in BattlePassThemesConfig.ThemesList)
            grid.Add(
                new Widget
                {
                    Size = new(610, 330),
                    Children =
                    [
                        new Widget
                        {
                            Scale = new(0.49f),
                            Size = new(1242, 650),
                            Clips = true,
                            Children = [new SeasonStage(theme)],
                        },
                        new Widget
                        {
                            Anchor = Anchor.TopLeft,
                            Size = new(110),
                            Picture = theme.CollectibleIcon,
                        },
                        new Widget
                        {
                            Anchor = Anchor.TopRight,
                            Size = new(150),
                            Picture = theme.SeasonalFrame.ImageSprite,
                        },
                    ],
                }
            );
        return new() { Children = [grid] };
    }

    static EconomyContent OpenSeason(Device device, int wins, int seen = int.MaxValue, int taken = 0, bool hasPass = false, int month = 7)
    {
        var economy = Menu(device);
        var pass = Play(device, economy, wins, seen, hasPass, month).Take(taken);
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
}
