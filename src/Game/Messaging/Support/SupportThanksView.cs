/*
 * Thanks the player once his letter has arrived. SupportLetterView opens it after HelpShift.Send
 * has returned true, and it needs nothing from either. The okay button closes it, as a touch
 * outside does.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Messaging;

/// <summary>The player's letter is where it belongs.</summary>
public sealed class SupportThanksView : UIView
{
    readonly Widget _listener = new()
    {
        Size = new(480),
        Offset = new(0, -10),
        Picture = SupportToys.Listener,
    };

    public SupportThanksView()
    {
        this.KeyWord = SupportSentTitle;
        TitleTone = Palette.Current.Green;
        HasClose = ClosesOutside = true;
        Spacing = 44;
        Content =
        [
            new Showcase(Niche.Day(560), 360) { Children = [_listener] },
            new Label { KeyWord = SupportSent, Style = Palette.Current.Card.Text(50) },
            new Button { KeyWord = GenericOkay, Clicked = Close },
        ];
    }

    protected override void Started()
    {
        base.Started();
        // Begins here and not in the constructor, when the view is on its way to the screen.
        _listener.Breathe(0.08f);
    }
}
