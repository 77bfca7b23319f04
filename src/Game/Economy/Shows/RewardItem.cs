using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Economy;

/// <summary>A reward with its amount below it, wherever rewards are shown.</summary>
public sealed class RewardItem : Widget
{
    static readonly TextStyle Number = Palette.Current.Dark.Text(76) with { Outline = Color.Rgb(0x2C2070) };

    readonly Widget _light = new()
    {
        Picture = new Spot(0),
        Color = Color.Rgb(0xFFB45C, 0.6f),
        Visible = false,
    };

    public RewardItem(IAPReward reward, float size = 240)
    {
        Reward = reward;
        Size = new(size);
        _light.Size = new(1.9f * size);
        Add(_light);
        Add(new Widget { Anchor = Anchor.Fill, Picture = reward.RewardType.Icon });
        Add(
            new Label
            {
                Anchor = Anchor.Bottom,
                Pivot = new(0.5f, 1),
                Offset = new(0, 0.04f * size),
                Text = AmountOf(reward),
                Style = Number with { Size = Number.Size * size / 240 },
                Wraps = false,
            }
        );
    }

    public IAPReward Reward { get; }

    /// <summary>It stands in a light of its own, as befits the dark.</summary>
    public bool IsLit
    {
        init => _light.Visible = value;
    }

    /// <summary>How much of it there is. Of a pass or of a life without ads there is only one, and a pack shows what is in it.</summary>
    public static string AmountOf(IAPReward reward) =>
        reward switch
        {
            { Amount: 0 } => "",
            { RewardType.IsTimeBasedReward: true } => reward.GetRewardAmountText(),
            { Amount: < 2, RewardType: { IsCoins: false, IsBooster: false } } => "",
            _ => $"x{CustomUtilities.FormatNumberWithSpaces(reward.Amount)}",
        };
}
