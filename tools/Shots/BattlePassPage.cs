using TessaSort.Engine.Interface;
using TessaSort.Quests;

namespace TessaSort.Shots;

/// <summary>The seasons of a year, and what players do in them.</summary>
static class BattlePassPage
{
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
