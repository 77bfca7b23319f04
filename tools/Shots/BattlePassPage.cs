using TessaSort.App;
using TessaSort.Bench;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Level;
using TessaSort.Quests;
using TessaSort.Social;
using TessaSort.Store;

namespace TessaSort.Shots;

/// <summary>The seasons of a year, and what players do in them.</summary>
static class BattlePassPage
{
    /// <inheritdoc cref="SeasonRun.Play"/>
    public static BattlePassSystem Play(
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
    public static BattlePassSystem Play(
        Device device,
        LevelContent level,
        int wins,
        int seen = int.MaxValue,
        bool hasPass = false,
        int month = 7
    )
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
    public static BattlePassSystem Take(this BattlePassSystem pass, int count)
    {
        pass.Claim([.. pass.ClaimableSlots.Where(slot => slot.CheckPoint < count)]);
        return pass;
    }

    /// <summary>The scenes and frames of a whole year.</summary>
    public static Canvas Year()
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
}
