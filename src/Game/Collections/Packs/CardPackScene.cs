/*
 * Plays the opening of one pack as a widget that lies over the whole screen. The constructor sorts
 * the cards into the order in which they turn over and pairs them by index with their places on
 * the table. Arrive shows the bag and lets Prepare draw the contents behind it; Open stops that
 * and lays out the tear, the deal and the turns on one timeline. Convert then sends stars from the
 * cards that are not new to the chest, and Leave clears the screen and destroys the scene. The
 * methods share the same card widgets, so each step has to undo the pose that the one before it
 * left.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Collections;

/// <summary>
/// One pack, from the moment it lies there. It is torn open, its cards are dealt and turn over, the best one last, and those that the player had
/// already become stars.
/// </summary>
sealed class CardPackScene : Widget
{
    const float FullSize = 900;
    const float Waiting = 40;

    // Where the empty bag waits, and how small it is there.
    const float Below = -688;
    /// <summary>
    /// A scale, not a length: 480 / 900 is about 0.53, so the empty bag is shown 480 wide.
    /// </summary>
    const float Emptied = 480 / FullSize;

    /// <summary>
    /// Torn and Dealt are seconds from the start of Open. The others are lengths or gaps, which
    /// Open adds to a running time.
    /// </summary>
    const float Torn = 0.3f;
    const float Dealt = 0.6f;
    const float DealTime = 0.4f;
    const float DealDelay = 0.06f;
    const float TurnDelay = 0.15f;

    // A great card comes forward, is looked at, and goes back.
    const float Forward = 0.4f;
    const float Looked = 0.6f;
    const float Back = 0.25f;

    const float StarFlight = 0.5f;
    const float StarDelay = 0.12f;

    /// <summary>
    /// The great card stops here, and glow and rays in the halo use the same point, so they stay
    /// centred behind it.
    /// </summary>
    static readonly Vector2 Hero = new(0, 60);

    static readonly Spray Sparks = new()
    {
        Picture = new Twinkle(),
        Life = (0.4f, 0.9f),
        Spread = 180,
        Speed = (200, 900),
        Drag = 3,
        Gravity = default,
        Radius = 260,
        Size = (50, 140),
        Spin = 0,
    };

    /// <summary>
    /// Fly drops one spot at each step. With no speed or gravity it stays where it fell and shrinks
    /// away in 0.3 seconds, which draws the tail.
    /// </summary>
    static readonly Spray Trail = new()
    {
        Picture = new Spot(0.2f),
        Colors = [Color.Rgb(0xFFC94D, 0.35f)],
        Life = 0.3f,
        Speed = 0,
        Gravity = default,
        Size = 150,
        Spin = 0,
        Growth = static share => 1 - share,
    };

    readonly FoilPack _foil;
    readonly Glow _glow = new(0, 1500, 0xFFB45C, 0.8f);
    readonly Widget _bag;
    readonly Widget _seam = new()
    {
        Offset = new(0, 352),
        Size = new(1000, 420),
        Picture = new Spot(0),
        Color = Color.Rgb(0xFFF0B8),
        Alpha = 0,
    };
    readonly Widget _strip;
    /// <summary>
    /// Its place is derived from Below, so the light keeps rising out of the empty bag if that is
    /// moved.
    /// </summary>
    readonly Widget _beam = new()
    {
        Pivot = new(0.5f, 0),
        Offset = new(0, Below + 80),
        Size = new(800, 760),
        Picture = new Beam(),
        Color = Color.Rgb(0xFFE3A0, 0.7f),
        Alpha = 0,
    };
    readonly Widget _table = new() { Anchor = Anchor.Fill };
    readonly Widget _shade = new()
    {
        Anchor = Anchor.Fill,
        Picture = Plain.White,
        Color = Color.Rgb(0x1C0E46, 0.6f),
        Alpha = 0,
    };
    readonly Widget _halo = new()
    {
        Alpha = 0,
        Children =
        [
            new Glow(0, 1700, 0xFFB45C, 1) { Offset = Hero },
            new Widget
            {
                Offset = Hero,
                Size = new(1900),
                Picture = new Rays(12),
                Color = Color.Rgb(0xFFE9A8, 0.7f),
            },
        ],
    };
    readonly Widget _front = new() { Anchor = Anchor.Fill };
    readonly Particles _sparks = new(Sparks);
    readonly Particles _trail = new(Trail);
    readonly List<CardPackCard> _cards;
    readonly (Vector2 Place, float Size)[] _places;
    /// <summary>
    /// Null until Arrive has run, and for a single card, which has no bag to hide the work.
    /// </summary>
    Routine? _preparing;

    public CardPackScene(OpenCardPackInfo pack)
    {
        Anchor = Anchor.Fill;
        Pack = pack;
        _foil = FoilPack.Of(pack.Type);
        _glow.Alpha = 0;
        _bag = new()
        {
            Offset = new(0, Waiting),
            Size = new(FullSize),
            Picture = _foil.Closed,
        };
        _strip = new()
        {
            Offset = new(0, Waiting + 400),
            Size = new(620),
            Picture = _foil.Strip,
            Visible = false,
        };
        // The best one is the last to be seen.
        _cards =
        [
            .. pack
                .Cards.Select(card => new CardPackCard(card, !pack.OldCards.Contains(card)))
                .OrderBy(static card => card.IsNew)
                .ThenBy(static card => card.CardData.Quality)
                .ThenBy(static card => card.CardData.Stars),
        ];
        // Needs the finished list: place i belongs to card i, so neither may be reordered alone.
        _places = Places(_cards.Count);
        // What is added later lies in front. Cards on the table are therefore behind the bag and
        // under the shade, while a card in _front stands over shade, halo and sparks.
        Add(_glow);
        Add(_beam);
        Add(_table);
        Add(_bag);
        _bag.Add(_seam);
        Add(_strip);
        Add(_shade);
        Add(_halo);
        Add(_sparks);
        Add(_front);
        Add(_trail);
    }

    public OpenCardPackInfo Pack { get; }

    /// <summary>It comes without a bag.</summary>
    public bool IsSingle => Pack.Type == CardPackType.One;

    /// <summary>It comes up and waits for the player.</summary>
    public void Arrive()
    {
        _bag.Visible = !IsSingle;
        _bag.Scale = new(0.3f);
        _bag.ScaleTo(1, 0.35f).Eased(Ease.OutBack).OnComplete(() => _bag.Breathe(0.03f));
        if (!IsSingle)
            _preparing = this.Run(Prepare());
    }

    /// <summary>Until all cards can be seen.</summary>
    public Sequence Open()
    {
        // Otherwise Prepare could go on placing cards face up in the middle of the deal.
        _preparing?.Stop();
        // Loops over a copy, because Destroy may change the children. The card widgets are kept,
        // since the same ones are dealt below; only the open bag that Prepare laid there goes.
        foreach (var child in _table.Children.ToArray())
            if (child is CardPackCard)
                child.Scale = default;
            else
                child.Destroy();
        var story = this.Sequence();
        // Where on the timeline the next step begins. Six cards in a bag are dealt from 0.7 to
        // 1.0, the last lands at 1.4, and the first turns at 1.46. A single card turns at 0.46.
        float time = 0;
        if (!IsSingle)
        {
            Unpack(story);
            time = Dealt + 0.1f;
        }
        foreach (var (index, card) in _cards.Index())
        {
            var (place, size) = _places[index];
            // Prepare may have left the card face up and enlarged behind the bag, so its whole
            // pose is set again.
            card.Show(0);
            card.Offset = new(0, -300);
            card.Scale = default;
            card.Angles = new(0, 0, place.X < 0 ? 24 : -24);
            float start = time + DealDelay * index;
            story.Call(start, () => _table.Add(card));
            story.Call(start, Feedbacks.Instance.CardMove.Play);
            story.Insert(start, card.MoveTo(new(place, 0), DealTime).Eased(Ease.OutBack));
            story.Insert(start, card.ScaleTo(size, DealTime).Eased(Ease.OutBack));
            // Left cards end at 1.5 degrees, right ones at -1.5. Sign gives 0 for the middle
            // column, which lies straight.
            story.Insert(start, card.RotateTo(new(0, 0, -1.5f * MathF.Sign(place.X)), DealTime));
        }
        time += DealDelay * _cards.Count + DealTime;
        story.Insert(time, _beam.FadeTo(0, 0.4f));
        // Both methods return how long the next card has to wait, not how long their own motion
        // lasts.
        foreach (var (index, card) in _cards.Index())
            time += card.IsGreat ? Celebrate(story, time, card, _places[index]) : Turn(story, time, card);
        return story;
    }

    /// <summary>What the player had already becomes stars.</summary>
    /// <param name="landed">So many stars have arrived in the chest.</param>
    public Sequence Convert(StarsChest chest, Action<int> landed)
    {
        var story = this.Sequence();
        float time = 0.15f;
        // Filtered only after Zip; leaving out new cards earlier would pair the rest with the
        // wrong places. Stars start 0.12 apart and fly for 0.5, so the first two land at 0.65 and
        // 0.77.
        foreach (var (card, (from, size)) in _cards.Zip(_places).Where(static one => !one.First.IsNew))
        {
            var star = new Widget
            {
                Size = new(230),
                Picture = Stars.Plain,
                Scale = default,
            };
            Add(star);
            story.Call(time, Feedbacks.Instance.DuplicateCard.Play);
            story.Insert(time, card.FadeTo(0.45f, 0.2f));
            story.Insert(time, card.ScaleTo(0.84f * size, 0.2f));
            story.Insert(time, star.Count(0, 1, StarFlight, way => Fly(star, from, chest, way)));
            story.Call(
                time + StarFlight,
                () =>
                {
                    star.Visible = false;
                    chest.Jump();
                    Feedbacks.Instance.StarsHitSound.Play();
                    // The worth of this one card, not a running total; the caller has to add them
                    // up.
                    landed(card.CardData.StarsForChest);
                }
            );
            time += StarDelay;
        }
        return story;
    }

    public void PutBagAway() => _bag.MoveTo(new(0, -1700, 0), 0.25f).Eased(Ease.InQuad);

    /// <summary>It makes room for the next one.</summary>
    public void Leave()
    {
        // Must come before the new story, or tweens still running from Open would pull at the same
        // cards and bag.
        StopAll();
        IsTouchable = false;
        Feedbacks.Instance.CardsCollecting.Play();
        var story = this.Sequence();
        story.Insert(0, _glow.FadeTo(0, 0.2f));
        story.Insert(0, _bag.MoveTo(new(0, -1700, 0), 0.25f).Eased(Ease.InQuad));
        foreach (var (index, card) in _cards.Index())
            story.Insert(0.02f * index, card.ScaleTo(0, 0.2f).Eased(Ease.InBack));
        // The longest motion is the last of six cards, which starts at 0.1 and is gone at 0.3. The
        // scene removes itself, so the caller need not.
        story.OnKill(Destroy);
    }

    // In the order in which they turn over. The last one lies where one looks.
    static (Vector2 Place, float Size)[] Places(int cards)
    {
        const float column = 376;
        const float upper = 452;
        const float lower = -74;
        // The order matches _cards, so with three, five or six the best card gets the middle. The
        // last arm has six places, which is the most a pack may hold here.
        return cards switch
        {
            1 => [(new(0, 170), 1.7f)],
            2 => [(new(-285, 170), 1.5f), (new(285, 170), 1.5f)],
            3 => [(new(-390, 170), 1.08f), (new(390, 170), 1.08f), (new(0, 170), 1.08f)],
            4 => [(new(-240, 470), 1.16f), (new(240, 470), 1.16f), (new(-240, -110), 1.16f), (new(240, -110), 1.16f)],
            5 =>
            [
                (new(-column / 2, upper), 1),
                (new(column / 2, upper), 1),
                (new(-column, lower), 1),
                (new(column, lower), 1),
                (new(0, lower), 1),
            ],
            _ =>
            [
                (new(-column, upper), 1),
                (new(0, upper), 1),
                (new(column, upper), 1),
                (new(-column, lower), 1),
                (new(column, lower), 1),
                (new(0, lower), 1),
            ],
        };
    }

    // What is seen for the first time is drawn then, which takes a moment. Behind the bag nobody notices.
    IEnumerator<Wait> Prepare()
    {
        // Longer than the 0.35 seconds in which the bag grows, so it is at full size before
        // anything is put behind it.
        yield return Wait.Seconds(0.4f);
        _table.Add(
            new Widget
            {
                Offset = new(0, Waiting),
                Size = new(FullSize),
                Picture = _foil.Open,
                // It is a little wider than the closed bag in front of it, and so is nearly transparent.
                Alpha = 0.004f,
            }
        );
        foreach (var (index, card) in _cards.Index())
        {
            // One card at a time spreads the cost of drawing. If the player opens the pack sooner,
            // the remaining cards are simply drawn when they are dealt.
            yield return Wait.Seconds(0.1f);
            card.Offset = new(0, Waiting);
            // Places for two cards have size 1.5, which is cut to 1.16 here so that they stay
            // behind the bag.
            card.Scale = new(MathF.Min(1.16f, _places[index].Size));
            card.Show(1);
            _table.Add(card);
        }
    }

    void Unpack(Sequence story)
    {
        // The player may open the pack while the bag still grows or breathes. Its scale starts
        // from 1 again, so the squeeze looks the same each time.
        _bag.StopAll();
        _bag.Scale = Vector3.One;
        // The three scalings of the bag run from 0 to 0.25, 0.3 to 0.6 and 0.6 to 1.0. They must
        // not overlap, as they set the same value.
        story.Insert(0, _bag.ScaleTo(new Vector3(1.14f, 0.84f, 1), 0.25f).Eased(Ease.OutQuad));
        story.Insert(0, _seam.FadeTo(1, 0.25f));
        story.Call(0, Feedbacks.Instance.CardMove.Play);

        story.Call(Torn, Tear);
        story.Insert(Torn, _bag.ScaleTo(1.02f, 0.3f).Eased(Ease.OutBack));
        story.Insert(Torn, _seam.FadeTo(0, 0.3f));
        story.Insert(Torn, _glow.FadeTo(1, 0.2f));
        story.Insert(Torn, _strip.MoveTo(new(420, 1400, 0), 0.6f).Eased(Ease.OutQuad));
        story.Insert(Torn, _strip.RotateBy(new(0, 0, -200), 0.6f));
        story.Insert(Torn + 0.3f, _strip.FadeTo(0, 0.3f));

        story.Insert(Dealt, _bag.MoveTo(new(0, Below, 0), 0.4f).Eased(Ease.InOutQuad));
        story.Insert(Dealt, _bag.ScaleTo(Emptied, 0.4f));
        story.Insert(Dealt, _beam.FadeTo(1, 0.3f));
    }

    /// <summary>
    /// Picture and strip change in one call: the closed bag has its top edge, the open one leaves
    /// it to the strip, which flies off from there.
    /// </summary>
    void Tear()
    {
        _bag.Picture = _foil.Open;
        _strip.Visible = true;
        _sparks.Burst(10, _bag.ToWorld(new(0, 380, 0)), Color.White);
        Feedbacks.Instance.CardsComingOutOfPack.Play();
        HapticsSystem.PlayLightHaptic();
    }

    /// <summary>
    /// A turn takes 0.3 seconds but the next card waits only 0.15, so neighbouring turns overlap.
    /// </summary>
    static float Turn(Sequence story, float time, CardPackCard card)
    {
        story.Insert(time, card.Turn());
        story.Call(time + 0.1f, (card.IsNew ? Feedbacks.Instance.NewCard : Feedbacks.Instance.DuplicateCard).Play);
        return TurnDelay;
    }

    float Celebrate(Sequence story, float time, CardPackCard card, (Vector2 Place, float Size) home)
    {
        time += 0.15f;
        // Lifts the card over the shade, which would darken it on the table. It goes back only
        // when the shade has faded out.
        story.Call(time, () => _front.Add(card));
        story.Insert(time, _shade.FadeTo(1, 0.2f));
        story.Insert(time, card.MoveTo(new(Hero, 0), Forward).Eased(Ease.OutBack));
        story.Insert(time, card.ScaleTo(1.6f, Forward).Eased(Ease.OutBack));
        story.Insert(time + 0.1f, card.Turn());
        story.Insert(time + 0.2f, _halo.FadeTo(1, 0.2f));
        story.Call(time + 0.25f, Feedbacks.Instance.Firework.Play);
        story.Call(time + 0.25f, () => _sparks.Burst(16, _front.ToWorld(new(Hero, 0)), Color.White));
        float back = time + Forward + Looked;
        story.Insert(back, card.MoveTo(new(home.Place, 0), Back).Eased(Ease.InOutQuad));
        story.Insert(back, card.ScaleTo(home.Size, Back).Eased(Ease.InOutQuad));
        story.Insert(back, _shade.FadeTo(0, Back));
        story.Insert(back, _halo.FadeTo(0, Back));
        story.Call(back + Back, () => _table.Add(card));
        // Here time is already 0.15 later than the caller's, and the last term makes up for it:
        // 1.25 + 0.15 = 1.4, the moment at which the card is back on the table.
        return back + Back - time + 0.15f;
    }

    void Fly(Widget star, Vector2 from, StarsChest chest, float way)
    {
        // The chest gives its mouth in world coordinates. It is read at each step, so the star
        // still arrives if the chest moves meanwhile.
        var end = FromWorld(new(chest.Mouth, 0));
        var to = new Vector2(end.X, end.Y);
        var bend = new Vector2(MathF.Max(from.X, to.X) + 150, (from.Y + to.Y) / 2);
        // A quadratic curve through two nested Lerps, pulled towards a bend 150 to the right of
        // whichever end lies further right. Halfway it is a quarter from, half bend and a quarter
        // to.
        star.Offset = Vector2.Lerp(Vector2.Lerp(from, bend, way), Vector2.Lerp(bend, to, way), way);
        // Grows quickly, then shrinks slowly: 0.48 at way 0.1, 0.92 at 0.2, and 0.6 on arrival.
        star.Scale = new(MathF.Min(1, 5 * way) * (1 - 0.4f * way));
        star.Angles = new(0, 0, 16 - 180 * way);
        if (way is > 0 and < 1)
            _trail.Burst(1, star.WorldPosition, Color.White);
    }
}
