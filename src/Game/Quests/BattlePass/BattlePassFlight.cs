using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Quests;

/// <summary>
/// What the player takes rises out of its cards and flies to his counters, which come to meet it. He has it already, and can go on meanwhile.
/// </summary>
sealed class BattlePassFlight : Widget
{
    // However many gifts there are, all have risen after so long.
    const float LongestRise = 2;

    const float ScaleDuration = 0.45f;
    const float IntervalDuration = 0.25f;

    // Several want to be looked at.
    const float LookTime = 0.35f;
    const float TrayTime = 0.2f;
    const float HeaderRest = 0.5f;

    // More would not fit side by side.
    const int MostInRow = 6;

    readonly EconomyRewardProduction _production;
    readonly Action<bool> _showCounters;
    readonly List<Card> _trays = [];
    Routine? _header;
    Sequence? _flight;
    bool _bringsPacks;

    public BattlePassFlight(EconomyRewardProduction production, Action<bool> showCounters)
    {
        (_production, _showCounters) = (production, showCounters);
        Anchor = Anchor.Fill;
        IsTouchable = false;
    }

    /// <summary>Card packs are on their way, and will be opened here.</summary>
    public bool BringsPacks => _bringsPacks && !HasFlown();

    public bool HasFlown() => _flight is not { IsOver: false };

    public void Fly(params IReadOnlyList<BattlePassGift> gifts)
    {
        if (gifts.Count == 0)
            return;
        List<RewardItem> items = [];
        var story = _flight = this.Sequence();
        float pause = MathF.Min(IntervalDuration, (LongestRise - ScaleDuration - LookTime) / Math.Max(1, gifts.Count - 1));
        for (int i = 0; i < gifts.Count; i++)
        {
            story.Call(pause * i, Feedbacks.Instance.BattlePassRewardSwish.Play);
            if (gifts[i].IsSum)
                Serve(story, pause * i, gifts[i]);
            if (gifts[i].Card is { } card)
                story.Call(pause * i, () => card.FadeContent(0, 0.1f));
            foreach (var (item, place) in Spread(gifts[i]))
            {
                items.Insert(gifts[i].IsSum ? 0 : items.Count, item);
                story.Insert(pause * i, item.ScaleTo(1, ScaleDuration).Eased(Ease.OutBack));
                story.Insert(pause * i, item.MoveTo(new(place, 0), ScaleDuration).Eased(Ease.OutCubic));
            }
        }
        // One that comes out of its own card has been looked at already.
        story.Wait(gifts is [{ IsSum: false }] ? 0 : LookTime);
        foreach (var tray in _trays)
            story.Join(tray.ScaleTo(0, TrayTime).Eased(Ease.InBack).Delayed(LookTime - TrayTime).OnKill(tray.Destroy));
        _trays.Clear();
        story.Append(_production.Collect(items));
        story.Call(
            story.Duration - ScaleDuration,
            () =>
            {
                foreach (var gift in gifts)
                    gift.Card?.FadeContent(1, ScaleDuration);
            }
        );
        _bringsPacks = items.Exists(static item => item.Reward.RewardType.IsCardPack);
        _showCounters(true);
        _header?.Stop();
        _header = this.After(story.Duration + HeaderRest, () => _showCounters(false));
    }

    // What comes from many cards lies on one of its own.
    void Serve(Sequence story, float time, BattlePassGift gift)
    {
        int rows = (gift.Rewards.Count + MostInRow - 1) / MostInRow;
        var tray = Add(
            new Card
            {
                Offset = gift.From,
                Size = new(190 * Math.Min(MostInRow, gift.Rewards.Count) + 50, 240 * rows + 20),
                Rounding = 70,
                Tone = Palette.Current.Card,
                Scale = default,
            }
        );
        story.Insert(time, tray.ScaleTo(1, ScaleDuration).Eased(Ease.OutBack));
        story.Insert(time, tray.MoveTo(new(gift.To + new Vector2(0, 120 * (rows - 1) - 21), 0), ScaleDuration).Eased(Ease.OutCubic));
        _trays.Add(tray);
    }

    IEnumerable<(RewardItem Item, Vector2 Place)> Spread(BattlePassGift gift) =>
        gift
            .Rewards.Chunk(MostInRow)
            .SelectMany(
                (row, y) =>
                    row.Select(
                        (reward, x) =>
                            (
                                Add(new RewardItem(reward, 170) { Offset = gift.From, Scale = default }),
                                gift.To + new Vector2(190 * (x - (row.Length - 1) / 2f), 240 * y)
                            )
                    )
            );
}
