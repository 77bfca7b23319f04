/*
 * Makes a chest on the podium touchable and shows its contents in a bubble. The owner places it
 * with Put, hears of a tap through the action given to the constructor, and then may call
 * ShowRewards.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>The chest of a place, for the finger. It says what is in it.</summary>
sealed class RaceEventPodiumItem : Widget, ITouchable
{
    readonly Action<RaceEventPodiumItem> _pressed;
    readonly Label _number;

    public RaceEventPodiumItem(int place, Action<RaceEventPodiumItem> pressed)
    {
        (Place, _pressed) = (place, pressed);
        Size = new(190, 210);
        _number = Add(new Label { Text = $"{place}", Style = Palette.Current.Violet.Text(52) });
    }

    /// <summary>From 1.</summary>
    public int Place { get; }

    /// <summary>
    /// Both points are given in the same space, but the number is a child of this widget. So chest
    /// (100, 200) and number (100, 80) put it at (0, -120).
    /// </summary>
    public void Put(Vector2 chest, Vector2 number) => (Offset, _number.Offset) = (chest, number - chest);

    /// <summary>
    /// Each call adds another bubble and leaves its removal to whoever holds the returned widget.
    /// </summary>
    public Widget ShowRewards(IReadOnlyList<IAPReward> rewards)
    {
        // The outer ones hang inwards.
        float tail = Place switch
        {
            2 => 0.3f,
            3 => 0.7f,
            _ => 0.5f,
        };
        var bubble = Add(
            new RewardBubble(rewards, tail: tail, isBelow: true)
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 20),
                Scale = default,
            }
        );
        bubble.ScaleTo(1, 0.2f).Eased(Ease.OutBack);
        return bubble;
    }

    void ITouchable.Tapped(Touch touch) => _pressed(this);
}
