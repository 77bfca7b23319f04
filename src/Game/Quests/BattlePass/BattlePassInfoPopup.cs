/*
 * Builds its bubble once, in the constructor: a small turned card as the pointer, and a body with
 * either a text or a row of rewards. Started then lets it grow into view. It takes no touches and
 * has no way of its own to close.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Quests;

/// <summary>A bubble that says what something holds, or what it needs.</summary>
sealed class BattlePassInfoPopup : Widget
{
    const float ItemSize = 140;
    const float Gap = 34;
    const float MostX = 600;

    // There is a scene above.
    const float HighestFloor = 300;

    /// <param name="place">The middle of what it belongs to.</param>
    /// <param name="reach">How far that reaches up and down.</param>
    public BattlePassInfoPopup(Vector2 place, float reach, LocalizedText? text, IReadOnlyList<IAPReward> rewards)
    {
        // Y grows upwards, so above 300 the bubble hangs below its place, and otherwise it stands
        // on top.
        bool isBelow = place.Y > HighestFloor;
        float way = isBelow ? -1 : 1;
        IsTouchable = false;
        Offset = place + new Vector2(0, way * (reach + 20));
        Add(
            new Card
            {
                Angles = new(0, 0, 45),
                Offset = new(0, way * 14),
                Size = new(56),
                Rounding = 12,
                Lip = 0,
            }
        );
        Widget content;
        Vector2 size;
        // A text wins: the rewards are shown only when there is none.
        if (text is null)
        {
            var row = new Row { Spacing = Gap, Offset = new(0, 22) };
            foreach (var reward in rewards)
                row.Add(new RewardItem(reward, ItemSize));
            (content, size) = (row, new(rewards.Count * (ItemSize + Gap) + Gap, 230));
        }
        else
        {
            var label = new Label
            {
                KeyWord = text,
                Style = new(46, Palette.Current.Card.Ink) { IsHeavy = false },
                MostWidth = 560,
            };
            (content, size) = (label, label.Size + new Vector2(90, 80));
        }
        // The body shifts sideways to stay within 600 of the middle, while the pointer stays at
        // the place. Two rewards are 2 * 174 + 34 = 382 wide, so at X = 500 the middle is clamped
        // to 409 and the body moves by -91. Wider than 1200, as with seven rewards, Math.Clamp
        // would throw.
        Add(
            new Card
            {
                Offset = new(Math.Clamp(place.X, size.X / 2 - MostX, MostX - size.X / 2) - place.X, way * size.Y / 2),
                Size = size,
                Rounding = 52,
                Lip = 12,
                Children = [content],
            }
        );
    }

    protected override void Started()
    {
        Scale = default;
        this.ScaleTo(1, 0.2f).Eased(Ease.OutBack);
    }
}
