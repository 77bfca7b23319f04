using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.App;

/// <summary>A few words that rise and fade. Nobody has to answer them, and who taps again does not read them twice.</summary>
public sealed class GenericFloaterView : Canvas
{
    const int Most = 5;
    const float Rise = 120;

    // In seconds, for who reads slowly.
    const float LetterTime = 0.04f;

    // Above most popups, so that it hides nothing that the player is about to press.
    const float Height = 700;

    readonly LocalizedText _text;
    readonly Card _panel;
    readonly Label _label;

    GenericFloaterView(LocalizedText text, float height, int below)
    {
        _text = text;
        IsTouchable = false;
        // Over every view.
        Order = 980;
        _label = new()
        {
            KeyWord = text,
            Style = Palette.Current.Dark.Text(50),
            MostWidth = 860,
        };
        _panel = Add(
            new Card
            {
                Offset = new(0, height - 200 * below),
                Tone = Palette.Current.Dark,
                Rounding = 70,
                Lip = 10,
                Padding = new(64, 34, 64, 34),
                Children = [_label],
            }
        );
    }

    /// <param name="height">From the middle of the screen, where something else must stay in sight.</param>
    public static void Create(LocalizedText text, float height = Height)
    {
        var root = Statics.Device.World.Root;
        var others = root.Children.OfType<GenericFloaterView>().ToList();
        if (others.Count < Most && !others.Exists(other => $"{other._text}" == $"{text}"))
            root.Add(new GenericFloaterView(text, height, others.Count));
    }

    protected override void Started() => this.Run(Steps());

    IEnumerator<Wait> Steps()
    {
        _panel.Scale = new(0.7f);
        _panel.ScaleTo(1, 0.25f).Eased(Ease.OutBack);
        yield return Wait.For(_panel.MoveTo(_panel.Position + new System.Numerics.Vector3(0, Rise, 0), 1).Eased(Ease.OutSine));
        yield return Wait.Seconds(MathF.Max(0.6f, _label.Text.Length * LetterTime));
        yield return Wait.For(_panel.FadeTo(0, 0.5f));
        Destroy();
    }
}
