/*
 * Plays the celebration of full sets from a queue, one round per set. Reveal takes the next set,
 * deals its cards into a ring and lays light, medal, tick and rewards on one timeline; Leave pays
 * the gift and shrinks the ring; Collected clears the ring and starts the next round, or ends the
 * stage. The ring and the gift belong to the current round and are replaced by the next Reveal.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>
/// Full sets, one after the other: the cards come in, the best one last, and their light becomes a medal. What the set brings was promised before,
/// and is paid when the player takes it.
/// </summary>
public sealed class SetCompleteView : RewardStage
{
    const float Center = 50;
    const float Radius = 385;
    const float CardWidth = 210;
    const float LastWidth = 300;
    const float CardDelay = 0.1f;
    const float CardTime = 0.45f;
    const float RewardsHeight = -670;

    readonly AlbumScreens _screens;
    /// <summary>
    /// Sets not yet shown, in the order given. Reveal removes its set, so what is left decides in
    /// Collected whether there is another round.
    /// </summary>
    readonly Queue<SetData> _setsCompleted;
    Widget _ring = new();
    RewardOptions? _gift;

    public SetCompleteView(AlbumScreens screens, IReadOnlyList<SetData> setsCompleted)
        : base(new(), Center) => (_screens, _setsCompleted) = (screens, new(setsCompleted));

    /// <summary>
    /// Peeks at the set that the coming Reveal will dequeue, so it has to run before that. Peek
    /// throws on an empty queue: there must be a set left whenever this is called.
    /// </summary>
    protected override void LogOpenAnalytics(IReadOnlyDictionary<string, object?>? additionalData = null) =>
        base.LogOpenAnalytics(new Dictionary<string, object?> { ["completed_set_id"] = _setsCompleted.Peek().Id });

    protected override void Reveal(Sequence story)
    {
        var set = _setsCompleted.Dequeue();
        // Works out what the set brings without promising or paying anything. Leave hands this
        // same object to Pay.
        _gift = _screens.System.GetSetGift(set);
        Announce(SetCompleteViewTxt1.With(set.NameKeyword));
        _ring = Front.Add(new Widget { Offset = new(0, Center) });
        var lights = AddLight(set.Cards.Count);
        // The best one comes last, and stands on top.
        var cards = set.Cards.Where(card => card != set.Best).Append(set.Best).ToArray();
        // Cards start 0.1 s apart. The share runs up to exactly 1 for the last card, a full turn,
        // which puts the best one at the top of the ring.
        for (int i = 0; i < cards.Length; i++)
            Deal(story, cards[i], 0.15f + CardDelay * i, (i + 1f) / cards.Length, isLast: i == cards.Length - 1);

        // Waits until the last card has landed, and a little longer. With nine cards the last
        // starts at 0.95 and lands at 1.4; the light follows at 1.75. A change to the dealing
        // times must be carried into this sum.
        float time = 0.15f + CardDelay * cards.Length + CardTime + 0.25f;
        story.Insert(time, lights.FadeTo(1, 0.25f));
        story.Insert(time, Shine(0.4f));
        time += 0.25f;
        var medal = _ring.Add(
            new Widget
            {
                Size = new(430),
                Picture = Medals.OfSet(set),
                Scale = default,
            }
        );
        story.Call(time, Celebrate);
        story.Insert(time, medal.ScaleTo(1, 0.45f).Eased(Ease.OutBack));
        story.Insert(time, ShowTitle());
        time += 0.45f;
        var tick = Seal.Got;
        (tick.Anchor, tick.Offset, tick.Scale) = (Anchor.Center, new(150, -130), default);
        _ring.Add(tick);
        story.Call(time, Feedbacks.Instance.StarsHitSound.Play);
        story.Insert(time, tick.ScaleTo(1.6f, 0.3f).Eased(Ease.OutBack));
        time += 0.3f;
        var rewards = _gift.Rewards;
        for (int i = 0; i < rewards.Count; i++)
        {
            // The row is centred whatever its length: two rewards stand at -160 and 160, three at
            // -320, 0 and 320. Dividing by 2f keeps the half step that whole numbers would lose.
            var item = new RewardItem(rewards[i], 230)
            {
                IsLit = true,
                Offset = new(320 * (i - (rewards.Count - 1) / 2f), RewardsHeight),
                Scale = default,
            };
            Show(item);
            story.Call(time, Feedbacks.Instance.LivesRewardCollect.Play);
            story.Insert(time, item.ScaleTo(1, 0.35f).Eased(Ease.OutBack));
            time += 0.08f;
        }
    }

    protected override void Leave(Sequence story)
    {
        if (_gift is { } gift)
            _screens.Rewards.Pay(gift);
        story.Insert(0, _ring.ScaleTo(0, 0.25f).Eased(Ease.InBack));
    }

    protected override void Collected()
    {
        _ring.Destroy();
        // The next set is logged before Begin, while it is still at the head of the queue. A view
        // that is no longer active ends here even if sets are left.
        if (_setsCompleted.Count > 0 && IsActive)
        {
            LogOpenAnalytics();
            Begin();
        }
        else
            base.Collected();
    }

    void Deal(Sequence story, CardData data, float time, float share, bool isLast)
    {
        // Sine goes to x and cosine to y, so the angle starts at the top and runs clockwise: a
        // share of 0.25 is the right side, at x = 385, with a final lean of -9 degrees.
        var (sin, cos) = MathF.SinCos(MathF.Tau * share);
        float radius = isLast ? Radius + 40 : Radius;
        var card = _ring.Add(
            new PictureCard(data, isLast ? LastWidth : CardWidth)
            {
                Offset = new(0, -1500),
                Angles = new(0, 0, 40 * sin),
                Scale = new(0.6f),
                IsTouchable = false,
            }
        );
        story.Call(time, Feedbacks.Instance.CardMove.Play);
        story.Insert(time, card.MoveTo(new(radius * sin, radius * cos, 0), CardTime).Eased(Ease.OutBack));
        // Each leans outwards, and none stands on its head.
        story.Insert(time, card.RotateTo(new Vector3(0, 0, -9 * sin), CardTime));
        story.Insert(time, card.ScaleTo(1, CardTime).Eased(Ease.OutBack));
        if (isLast)
            story.Call(time + 0.6f * CardTime, Feedbacks.Instance.NewCard.Play);
    }

    // It flows from each card into the middle.
    Widget AddLight(int beams)
    {
        // Starts invisible; Reveal fades the whole group in at once when the cards lie still.
        var lights = _ring.Add(new Widget { Alpha = 0 });
        for (int i = 0; i < beams; i++)
        {
            // Beams stand at the same angles as the cards, since the first beam at 0 matches the
            // last card at a full turn. The negative rotation turns each along its own radius,
            // where it covers 71 to 361 from the middle, short of the ring at 385.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / beams);
            lights.Add(
                new Widget
                {
                    Offset = new(216 * sin, 216 * cos),
                    Size = new(84, 290),
                    Angles = new(0, 0, -360f * i / beams),
                    Picture = new Spot(0),
                    Color = Color.Rgb(0xFFF3C4),
                }
            );
        }
        lights.Add(
            new Widget
            {
                Size = new(640),
                Picture = new Spot(0.5f),
                Color = Color.Rgb(0xFFF3C4, 0.95f),
            }
        );
        return lights;
    }

    void Celebrate()
    {
        Add(new Confetti { Delay = 0 });
        Feedbacks.Instance.ConfettiFeedbacks.Play();
        Sparkle(new(0, Center));
    }
}
