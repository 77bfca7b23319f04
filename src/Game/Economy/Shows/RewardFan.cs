/*
 * Works out in the constructor where on an arc each reward belongs and how far it leans, and in
 * Reveal throws it there. Two to six rewards come out of a chest, whose Open gives the time by
 * which all later steps are shifted; with any other count they jump straight from the given start.
 * Leave hands the closing sequence to the chest, if there is one.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Tweens;

namespace TessaSort.Economy;

/// <summary>Rewards jump out of a place on the screen and open into a fan, as for a stage of a puzzle that is solved.</summary>
public sealed class RewardFan : RewardStage
{
    const int MostInRow = 3;
    const float ViewRewardJumpPower = 420;
    const float ViewRewardJumpDuration = 0.75f;
    const float ViewRewardDelayBetweenItems = 0.09f;

    // The rows are parts of circles round one place far below.
    const float Center = -1500;
    const float Height = 60;
    const float ChestRoom = 160;

    /// <summary>
    /// Filled in step with Items, so that one index serves both in Reveal.
    /// </summary>
    readonly List<(Vector2 Place, float Lean)> _places = [];
    readonly FanChest? _chest;

    /// <param name="start">Where on the canvas they come from.</param>
    public RewardFan(IReadOnlyList<IAPReward> rewards, Vector2 start, CollectiveRewardsViewData data)
        : base(data, Height)
    {
        // Several were shown as a chest.
        if (rewards.Count is > 1 and <= 2 * MostInRow)
            Add(_chest = new(start));
        // Rounds up: seven rewards need (7 + 2) / 3 = 3 rows, and are then 260 in size.
        int rows = (rewards.Count + MostInRow - 1) / MostInRow;
        float size = rewards.Count switch
        {
            1 => 460,
            2 => 360,
            _ => 300 - 40 * Math.Max(0, rows - 2),
        };
        // Two rows leave room for the lid.
        float lift = _chest is not null && rows > 1 ? ChestRoom : 0;
        for (int i = 0; i < rewards.Count; i++)
        {
            int row = i / MostInRow;
            int inRow = Math.Min(MostInRow, rewards.Count - row * MostInRow);
            // Rows lie 1.42 sizes apart, spread evenly about the middle height. Six rewards of 300
            // with a chest give 1720 + 213 = 1933 for the first row and 1507 for the second.
            float radius = Height + lift - Center + 1.42f * size * ((rows - 1) / 2f - row);
            // Dividing by the radius keeps neighbours 1.22 sizes apart along the arc whatever the
            // row; a short last row is centred by its own count.
            float angle = 1.22f * size / radius * (i % MostInRow - (inRow - 1) / 2f);
            var (sin, cos) = MathF.SinCos(angle);
            // The angle grows to the right but turns count to the left, so the sign flips and
            // items lean outwards.
            _places.Add((new(radius * sin, Center + radius * cos), -float.RadiansToDegrees(angle)));
            Show(
                new RewardItem(rewards[i], size)
                {
                    IsLit = true,
                    Offset = _chest is null ? start : FanChest.Mouth,
                    Scale = default,
                }
            );
        }
    }

    protected override void Reveal(Sequence story)
    {
        float begin = _chest?.Open(story) ?? 0;
        story.Insert(begin, Shine(0.3f));
        story.Insert(begin + 0.1f, ShowTitle());
        for (int i = 0; i < Items.Count; i++)
        {
            var item = Items[i];
            var (place, lean) = _places[i];
            float time = begin + 0.2f + ViewRewardDelayBetweenItems * i;
            float lands = time + ViewRewardJumpDuration;
            story.Call(time, Feedbacks.Instance.GemCollect.Play);
            story.Insert(time, item.JumpTo(new(place, 0), ViewRewardJumpPower, 1, ViewRewardJumpDuration).Eased(Ease.OutSine));
            story.Insert(time, item.ScaleTo(1, ViewRewardJumpDuration).Eased(Ease.OutCubic));
            story.Insert(time, item.RotateTo(new(0, 0, lean), ViewRewardJumpDuration).Eased(Ease.OutCubic));
            story.Insert(lands, item.PunchScale(new(0.14f, -0.14f, 0), 0.3f, vibrato: 3));
            story.Call(lands, () => Sparkle(place));
        }
    }

    protected override void Leave(Sequence story) => _chest?.Leave(story);
}
