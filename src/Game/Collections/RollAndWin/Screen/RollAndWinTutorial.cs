using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>Two steps for who has never rolled: here his cards go, and there he throws the dice. The rest lies in the shade.</summary>
/// <param name="cards">Lies beside this one, as do the buttons.</param>
sealed class RollAndWinTutorial(Widget cards, Widget buttons) : Widget, ITouchable
{
    (Widget Widget, int Index)? _lit;
    Bubble? _words;

    protected override void Started()
    {
        // Also what a wide window shows beside the canvas.
        Size = new(9000);
        Picture = Plain.White;
        Color = Color.Rgb(0x1C0E46, 0.7f);
        Alpha = 0;
        this.FadeTo(1, 0.25f);
        SetupState(cards, RollAndWinTutorialTxt1);
    }

    bool ITouchable.WaitsForTap => _lit?.Widget == cards;

    // The second step ends with his first roll.
    void ITouchable.Tapped(Touch touch)
    {
        if (_lit?.Widget == cards)
            SetupState(buttons, RollAndWinTutorialTxt2);
    }

    public void EndTutorial()
    {
        PutBack();
        Destroy();
    }

    void SetupState(Widget lit, LocalizationKeywords text)
    {
        PutBack();
        if (Parent is not { } parent)
            return;
        _lit = (lit, parent.Children.Index().First(child => child.Item == lit).Index);
        parent.MoveChild(lit, parent.Children.Count - 1);
        var label = new Label
        {
            KeyWord = text,
            Style = Palette.Current.Card.Text(54),
            MostWidth = 820,
        };
        _words = Add(new Bubble(label) { Offset = lit.Middle + new Vector2(0, lit.ActualSize.Y / 2 + 40), Scale = default });
        _words.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
    }

    void PutBack()
    {
        _words?.Destroy();
        if (_lit is var (widget, index))
            Parent?.MoveChild(widget, index);
        _lit = null;
    }
}
