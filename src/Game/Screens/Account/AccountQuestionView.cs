/*
 * Leads a popup from question to result. Yes calls Do, which shows the waiting ring and hands over
 * to the subclass in Begin; that reports through ShowStatus, from where the player can try again
 * after a failure or close. _isOver, set there, decides whether closing quits the game.
 */
using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>Asks for something that may be the end of what this device has, and says how it went. If it was, the game ends, too.</summary>
public abstract class AccountQuestionView : UIView
{
    readonly Device _device;
    readonly Widget _cloud = GameLoginView.Cloud(isGlad: false);
    readonly WaitingRing _processLoading = new() { Visible = false };
    readonly Widget _status = new() { Size = new(240), Visible = false };
    readonly Label _text = new() { Style = Palette.Current.Card.Text(50) };
    readonly Button _yes = new() { Tone = Palette.Current.Red };
    readonly Button _no = new();
    bool _isOver;

    protected AccountQuestionView(Device device, LocalizationKeywords question, LocalizationKeywords yes, LocalizationKeywords no)
    {
        _device = device;
        Spacing = 40;
        Content = [_cloud, _processLoading, _status, _text, _no, _yes];
        _text.KeyWord = question;
        _yes.KeyWord = yes;
        _no.KeyWord = no;
        _yes.Clicked = Do;
        _no.Clicked = Close;
        BackPressed = () =>
        {
            // While the work runs No is hidden, so Back does nothing until ShowStatus brings it
            // back.
            if (_no.Visible)
                Close();
        };
        Closed = () =>
        {
            if (_isOver)
                _device.Quit();
        };
    }

    /// <summary>The player has said yes.</summary>
    public virtual void Do()
    {
        _cloud.Visible = _status.Visible = _yes.Visible = _no.Visible = false;
        _processLoading.Visible = true;
        Begin();
    }

    /// <summary>
    /// Has to end in ShowStatus on each path; otherwise the ring stays and no button returns.
    /// </summary>
    protected abstract void Begin();

    protected void ShowStatus(bool isDone, LocalizationKeywords text, bool isOver)
    {
        _isOver = isOver;
        _cloud.Visible = _processLoading.Visible = false;
        _status.Visible = _no.Visible = true;
        // After a failure Yes comes back as the retry button; its Clicked is still Do, so Begin
        // runs again.
        _yes.Visible = !isDone;
        _yes.KeyWord = GameLoginViewFailedTryAgainText;
        _status.Picture = isDone
            ? new Art("check") { Tint = Palette.Current.Green.Bottom }
            : new Art("close") { Tint = Palette.Current.Red.Bottom };
        _text.KeyWord = text;
        _no.KeyWord = GenericOkay;
    }
}
