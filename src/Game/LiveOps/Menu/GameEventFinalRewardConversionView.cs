/*
 * Plays a short scene in which a leftover count becomes a booster. The constructor picks the
 * booster with RewardFor and prepares pile, number, gift and sentence unseen, at scale or alpha
 * zero; Reveal then brings them in one after the other, and Leave fades the sentence out. The
 * event must call RewardFor with the same count that it passes here, or the player sees another
 * booster than he gets.
 */
using System.Globalization;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.LiveOps;

/// <summary>
/// What the player has left of an event that is over turns into a booster: a number runs down to nothing, and out of it comes the gift. The
/// event gives <see cref="RewardFor"/> itself, before this opens.
/// </summary>
public sealed class GameEventFinalRewardConversionView : RewardStage
{
    const float ShowTime = 0.35f;
    const float DonutCountDecrementDuration = 0.7f;
    const float DonutScaleDownDuration = 0.3f;
    const float RewardScaleUpDuration = 0.5f;
    const float Pause = 0.5f;

    readonly RewardItem _reward;
    readonly int _count;
    readonly Widget _pile;
    readonly Label _counter;
    readonly Label _description;

    /// <param name="collectible">What is left.</param>
    /// <param name="collectibleName">Several of them in a word.</param>
    public GameEventFinalRewardConversionView(int count, Picture collectible, LocalizedText collectibleName, LocalizedText title)
        : base(new() { Title = title }, 0)
    {
        _count = count;
        var reward = RewardFor(count);
        _pile = Front.Add(
            new Widget
            {
                Size = new(420),
                Picture = collectible,
                Scale = default,
            }
        );
        // A child of the pile, so it grows and shrinks with it and needs no tween of its own.
        _counter = _pile.Add(
            new Label
            {
                Anchor = Anchor.Bottom,
                Pivot = new(0.5f, 1),
                Text = Text(count),
                Style = Palette.Current.Yellow.Text(130),
            }
        );
        _reward = new(reward, 420) { Scale = default, IsLit = true };
        _description = Front.Add(
            new Label
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 420),
                KeyWord = GameEventFinalRewardViewDescriptionText.With(
                    collectibleName,
                    new BoosterLocalisationData().GetNameText(reward.RewardType.Name)
                ),
                Style = new(60, Color.White),
                MostWidth = 1000,
                Alpha = 0,
            }
        );
    }

    /// <summary>The more is left, the better the booster.</summary>
    public static IAPReward RewardFor(int count) =>
        new(
            1,
            count switch
            {
                <= 30 => RewardTypes.Shuffle,
                <= 50 => RewardTypes.Hammer,
                _ => RewardTypes.Replace,
            }
        );

    /// <summary>
    /// Once the title stands, the steps follow each other: 0.35 s for the pile to grow, 0.35 to
    /// read the number, 0.7 to count down, 0.5 of rest, 0.3 to shrink and 0.5 for the booster, 2.7
    /// s in all.
    /// </summary>
    protected override void Reveal(Sequence story)
    {
        Show(_reward);
        story.Append(ShowTitle());
        story.Join(Shine(ShowTime));
        story.Join(_description.FadeTo(1, ShowTime));
        story.Append(_pile.ScaleTo(1, ShowTime).Eased(Ease.OutBack));
        story.Wait(ShowTime);
        // Rounded up, so that 0 appears only at the very end: 0.2 left still reads 1. The easing
        // starts slowly and then rushes: from 40, half the time has taken off just 40 / 32 = 1.25,
        // which shows as 39.
        story.Append(
            this.Count(_count, 0, DonutCountDecrementDuration, left => _counter.Text = Text((int)MathF.Ceiling(left)))
                .Eased(Ease.InQuint)
                .OnStart(Feedbacks.Instance.SingleDigitTick.Play)
        );
        story.Join(_pile.ScaleTo(1.1f, DonutScaleDownDuration).Eased(Ease.OutBack));
        story.Wait(Pause);
        story.Append(_pile.ScaleTo(0, DonutScaleDownDuration).Eased(Ease.InBack));
        story.Append(_reward.ScaleTo(1, RewardScaleUpDuration).Eased(Ease.OutBack).OnStart(Feedbacks.Instance.BoosterClaim.Play));
    }

    /// <summary>
    /// Put in at time 0, so the sentence fades from the start of the leaving instead of waiting for
    /// other steps.
    /// </summary>
    protected override void Leave(Sequence story) => story.Insert(0, _description.FadeTo(0, 0.2f));

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
