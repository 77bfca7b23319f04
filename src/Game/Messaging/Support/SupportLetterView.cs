/*
 * Lets the player write a letter and hands it to HelpShift. The text lives in HelpShift.Draft: it
 * is read from there when the view is built and written back at each change, so closing the view
 * loses nothing. Send takes the draft from there too, which is why this view passes no text along.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Messaging;

/// <summary>Where the player writes to those who help him. What he has begun is still there when he comes back.</summary>
public sealed class SupportLetterView : UIView
{
    readonly HelpShift _support;
    readonly TextArea _letter = new() { Size = new(846, 620), TextSize = 46 };
    readonly Button _send = new() { KeyWord = SupportSend, Icon = new Art("check") };

    public SupportLetterView(HelpShift support)
    {
        _support = support;
        this.KeyWord = SupportLetterTitle;
        TitleTone = Palette.Current.Blue;
        HasClose = true;
        Spacing = 36;
        Lowered = 90;
        Crown.Add(
            new Widget
            {
                Size = new(330),
                Offset = new(0, 214),
                Picture = SupportToys.Listener,
            }
        );
        _letter.Hint.KeyWord = SupportLetterHint;
        _letter.Text = support.Draft;
        _letter.Changed = Changed;
        _send.Clicked = Send;
        // Brings the button in line with the draft found: without words in it, the button starts
        // out disabled.
        Changed(support.Draft);
        Content =
        [
            _letter,
            new Label
            {
                KeyWord = SupportLetterAdds,
                Style = new(40, Palette.Current.Heading) { IsHeavy = false },
            },
            _send,
        ];
    }

    protected override void Started()
    {
        base.Started();
        _letter.Focus();
    }

    /// <summary>
    /// Blank text is saved like any other, but cannot be sent.
    /// </summary>
    void Changed(string text)
    {
        _support.Draft.SetValue(text);
        _send.IsEnabled = !string.IsNullOrWhiteSpace(text);
    }

    async void Send()
    {
        // Both stay locked while the letter is on its way, so that it is not sent twice and the
        // draft does not change in the meantime.
        _send.IsEnabled = _letter.IsTouchable = false;
        _letter.Unfocus();
        bool hasArrived = await _support.Send();
        if (hasArrived)
        {
            Close();
            Open(static () => new SupportThanksView());
            return;
        }
        // The letter is still there, so the player can try again at once.
        _send.IsEnabled = _letter.IsTouchable = true;
        GenericFloaterView.Create(SupportNotSent);
    }
}
