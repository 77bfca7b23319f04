/*
 * Stages the opening of a chest with rewards. The constructor builds the scene with the chest at
 * scale zero and the rewards hidden in its mouth, and notes in _places where each of them will
 * hang. Reveal then writes the whole show into one sequence by absolute seconds: arrival, two
 * wobbles, the opening and the scattering of rewards. Leave writes the way out. Press and Lift
 * drive the chest's Squash and Openness, and Land and Burst do what happens at a single moment.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Economy;

/// <summary>A chest arrives, cannot hold it any longer, and springs open.</summary>
public class ChestView : RewardStage
{
    const int ChestLayer = 28;
    const float Tilt = 26;
    const float Depth = 50;
    const float LightHeight = -330;

    /// <summary>
    /// Seconds from the start of the story. The second wobble begins at 0.7 + 0.32 = 1.02 and its
    /// lid is down again at 1.26, just before the chest crouches at 1.28 to open at 1.4. Whoever
    /// moves one of these has to keep that order, or two tweens pull at the same value.
    /// </summary>
    const float Arrival = 0.35f;
    const float FirstWobble = 0.7f;
    const float Opening = 1.4f;
    const float DelayBetweenRewards = 0.11f;

    // Where it stands, and where its mouth is then.
    static readonly Vector2 ChestFinalPosition = new(0, -700);
    static readonly Vector2 Mouth = new(0, -300);

    /// <summary>
    /// Measured in the units of the chest, since it hangs on _stand and is scaled with it. Growth
    /// stays at 1 until the share reaches 5/6 and then drops to 0: at 0.9 it is 0.6.
    /// </summary>
    static readonly Spray Fountain = new()
    {
        Mesh = Treasures.FlyingCoin,
        Life = (1.1f, 1.7f),
        Spread = 28,
        Speed = (19, 33),
        Drag = 0.4f,
        Gravity = new(0, -34, 0),
        Radius = 1,
        Size = (0.8f, 1.2f),
        Spin = (-500, 500),
        Growth = static share => MathF.Min(1, 6 * (1 - share)),
    };

    /// <summary>
    /// Takes over whatever it does not name from the general dust of Spray. Its numbers are in
    /// canvas units, as it lies in _back and not on the stand.
    /// </summary>
    static readonly Spray Dust = Spray.Dust with
    {
        Colors = [Color.Rgb(0xD9CCFF, 0.45f)],
        Life = (0.4f, 0.7f),
        Spread = 35,
        Speed = (300, 1100),
        Radius = 60,
        Size = (80, 170),
    };

    static readonly FeedbackPlayer Thump = new(() => Effects.Land("C3")) { Haptic = HapticsSystem.PlayLightHaptic };

    readonly ChestSetupConfig _setup;
    readonly float _fullSize;
    readonly string _placement;
    readonly bool _hasCoins;
    readonly SolidLayer _solid = new(ChestLayer, Tilt) { Order = 100 };
    /// <summary>
    /// Scale zero hides the chest until Reveal gives it a place and a size.
    /// </summary>
    readonly Node _stand = new() { Scale = default };
    readonly Chest _chest;
    readonly Particles _fountain = new(Fountain) { Position = new(0, 1, 0) };
    readonly Particles[] _dust =
    [
        .. new[] { -1, 1 }.Select(static side => new Particles(Dust)
        {
            Position = new(260 * side, ChestFinalPosition.Y, 0),
            Angles = new(0, 0, -75 * side),
        }),
    ];
    readonly Glow _glow = new(LightHeight, 760, 0xFFE08A, 0.5f);
    /// <summary>
    /// Gathers shadow, beam, glow, dust and later the confetti, so that Leave can fade them all
    /// with one tween.
    /// </summary>
    readonly Widget _back = new() { Anchor = Anchor.Fill };
    /// <summary>
    /// Without height at first, and with its pivot at the lower edge, so that it shoots up out of
    /// the chest when Reveal scales it to 1.
    /// </summary>
    readonly Widget _beam = new()
    {
        Pivot = new(0.5f, 0),
        Offset = Mouth - new Vector2(0, 140),
        Size = new(1150, 1000),
        Picture = new Beam(),
        Color = Color.Rgb(0xFFD98A, 0.5f),
        Scale = new(0.3f, 0, 1),
    };
    readonly Widget _shadow = new()
    {
        Offset = ChestFinalPosition - new Vector2(0, 20),
        Size = new(960, 260),
        Picture = new Spot(0.2f),
        Color = Color.Rgb(0x0E0630, 0.7f),
        Alpha = 0,
    };
    readonly Widget _flash = new() { Children = [new Glow(LightHeight, 3600, 0xFF8AC8, 0.8f), new Glow(LightHeight, 1900, 0xFFE6B0, 1)] };
    /// <summary>
    /// In the same order as the rewards were passed to Show, because Scatter gets only this list.
    /// </summary>
    readonly List<Vector2> _places = [];

    public ChestView(IReadOnlyList<IAPReward> rewards, RewardOptions options)
        : base(options.CollectiveRewardsViewData, LightHeight)
    {
        (_setup, _placement) = (options.ChestSetupConfig, options.Placement);
        // It makes room for a third row.
        _fullSize = rewards.Count > 8 ? 2 : 2.76f;
        _hasCoins = rewards.Any(static reward => reward.RewardType.IsCoins);
        _chest = new(_setup.Type, _hasCoins) { Angles = new(0, 22, 0) };
        _glow.Alpha = _flash.Alpha = 0;
        _back.Add(_shadow);
        _back.Add(_beam);
        _back.Add(_glow);
        foreach (var dust in _dust)
            _back.Add(dust);
        Add(_back);
        _stand.Angles = _solid.Upright;
        _stand.Add(_chest);
        _stand.Add(_fountain);
        _solid.Add(_stand);
        Add(_solid);
        // So many packs stay together.
        if (rewards.Count(reward => reward.RewardType.IsCardPack) > 4)
            rewards = [.. rewards.OrderBy(reward => !reward.RewardType.IsCardPack)];
        // Places yields exactly as many places as there are rewards, so Zip drops none: ten make
        // rows of 4, 3 and 3. The sorting has to come first, as it decides who gets which place.
        foreach (var (reward, place) in rewards.Zip(ChestArc.Places(rewards.Count)))
        {
            Show(
                new RewardItem(reward, place.Size)
                {
                    IsLit = true,
                    Offset = Mouth,
                    Scale = default,
                }
            );
            _places.Add(place.Middle);
        }
        Front.Add(_flash);
    }

    /// <summary>A chest was opened, for the reports.</summary>
    public static event Action<string>? LogChestOpenFirebase;

    protected override void Reveal(Sequence story)
    {
        var final = SolidLayer.Place(ChestFinalPosition, Depth);
        // Without a start it waits 100 above the upper edge of the window, half a window's height
        // from the middle, and falls in from there.
        _stand.Position = SolidLayer.Place(_setup.StartPosition ?? new(0, World.Screen.Window.Y / 2 + 100), Depth);
        _stand.Scale = new(_fullSize * _setup.StartScale);
        story.Insert(0, _stand.MoveTo(final, Arrival).Eased(_setup.StartPosition is null ? Ease.InQuad : Ease.InOutSine));
        story.Insert(0, _stand.ScaleTo(_fullSize, Arrival));
        story.Insert(0, _shadow.FadeTo(1, Arrival).Eased(Ease.InQuad));
        story.Call(Arrival, Land);
        // Starts at the moment of landing with a squash of 0.3, which makes the chest 1.15 wide
        // and 0.7 high, and springs back.
        story.Insert(Arrival, Press(0.3f, 0, 0.5f).Eased(Ease.OutElastic));

        // Something in there wants to get out.
        for (int i = 0; i < 2; i++)
        {
            // The second time is stronger: the lid goes to 0.18 instead of 0.1, the tilt to 9
            // degrees instead of 5, and the glow to 0.8 instead of 0.5.
            float time = FirstWobble + 0.32f * i;
            story.Call(time, Feedbacks.Instance.Heartbeat.Play);
            story.Insert(time, _stand.PunchAngles(new(0, 0, 5 + 4 * i), 0.3f, vibrato: 16));
            story.Insert(time, Lift(0, 0.1f + 0.08f * i, 0.1f));
            story.Insert(time + 0.1f, Lift(0.1f + 0.08f * i, 0, 0.14f));
            story.Insert(time, _glow.FadeTo(0.5f + 0.3f * i, 0.1f));
            story.Insert(time + 0.1f, _glow.FadeTo(0.1f + 0.1f * i, 0.16f));
        }

        // Ends at 0.26 exactly when the next Press starts from 0.26; with different numbers the
        // chest would jump.
        story.Insert(Opening - 0.12f, Press(0, 0.26f, 0.12f));
        story.Call(Opening, Burst);
        // When there is room for them below the lid.
        if (_hasCoins)
            story.Call(Opening + 0.08f, () => _fountain.Burst(20));
        story.Insert(Opening, Press(0.26f, 0, 0.8f).Eased(Ease.OutElastic));
        story.Insert(Opening, Lift(0, 1, 0.45f).Eased(Ease.OutBack));
        story.Insert(Opening, _glow.FadeTo(1, 0.2f));
        story.Insert(Opening, _beam.ScaleTo(1, 0.5f).Eased(Ease.OutBack));
        story.Insert(Opening, _flash.FadeTo(0.8f, 0.05f));
        story.Insert(Opening + 0.05f, _flash.FadeTo(0, 0.35f));
        story.Insert(Opening, Shine(0.3f));
        story.Insert(Opening + 0.1f, ShowTitle());
        Scatter(story, Opening + 0.1f, DelayBetweenRewards, _places);
        story.Call(() => _chest.Breathe(() => Press(0.08f, 0, 0.5f).Eased(Ease.OutElastic)));
    }

    /// <summary>
    /// Expects an open chest, as the lid starts from 1. The parts overlap: the chest is gone after
    /// 0.32 seconds, the light behind it after 0.4.
    /// </summary>
    protected override void Leave(Sequence story)
    {
        story.Insert(0, Lift(1, 0, 0.16f).Eased(Ease.InQuad));
        story.Insert(0.06f, _stand.ScaleTo(0, 0.26f).Eased(Ease.InBack));
        story.Insert(0.1f, _back.FadeTo(0, 0.3f));
    }

    void Land()
    {
        foreach (var dust in _dust)
            dust.Burst(12);
        Thump.Play();
    }

    /// <summary>
    /// Called by the story at the second of opening, so the report goes out when the lid springs up
    /// and not when the view is made.
    /// </summary>
    void Burst()
    {
        _back.Add(new Confetti { Delay = 0 });
        Feedbacks.Instance.ConfettiFeedbacks.Play();
        Feedbacks.Instance.ChestOpen.Play();
        LogChestOpenFirebase.Tell($"{GetUIName()}_open_{_placement}");
    }

    /// <summary>
    /// Starts from the given value, not from the chest's present one, so tweens that follow each
    /// other must agree on the number between them.
    /// </summary>
    Tween Press(float from, float to, float seconds) => _chest.Count(from, to, seconds, value => _chest.Squash = value);

    /// <summary>
    /// At 1 the lid stands at 62 degrees; an ease that overshoots carries it a little further,
    /// which Openness allows.
    /// </summary>
    Tween Lift(float from, float to, float seconds) => _chest.Count(from, to, seconds, value => _chest.Openness = value);
}
