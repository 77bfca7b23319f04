/*
 * Builds a round button with a pointed tail that stands on a bar and shows which rewards wait
 * there. The constructor settles size, picture and first colours; afterwards the owner changes its
 * state by two calls: SetActiveState turns it yellow and lights the rays, MarkCheckpointComplete
 * ends its taps and adds a seal. A tap hands the widget itself to Pressed, so one handler can
 * serve several and read Rewards from the one it gets.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.LiveOps;

/// <summary>What is in a piñata, at its place on the bar. Where that is several things, a tap tells which.</summary>
sealed class PinataViewRewardCheckpoint : Widget
{
    static readonly Picture SilverChest = Seen(ChestType.Silver);
    static readonly Picture GoldChest = Seen(ChestType.Gold);

    readonly Widget _glow = new()
    {
        Picture = new Rays(),
        Color = Color.Rgb(0xFFF3C4),
        Alpha = 0,
    };
    /// <summary>
    /// A square stood on its corner. With size 100 its side is 28 and half its diagonal about 19.8,
    /// so centred 20 above the bottom its tip just meets that edge.
    /// </summary>
    readonly Card _tail = new()
    {
        Anchor = Anchor.Bottom,
        Pivot = new(0.5f),
        Angles = new(0, 0, 45),
        Rounding = 10,
        Lip = 0,
    };
    readonly Button _face;

    /// <param name="size">How wide it is.</param>
    /// <param name="isLast">There is most in it.</param>
    public PinataViewRewardCheckpoint(IReadOnlyList<IAPReward> rewards, float size, bool isLast)
    {
        Rewards = rewards;
        Pivot = new(0.5f, 0);
        Size = new(size, size + 24);
        _glow.Size = new(2.1f * size);
        _glow.Offset = new(0, 12);
        (_tail.Offset, _tail.Size) = (new(0, 0.2f * size), new(0.28f * size));
        // Pressed is read at the tap, so it may be set after construction; while it is null a tap
        // does nothing.
        _face = new()
        {
            Anchor = Anchor.Top,
            Size = new(size),
            Rounding = size / 2,
            Lip = 10,
            Clicked = () => Pressed?.Invoke(this),
        };
        // Exactly one reward shows its own icon and amount; several, or none, show a chest.
        bool hasAmount = rewards is [_];
        _face.Add(
            new Widget
            {
                Offset = new(0, hasAmount ? 0.12f * size : 0.03f * size),
                Size = new((hasAmount ? 0.6f : 0.8f) * size),
                Picture =
                    hasAmount ? rewards[0].RewardType.Icon
                    : isLast ? GoldChest
                    : SilverChest,
            }
        );
        // Must come before the label, which takes its style from the face's tone.
        Paint(isLast ? Palette.Current.Yellow : Palette.Current.Card);
        if (hasAmount)
            _face.Add(
                new Label
                {
                    Anchor = Anchor.Bottom,
                    Offset = new(0, 0.05f * size),
                    Text = GameEventPrizes.AmountOf(rewards[0]),
                    Style = _face.Tone.Text(MathF.Max(36, 0.25f * size)),
                }
            );
        Add(_glow);
        Add(_tail);
        Add(_face);
    }

    public IReadOnlyList<IAPReward> Rewards { get; }

    public Action<PinataViewRewardCheckpoint>? Pressed { get; set; }

    /// <summary>The player has broken it.</summary>
    public void MarkCheckpointComplete()
    {
        _face.IsTouchable = false;
        var seal = Seal.Got;
        (seal.Anchor, seal.Offset) = (Anchor.TopRight, new(-10, -14));
        _face.Add(seal);
    }

    /// <summary>It is full and can be broken.</summary>
    public void SetActiveState()
    {
        Paint(Palette.Current.Yellow);
        _glow.Alpha = 1;
    }

    void Paint(Tone tone)
    {
        _face.Tone = tone;
        // Both colours become the tone's lip, so the tail continues the face's rim.
        _tail.Tone = tone with { Top = tone.Lip, Bottom = tone.Lip };
    }

    static Portrait Seen(ChestType type) => new(new Node { Angles = new(0, 24, 0), Children = [new Chest(type)] }, 28);
}
