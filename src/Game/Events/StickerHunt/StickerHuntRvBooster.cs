using TessaSort.Engine.Input;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>A help below the cards, which comes when there is something to be had, and says what it is to who sees it for the first time.</summary>
public abstract class StickerHuntRvBooster : Widget
{
    const float WordsSeconds = 5;

    const float FadeTime = 0.3f;

    Bubble? _words;
    Shade? _shade;

    protected StickerHuntRvBooster(float width) => (Size, Visible) = (new(width, 156), false);

    /// <summary>Shows or hides it.</summary>
    protected void Toggle(bool isShown)
    {
        if (isShown == Visible)
            return;
        HideSpeechBubble();
        Visible = isShown;
        if (!isShown)
            return;
        Scale = default;
        this.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
    }

    // Everything else steps back meanwhile.
    protected void Explain(LocalizedText text)
    {
        HideSpeechBubble();
        _shade = Add(new Shade { Touched = Read });
        MoveChild(_shade, 0);
        _shade.FadeTo(1, FadeTime).Delayed(FadeTime);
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
        words.After(WordsSeconds, HideSpeechBubble);
    }

    protected void HideSpeechBubble()
    {
        _words?.Destroy();
        _shade?.Leave();
        (_words, _shade) = (null, null);
    }

    // Who taps fast has yet to see them.
    void Read()
    {
        if (_words is { Scale.X: > 0.9f })
            HideSpeechBubble();
    }

    // A touch ends it, and is still meant for what lies below.
    sealed class Shade : Widget, IFrame
    {
        public Shade()
        {
            IsTouchable = false;
            Size = new(9000);
            Picture = Plain.White;
            Color = Palette.Current.Dimmer;
            Alpha = 0;
        }

        public required Action Touched { get; init; }

        public void Leave() => this.FadeTo(0, FadeTime).OnKill(Destroy);

        void IFrame.Frame()
        {
            if (World.Of<Pointer>().IsDown)
                Touched();
        }
    }
}
