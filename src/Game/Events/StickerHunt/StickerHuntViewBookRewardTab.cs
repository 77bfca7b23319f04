/*
 * Shows what one stage wins: the icon of a single reward, a chest for several, or a check mark for
 * none. Show fetches the rewards and builds the content anew, and Turn calls it while the tab is
 * down behind the album, so that the change is not seen. Until one of them is called the tab is
 * blank and a press does nothing.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using TessaSort.LiveOps;

namespace TessaSort.Events;

/// <summary>A bookmark that looks out of the album, and says what the page wins.</summary>
sealed class StickerHuntViewBookRewardTab : Button
{
    // What the album hides of it.
    const float Hidden = 60;
    const float SlideTime = 0.3f;

    static readonly Picture Chest = new Portrait(new Node { Angles = new(0, 24, 0), Children = [new Chest(ChestType.Gold)] }, 28);

    readonly Func<int, IReadOnlyList<IAPReward>> _getRewards;
    /// <summary>
    /// Moved up, because the lower end of the tab lies behind the album.
    /// </summary>
    readonly Row _prize = new() { Offset = new(0, 42), Spacing = 2 };
    /// <summary>
    /// Kept so that a new turn can stop one that still runs.
    /// </summary>
    Sequence? _turning;

    /// <param name="getRewards">What a stage wins; nothing for one that has been paid.</param>
    public StickerHuntViewBookRewardTab(Func<int, IReadOnlyList<IAPReward>> getRewards, Action<Widget, IReadOnlyList<IAPReward>> pressed)
    {
        _getRewards = getRewards;
        Size = new(226, 112 + Hidden);
        Rounding = 44;
        Lip = 0;
        Tone = Palette.Current.Yellow;
        Add(_prize);
        Clicked = () =>
        {
            if (Rewards.Count > 0)
                pressed(this, Rewards);
        };
    }

    public IReadOnlyList<IAPReward> Rewards { get; private set; } = [];

    public void Show(int stage)
    {
        Rewards = _getRewards(stage);
        // Goes through a copy, since destroying a child may change the list.
        foreach (var child in _prize.Children.ToArray())
            child.Destroy();
        Tone = Rewards.Count > 0 ? Palette.Current.Yellow : Palette.Current.Inlay;
        if (Rewards.Count == 0)
        {
            _prize.Add(
                new Widget
                {
                    Size = new(76),
                    Picture = new Art("check"),
                    Color = Color.Rgb(0x3CC463),
                }
            );
            return;
        }
        _prize.Add(new Widget { Size = new(92), Picture = Rewards is [var only] ? only.RewardType.Icon : Chest });
        // A single card pack shows its icon without an amount.
        if (Rewards is [{ RewardType.IsCardPack: false } one])
            _prize.Add(new Label { Text = GameEventPrizes.AmountOf(one), Style = Palette.Current.Yellow.Text(46) });
    }

    /// <summary>It slides into the album, and comes out with what another page wins.</summary>
    public void Turn(int stage)
    {
        // A stopped turn can leave the tab halfway, so its place is worked out from Rest and not
        // from where it hangs. With Rest at -190 and a height of 172 it goes down to -362 and
        // back.
        _turning?.Stop();
        var place = Position with { Y = Rest };
        _turning = this.Sequence()
            .Append(this.MoveTo(place with { Y = Rest - Size.Y }, SlideTime).Eased(Ease.InOutQuad))
            .Call(() => Show(stage))
            .Append(this.MoveTo(place, SlideTime).Eased(Ease.OutBack));
    }

    /// <summary>How high it hangs.</summary>
    public required float Rest { get; init; }
}
