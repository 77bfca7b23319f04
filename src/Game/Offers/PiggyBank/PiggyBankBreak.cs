/*
 * Plays the breaking of a piggy bank in a view of its own, then sends its rewards flying. Play
 * opens the view with a stand like the one on the screen and hides that one. Started lays the
 * scene out on one sequence: the piggy moves and swells, Burst swaps it for shards and coins, and
 * Pour follows. Pour waits for the rewards and closes the view.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Offers;

/// <summary>
/// A full piggy bank cannot hold it any longer and bursts. What was in it flies to the player, who has it already, and a new one looks round.
/// </summary>
sealed class PiggyBankBreak : UIView, ITouchable
{
    const float PiggySize = 2.6f;
    const float BurstTime = 1;
    /// <summary>
    /// On the story's clock, like BurstTime, and it must stay the later of the two, or the rewards
    /// fly before the piggy has burst.
    /// </summary>
    const float PourTime = 1.2f;
    const float Hurry = 4;
    /// <summary>
    /// Counted from the start of Pour and not on the story's clock, so Hurry does not shorten it.
    /// </summary>
    const float NextDelay = 0.7f;

    static readonly Vector2 Stage = new(-30, -330);

    /// <summary>
    /// Growth gives full size up to a share of 0.8, then falls evenly to nothing: 0.9 gives 0.5.
    /// </summary>
    static readonly Spray Shards = new()
    {
        Mesh = Shape.Extrude(0.16f, 0.05f, 0.08f, (-0.5f, -0.36f), (0.42f, -0.5f), (0.56f, 0.2f), (0.06f, 0.52f), (-0.46f, 0.24f)),
        Colors = [Color.Rgb(0xFF9CBD), Color.Rgb(0xFF9CBD), Color.Rgb(0xFF6F9E), Color.Rgb(0xFFD3E2), Color.Rgb(0xB93A7C)],
        Life = (0.9f, 1.5f),
        Spread = 110,
        Speed = (9, 24),
        Drag = 0.6f,
        Gravity = new(0, -36, 0),
        Radius = 4.4f,
        Size = (0.7f, 1.9f),
        Spin = (-600, 600),
        Growth = static share => MathF.Min(1, 5 * (1 - share)),
    };

    /// <summary>
    /// Must stand below Shards, because static fields are set in the order they are written. Drag,
    /// Gravity and Growth follow whatever is changed there.
    /// </summary>
    static readonly Spray Coins = Shards with
    {
        Mesh = Treasures.FlyingCoin,
        Colors = [Color.White],
        Spread = 40,
        Speed = (14, 27),
        Size = (0.8f, 1.2f),
    };

    readonly IReadOnlyList<IAPReward> _rewards;
    readonly bool _isNextSuper;
    readonly Widget _place = new();
    readonly Widget _flash = new()
    {
        Size = new(2600),
        Picture = new Spot(0),
        Color = Color.Rgb(0xFFE9B0),
        Alpha = 0,
    };
    readonly PiggyStand _stand;
    Sequence? _story;
    readonly Particles _shards = new(Shards) { Position = new(0, 1.4f, -1) };
    readonly Particles _coins = new(Coins) { Position = new(0, 1.4f, -1) };

    PiggyBankBreak(IReadOnlyList<IAPReward> rewards, PiggyStand before, bool isNextSuper)
    {
        (_rewards, _isNextSuper) = (rewards, isNextSuper);
        Darkness = 1;
        HasRays = true;
        ShowActionType = GlobalViewActionType.None;
        CanOverrideAnalytics = true;
        Add(_flash);
        Add(_place);
        _place.Offset = before.Place;
        _stand = Add(new PiggyStand(_place, before.Size, before.Piggy.IsSuper));
        _stand.Piggy.Fullness = 1;
        _stand.Piggy.IsBeaming = true;
        _stand.Ground.Add(_shards);
        _stand.Ground.Add(_coins);
    }

    /// <summary>Breaks one where it stands.</summary>
    /// <param name="isNextSuper">It has brought a larger one.</param>
    public static void Play(IReadOnlyList<IAPReward> rewards, PiggyStand before, bool isNextSuper)
    {
        Open(() => new PiggyBankBreak(rewards, before, isNextSuper));
        before.Visible = false;
    }

    // It is no step of the player's.
    protected override void LogOpenAnalytics(IReadOnlyDictionary<string, object?>? additionalData = null) { }

    protected override void Started()
    {
        var piggy = _stand.Piggy;
        float growth = PiggySize / _stand.Size;
        var story = _story = this.Sequence();
        story.Insert(0, _place.MoveTo(new(Stage, 0), 0.4f).Eased(Ease.InOutQuad));
        story.Insert(0, _place.ScaleTo(growth, 0.4f).Eased(Ease.OutBack));
        // It laughs until it cannot any more.
        for (int i = 0; i < 2; i++)
        {
            // The shakes begin at 0.36 and 0.66 with strengths 6 and 11. Each lasts 0.28, so the
            // first is over at 0.64, before the second begins.
            story.Call(0.36f + 0.3f * i, Feedbacks.Instance.Heartbeat.Play);
            story.Insert(0.36f + 0.3f * i, piggy.PunchAngles(new(0, 0, 6 + 5 * i), 0.28f, vibrato: 18));
        }
        // Ends exactly at BurstTime, which therefore has to stay above 0.66.
        story.Insert(0.66f, piggy.ScaleTo(new Vector3(1.12f, 1.1f, 1.12f), BurstTime - 0.66f).Eased(Ease.InQuad));
        story.Call(BurstTime, Burst);
        story.Insert(BurstTime, _flash.FadeTo(0.9f, 0.05f));
        story.Insert(BurstTime + 0.05f, _flash.FadeTo(0, 0.5f));
        story.Call(PourTime, () => World.Root.Run(Pour()));
        // Hidden on its way, it keeps nobody waiting.
        story.OnKill(() =>
        {
            // If the story dies before PourTime, Pour never runs and nothing else here would close
            // the view. While it is active, closing is left to Pour.
            if (!IsActive)
                Close();
        });
    }

    void ITouchable.Pressed(Touch touch)
    {
        // Sets the speed and does not multiply it, so more touches add nothing.
        if (_story is { } story)
            story.Speed = Hurry;
    }

    void Burst()
    {
        // Shards, coins and the next piggy hang on the stand's Ground, so only the piggy itself is
        // hidden.
        _stand.Piggy.Visible = false;
        _shards.Burst(46);
        _coins.Burst(16);
        Feedbacks.Instance.PiggyBreaking.Play();
        HapticsSystem.PlayMediumHaptic();
    }

    void ShowNext()
    {
        var next = _stand.Ground.Add(new Piggy(_isNextSuper) { Scale = default });
        next.ScaleTo(0.56f, 0.45f).Eased(Ease.OutBack).OnComplete(next.Hop);
    }

    IEnumerator<Wait> Pour()
    {
        // Started before the wait below, so that the next piggy appears while the rewards are
        // still flying.
        this.After(NextDelay, ShowNext);
        var from = _place.Middle + new Vector2(0, 470);
        yield return Wait.For(EconomyAnimationView.Play(_rewards, from, darkness: 0));
        Close();
    }
}
