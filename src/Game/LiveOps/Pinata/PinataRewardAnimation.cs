/*
 * Plays the breaking of a piñata as one timed story. The constructor builds the pieces in advance
 * and hides those that come later: the halves, the lights and the rewards. Reveal lays the blows,
 * the burst, the flight of the halves, the title and the rewards on the sequence, counted from
 * start and burst. Burst swaps the whole piñata for its halves under the flash, and Leave takes
 * the halves and the light away.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using TessaSort.Mechanics;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.LiveOps;

/// <summary>The piñata is hit and bursts. Its halves fly apart, sweets and paper rain down, and out of the light comes what the player has won.</summary>
public sealed class PinataRewardAnimation : RewardStage
{
    /// <summary>From the first swing of the bat to the burst.</summary>
    public const float Bursting = SecondHit + Bulging;

    /// <summary>
    /// FirstHit is both the moment of the first blow and the time a swing takes to land, so the
    /// second swing starts at SecondHit - FirstHit = 0.38. The bat hits and is back after 0.12 +
    /// 0.192 = 0.312 seconds, so the two swings do not overlap.
    /// </summary>
    const float FirstHit = 0.12f;
    const float SecondHit = 0.5f;
    const float Bulging = 0.16f;

    const int PinataLayer = 23;
    const float PinataSize = 2.7f;
    const float HalfSize = 2.2f;
    const float Depth = 50;
    const float Arrival = 0.45f;
    const float DelayBetweenRewards = 0.12f;
    const float HalvesFlight = 0.75f;

    /// <summary>
    /// Growth stays at 1 until share is 0.8 and then falls to 0, so that pieces shrink away instead
    /// of vanishing: at 0.9 it gives 0.5.
    /// </summary>
    static readonly Spray Paper = new()
    {
        Mesh = Shape.Extrude(0.05f, 0, 0, (-0.12f, -0.3f), (0.12f, -0.3f), (0.12f, 0.3f), (-0.12f, 0.3f)),
        Life = (1.4f, 2.8f),
        Spread = 180,
        Speed = (9, 34),
        Drag = 1.9f,
        Gravity = new(0, -15, 0),
        Radius = 1,
        Size = (0.6f, 1.3f),
        Spin = (-600, 600),
        Growth = static share => MathF.Min(1, 5 * (1 - share)),
    };

    static readonly Spray Sweets = new()
    {
        Mesh = new CandyMachineCandy().Mesh,
        Life = (1.5f, 2.2f),
        Spread = 75,
        Speed = (14, 32),
        Drag = 0.5f,
        Gravity = new(0, -32, 0),
        Radius = 0.8f,
        Size = (0.9f, 1.6f),
        Spin = (-420, 420),
        Growth = static share => MathF.Min(1, 6 * (1 - share)),
    };

    readonly SolidLayer _solid = new(PinataLayer, PinataSwing.Tilt) { Order = 100 };
    readonly PinataSwing _pinata;
    readonly PinataBat _bat;
    readonly (Node Node, Vector2 Place, Vector3 Angles)[] _halves;
    readonly Particles _paper;
    readonly Particles _sweets;
    readonly bool _arrives;
    readonly Widget _flash = new() { Children = [new Glow(BurstPlace.Y, 3800, 0xFF8AC8, 0.9f), new Glow(BurstPlace.Y, 2200, 0xFFF0C8, 1)] };
    readonly Widget _blaze = new()
    {
        Anchor = Anchor.Fill,
        Alpha = 0,
        Children =
        [
            new Widget
            {
                Offset = BurstPlace,
                Size = new(2500),
                Picture = new Rays(14),
                Color = Color.Rgb(0xFFF3C4, 0.5f),
            },
            new Glow(BurstPlace.Y, 900, 0xFFF6E0, 0.95f),
        ],
    };
    readonly List<Vector2> _places = [];

    /// <param name="arrives">The player has not seen it hang yet.</param>
    /// <param name="isLast">There is no other in this event.</param>
    public PinataRewardAnimation(IReadOnlyList<IAPReward> rewards, PinataToy toy, bool arrives, bool isLast)
        : base(
            new() { HeaderImg = isLast ? Write(PinataViewCongratsBrokeAllPinatas, 130) : Write(PinataViewRewardsTxt, 170) },
            BurstPlace.Y
        )
    {
        _arrives = arrives;
        _pinata = new(toy, _solid, PinataSize) { Place = BurstPlace };
        // Place is where a half comes to lie on the canvas, and Angles how it is turned there.
        // Both stay hidden until Burst.
        _halves =
        [
            (MakeHalf(toy, hasHead: true), new(-95, -540), new(0, 58, 14)),
            (MakeHalf(toy, hasHead: false), new(330, -570), new(0, 46, -22)),
        ];
        var place = SolidLayer.Place(BurstPlace, Depth - 10);
        // The copy takes the papers of this toy and leaves the shared Paper as it was.
        _paper = new(Paper with { Colors = toy.Papers }) { Position = place };
        _sweets = new(Sweets) { Position = place };
        _solid.Add(_pinata);
        _bat = _solid.Add(new PinataBat(_solid));
        _solid.Add(_paper);
        _solid.Add(_sweets);
        Add(_blaze);
        Add(_solid);
        // The rewards wait at scale zero where the piñata bursts. Their targets go into _places in
        // the same order, so that the two match by position.
        foreach (var (reward, (middle, size)) in rewards.Zip(ChestArc.Places(rewards.Count)))
        {
            Show(
                new RewardItem(reward, size)
                {
                    IsLit = true,
                    Offset = BurstPlace,
                    Scale = default,
                }
            );
            _places.Add(middle);
        }
        _flash.Alpha = 0;
        Front.Add(_flash);
    }

    static Lettering Write(LocalizationKeywords text, float size) =>
        new(LocalizeString.Get(text), new(size, Color.White) { Outline = Color.Rgb(0xC23A8C) }, new(1120, 320) { Wraps = false });

    /// <summary>Where it bursts.</summary>
    public static Vector2 BurstPlace { get; } = new(0, 20);

    protected override void Reveal(Sequence story)
    {
        float start = 0;
        // A piñata not seen before comes down from 1700 above and hangs for 0.35 seconds, so start
        // is 0.8 and burst 1.46 instead of 0 and 0.66. Place is set at once, because the
        // constructor has put the piñata where it bursts.
        if (_arrives)
        {
            start = Arrival + 0.35f;
            _pinata.Place = BurstPlace + new Vector2(0, 1700);
            story.Call(0, Feedbacks.Instance.PinataSwish.Play);
            story.Insert(
                0,
                _pinata.Count(1700, 0, Arrival, height => _pinata.Place = BurstPlace + new Vector2(0, height)).Eased(Ease.OutBack)
            );
        }
        float burst = start + Bursting;
        story.Insert(start, _bat.Swing(FirstHit));
        story.Call(start + FirstHit, () => Hit(14));
        story.Insert(start + FirstHit, _pinata.PunchAngles(new(0, 0, -6), SecondHit - FirstHit, vibrato: 2));
        // The first blow presses it fully, and it eases back within 0.2 seconds. The second
        // presses it from 0 to 1 over Bulging, so it is at its widest just when it bursts.
        story.Insert(start + FirstHit, _pinata.Count(1, 0, 0.2f, _pinata.Press).Eased(Ease.OutQuad));
        story.Insert(start + SecondHit - FirstHit, _bat.Swing(FirstHit));
        story.Call(start + SecondHit, () => Hit(24));
        story.Call(start + SecondHit, Feedbacks.Instance.PinataBreak.Play);
        story.Insert(start + SecondHit, _pinata.RotateBy(new(0, 0, -3), Bulging).Eased(Ease.OutQuad));
        story.Insert(start + SecondHit, _pinata.Count(0, 1, Bulging, _pinata.Press).Eased(Ease.OutQuad));
        // Under the flash, what lies below goes out: this has all the light, and the machine is free for it.
        story.Call(burst, () => Darkness = 1);
        story.Call(burst, Burst);
        // The flash reaches its full strength exactly at the burst, to cover the change from whole
        // to halves, and is gone 0.4 seconds later.
        story.Insert(burst - 0.04f, _flash.FadeTo(1, 0.04f));
        story.Insert(burst + 0.04f, _flash.FadeTo(0, 0.36f));
        story.Insert(burst, Shine(0.2f));
        story.Insert(burst, _blaze.FadeTo(1, 0.1f));
        foreach (var (half, place, _) in _halves)
        {
            // Up first, and then down to where it lies.
            var from = SolidLayer.Place(BurstPlace, Depth);
            var end = SolidLayer.Place(place, Depth);
            story.Insert(burst, half.Count(0, 1, HalvesFlight, way => Fly(half, from, end, way)).Eased(Ease.OutSine));
            // A whole turn brings a half back to the angles that Burst gave it; the sign makes the
            // two spin opposite ways.
            story.Insert(burst, half.RotateBy(new(0, 0, place.X < 0 ? 360 : -360), HalvesFlight).Eased(Ease.OutSine));
            story.Insert(burst + HalvesFlight, half.PunchScale(new(0.2f, -0.3f, 0), 0.35f, vibrato: 3));
        }
        story.Insert(burst + 0.15f, ShowTitle());
        Scatter(story, burst + 0.2f, DelayBetweenRewards, _places);
    }

    protected override void Leave(Sequence story)
    {
        story.Insert(0.1f, _blaze.FadeTo(0, 0.3f));
        foreach (var (half, _, _) in _halves)
            story.Insert(0, half.ScaleTo(0, 0.26f).Eased(Ease.InBack));
    }

    /// <summary>
    /// The added height is 0 at both ends and greatest halfway, 22 * 0.5 * 0.5 = 5.5, so the half
    /// rises and still lands on its place.
    /// </summary>
    static void Fly(Node half, Vector3 start, Vector3 end, float way) =>
        half.Position = Vector3.Lerp(start, end, way) + new Vector3(0, 22 * way * (1 - way), 0);

    Node MakeHalf(PinataToy toy, bool hasHead) =>
        _solid.Add(
            new Node
            {
                Position = SolidLayer.Place(BurstPlace, Depth),
                Scale = new(HalfSize),
                Visible = false,
                Children = [toy.Half(hasHead)],
            }
        );

    void Hit(int papers)
    {
        _paper.Burst(papers);
        Feedbacks.Instance.HammerHit.Play();
        HapticsSystem.PlayMediumHaptic();
    }

    /// <summary>
    /// The halves already wait at the burst's place. They appear in the same step in which the
    /// whole and the bat vanish, so there is no moment with neither or both.
    /// </summary>
    void Burst()
    {
        _pinata.Visible = _bat.Visible = false;
        foreach (var (half, _, angles) in _halves)
            (half.Visible, half.Angles) = (true, _solid.Upright + angles);
        _paper.Burst(90);
        _sweets.Burst(20);
        Front.Add(new Confetti { Delay = 0.1f });
        Feedbacks.Instance.ConfettiExplosion.Play();
        HapticsSystem.PlayHeavyHaptic();
    }
}
