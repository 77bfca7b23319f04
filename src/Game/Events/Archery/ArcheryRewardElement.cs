/*
 * Shows what one place brings as a picture with an amount under it, and hands itself to a callback
 * when tapped. The constructor adds the two children once, and Init fills them from a list of
 * rewards and a position, which decides between a chest and the bare thing. Chest portraits are
 * kept in a static dictionary, so elements with the same chest share one.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Events;

/// <summary>What a place brings, at the end of its row: a thing, or a chest that says what is in it.</summary>
sealed class ArcheryRewardElement : Widget, ITouchable
{
    /// <summary>
    /// Filled by Chest on first use of a type.
    /// </summary>
    static readonly Dictionary<ChestType, Picture> Chests = [];

    readonly Action<ArcheryRewardElement> _pressed;
    readonly Widget _picture = new();
    readonly Label _amount = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, -6),
        Style = new(40, Color.White) { Outline = Palette.Current.Dark.Bottom },
        Wraps = false,
    };

    /// <param name="pressed">The player wants to know what is in it.</param>
    public ArcheryRewardElement(Action<ArcheryRewardElement> pressed)
    {
        _pressed = pressed;
        Size = new(112, 116);
        Add(_picture);
        Add(_amount);
    }

    public IReadOnlyList<IAPReward> Rewards { get; private set; } = [];

    public static ChestType ChestOf(int position) =>
        position switch
        {
            1 => ChestType.Gold,
            2 => ChestType.Silver,
            3 => ChestType.Bronze,
            _ => ChestType.Default,
        };

    /// <param name="position">From 1. The first three always have a chest.</param>
    public void Init(IReadOnlyList<IAPReward> rewards, int position)
    {
        Rewards = rewards;
        // Position 4 with one reward shows that reward itself. Position 4 with two, or position 2
        // with one, shows a chest.
        bool isChest = position <= 3 || rewards.Count > 1;
        // An empty list hides both children and turns touches off, and the return below keeps
        // rewards[0] from being read.
        _picture.Visible = _amount.Visible = IsTouchable = rewards.Count > 0;
        if (rewards.Count == 0)
            return;
        _picture.Picture = isChest ? Chest(ChestOf(position)) : rewards[0].RewardType.Icon;
        (_picture.Size, _picture.Offset) = (new(isChest ? 124 : 96), new(0, isChest ? 2 : 12));
        // A chest has no single amount, and the empty text also clears one left by an earlier
        // Init.
        _amount.Text = isChest ? "" : RewardItem.AmountOf(rewards[0]);
    }

    void ITouchable.Tapped(Touch touch) => _pressed(this);

    static Picture Chest(ChestType type)
    {
        if (!Chests.TryGetValue(type, out var picture))
            Chests[type] = picture = new Portrait(new Node { Angles = new(0, 24, 0), Children = [new Chest(type)] }, 28);
        return picture;
    }
}
