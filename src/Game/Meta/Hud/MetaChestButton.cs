using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Meta;

/// <summary>The chest that a finished world pays. Who taps it sees what is in it; the first one shows that by itself.</summary>
sealed class MetaChestButton : Button
{
    const float PopUpTime = 0.2f;
    const float AutoCloseDelay = 3;

    public static readonly Picture Open = new Portrait(
        new Node { Angles = new(0, 22, 0), Children = [new Chest(ChestType.Default) { Openness = 1 }] },
        24
    );

    readonly IReadOnlyList<IAPReward> _rewards;
    RewardBubble? _bubble;

    /// <param name="animate">What it pays is more than a world's chest.</param>
    public MetaChestButton(IReadOnlyList<IAPReward> rewards, bool animate)
    {
        _rewards = rewards;
        Size = new(150);
        Add(new Widget { Anchor = Anchor.Fill, Picture = Open });
        Clicked = ShowSpeechBubble;
        if (animate)
            this.Breathe(0.1f);
    }

    public void ShowSpeechBubble()
    {
        HideSpeechBubble();
        var bubble = _bubble = Add(
            new RewardBubble(_rewards, isBelow: true)
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, -10),
                Scale = default,
            }
        );
        bubble
            .Sequence()
            .Append(bubble.ScaleTo(1, PopUpTime).Eased(Ease.OutBack))
            .Wait(AutoCloseDelay)
            .Append(bubble.ScaleTo(0, PopUpTime))
            .OnComplete(bubble.Destroy);
    }

    public void HideSpeechBubble()
    {
        _bubble?.Destroy();
        _bubble = null;
    }

    // Nothing but the chest is seen.
    protected override Picture? Shape(Surface surface) => null;
}
