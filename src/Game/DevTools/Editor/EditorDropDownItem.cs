/*
 * Draws one tappable line of text that lights up under the mouse and, after a pause, pops up a
 * bubble with its description. Hovered first puts back whatever an earlier hover left, then lights
 * the line and starts the wait that ends in Explain. HideDescription is the shared way back, also
 * for a new description and for being disabled, so that no bubble outlasts its hover.
 */
using TessaSort.Engine.Input;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.DevTools;

/// <summary>A line of an open drop-down. Who rests on it with the mouse reads what it is about.</summary>
sealed class EditorDropDownItem : Widget, IHoverable
{
    public const float Height = 84;

    const float Patience = 1.5f;
    const float MostTextWidth = 760;

    static readonly Color Opaque = Color.Rgb(0xDDE4FF);

    readonly Label _text = new()
    {
        Anchor = Anchor.Left,
        Offset = new(30, 0),
        Style = new(44, Palette.Current.Card.Ink) { Align = Align.Left },
        IsTouchable = false,
    };

    Bubble? _bubble;

    public EditorDropDownItem()
    {
        Size = new(0, Height);
        Picture = Plain.White;
        Color = Color.Clear;
        Add(new Tappable(() => Clicked?.Invoke()) { Anchor = Anchor.Fill });
        Add(_text);
    }

    public Action? Clicked { get; set; }

    /// <summary>What it is about; an empty text has no bubble.</summary>
    public string DescriptionText { get; private set; } = "";

    public string Text
    {
        get => _text.Text;
        set => _text.Text = value;
    }

    /// <summary>Where its bubble is shown, over everything that would cut it off.</summary>
    public required Widget Sky { get; init; }

    /// <summary>
    /// Hides first, so that a bubble with the old text does not stay; the new text shows from the
    /// next hover on.
    /// </summary>
    public void SetDescription(string text)
    {
        HideDescription();
        DescriptionText = text;
    }

    public void HideDescription()
    {
        _bubble?.Destroy();
        _bubble = null;
        // Ends a pending Explain, which would otherwise open a bubble for a line that is no longer
        // hovered.
        StopAll();
        Color = Color.Clear;
    }

    public void Hovered(bool isOver)
    {
        HideDescription();
        if (!isOver)
            return;
        Color = Opaque;
        if (DescriptionText.Length > 0)
            this.After(Patience, Explain);
    }

    protected override void Disabled() => HideDescription();

    void Explain()
    {
        var text = new Label
        {
            Text = DescriptionText,
            Style = new(42, Palette.Current.Card.Ink) { IsHeavy = false },
            MostWidth = MostTextWidth,
        };
        // Begins at scale zero, so that ScaleTo lets it grow out of nothing.
        _bubble = Sky.Add(new Bubble(text) { Offset = Middle + new System.Numerics.Vector2(0, Height / 2), Scale = default });
        _bubble.ScaleTo(1, 0.5f).Eased(Ease.OutBounce);
    }
}
