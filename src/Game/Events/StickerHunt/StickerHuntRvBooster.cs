using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>A help below the cards, which comes when there is something to be had, and says what it is to who sees it for the first time.</summary>
public abstract class StickerHuntRvBooster : Widget
{
    const float WordsSeconds = 5;

    Bubble? _words;

    protected StickerHuntRvBooster(float width) => (Size, Visible) = (new(width, 156), false);

    /// <summary>Shows or hides it.</summary>
    protected void Toggle(bool isShown)
    {
        if (isShown == Visible)
            return;
        Visible = isShown;
        if (!isShown)
            return;
        Scale = default;
        this.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
    }

    protected void Explain(LocalizedText text)
    {
        HideSpeechBubble();
        var words = _words = Add(
            new Bubble(
                new Label
                {
                    KeyWord = text,
                    MostWidth = 620,
                    Style = Palette.Current.Card.Text(50),
                },
                tail: 0.7f
            )
            {
                Anchor = Anchor.Top,
                Scale = default,
            }
        );
        words.ScaleTo(1, 0.3f).Delayed(0.5f).Eased(Ease.OutBack);
        words.After(WordsSeconds, words.Destroy);
    }

    protected void HideSpeechBubble()
    {
        _words?.Destroy();
        _words = null;
    }
}
