using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Economy;

/// <summary>One heart on its way from the middle of the screen to the counter.</summary>
public sealed class LivesRefillAnimation : Widget
{
    const float ScaleDuration = 0.3f;
    const float Delay = 0.02f;
    const float MoveDuration = 0.6f;

    readonly LivesCounter _counter;

    public LivesRefillAnimation(LivesCounter counter)
    {
        _counter = counter;
        Size = new(160);
        Picture = RewardTypes.WalletLives.Icon;
        Scale = new(0.2f);
    }

    protected override void Started() =>
        this.Sequence()
            .Append(this.ScaleTo(1.5f, ScaleDuration).Eased(Ease.OutBack))
            .Wait(Delay)
            .Append(this.ScaleTo(0.5f, MoveDuration).Eased(Ease.InSine))
            .Join(this.Count(0, 1, MoveDuration, Fly).Eased(Ease.InSine))
            .OnComplete(Land)
            .OnKill(Destroy);

    // In a bow, to wherever the counter is by then.
    void Fly(float share) => Offset = _counter.Landing * share + new Vector2(180 * MathF.Sin(MathF.PI * share), 0);

    void Land()
    {
        HapticsSystem.PlayLightHaptic();
        Feedbacks.Instance.RefillLives.Play();
        _counter.UpdateAnimatingHearts();
    }
}
