using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Interface;

/// <summary>A few words that come, stay long enough to be read, and go by themselves. Touches pass through.</summary>
public sealed class Toast : Pill
{
    public Toast()
    {
        IsTouchable = false;
        Tone = Palette.Current.Dark;
        TextSize = 50;
        Size = new(960, 140);
    }

    /// <summary>How long it stays.</summary>
    public float Seconds { get; set; } = 1.8f;

    protected override void Enabled() => this.Run(Steps());

    IEnumerator<Wait> Steps()
    {
        Scale = new(0.6f);
        yield return Wait.For(this.ScaleTo(1, 0.3f).Eased(Ease.OutBack));
        yield return Wait.Seconds(Seconds);
        yield return Wait.For(this.ScaleTo(0, 0.2f).Eased(Ease.InBack));
        Destroy();
    }
}
