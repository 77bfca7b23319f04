/*
 * Plays the launcher's flight as one routine over a darkened view. Started runs PlayAnimation,
 * which waits for the icon's jump to the middle, then for its fall to PlayPlace, and closes the
 * view after the last sparks. A tap reaches Hasten through Impatience and cuts this short at any
 * moment.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.Mechanics;

namespace TessaSort.LiveOps;

/// <summary>
/// The player has just won his launcher: it leaps out of its button, and falls where the next level begins. Who has no time taps, and if he
/// taps there, he plays.
/// </summary>
sealed class RainbowLauncherMMActivationAnim : UIView
{
    const float Dark = 0.58f;

    static readonly Spray Sparks = new()
    {
        Picture = new Twinkle(),
        Colors = RainbowLauncherHex.Stripes,
        Spread = 180,
        Speed = (500, 1500),
        Gravity = new(0, -900, 0),
        Size = (50, 120),
        Life = (0.5f, 1.1f),
    };

    readonly RainbowLauncherEventSystem _system;
    readonly RainbowLauncherEventAnimationConfig _config = new();
    readonly Widget _from;
    readonly RainbowLauncherMMActivationIcon _animationItem;
    readonly Particles _sparks = new(Sparks);

    /// <param name="from">Where its button is seen.</param>
    public RainbowLauncherMMActivationAnim(RainbowLauncherEventSystem system, Widget from)
    {
        (_system, _from) = (system, from);
        Darkness = Dark;
        ShowActionType = GlobalViewActionType.None;
        BackPressed = Close;
        _animationItem = new(system.StepsConfigs[0].LevelsRequired, system.ShotsOf(0), _config);
        Add(_animationItem);
        Add(_sparks);
        Add(new Impatience { Tapped = Hasten });
    }

    /// <summary>
    /// Looked up anew at each use; the fixed point serves when no target for the hammer is found.
    /// </summary>
    Vector2 PlayPlace => World.Of<RewardTargets>().Find(RewardTypes.Hammer)?.Landing ?? new(0, -900);

    protected override void Started() => this.Run(PlayAnimation());

    protected override void Leaving()
    {
        base.Leaving();
        // Matters when a tap closes the view in mid-flight; at the normal end the icon is hidden
        // already.
        _animationItem.Visible = false;
    }

    IEnumerator<Wait> PlayAnimation()
    {
        // The icon must stand on its button before the jump is made, since its bow is worked out
        // from that position.
        _animationItem.Offset = _from.Middle;
        yield return Wait.For(_animationItem.PlayJumpToCenterAnimation());
        Feedbacks.Instance.GemCollect.Play();
        _sparks.Burst(26);
        yield return Wait.For(_animationItem.PlayJumpToButtonAnimation(PlayPlace));
        _animationItem.Visible = false;
        _sparks.Burst(40, new(PlayPlace, 0), Color.White);
        EconomyAnimationEvents.PlayButtonPunchAnimation();
        // Nobody waits for this fade: it runs beside the second that is left to the sparks.
        this.Count(Dark, 0, _config.FadeDuration, dark => Darkness = dark);
        yield return Wait.Seconds(1);
        Close();
    }

    void Hasten(Vector2 point)
    {
        Close();
        // As large as the button is.
        var way = Vector2.Abs(point - PlayPlace);
        // Measured from the middle, so the area is 700 by 212. A tap 300 to the side and 100 up
        // starts the level; one 110 up only closes the view.
        if (way is { X: < 350, Y: < 106 })
            _system.PlayGameLevel();
    }

    sealed class Impatience : Widget, ITouchable
    {
        public Impatience() => Anchor = Anchor.Fill;

        public required Action<Vector2> Tapped { get; init; }

        void ITouchable.Tapped(Touch touch) => Tapped(touch.Point);
    }
}
