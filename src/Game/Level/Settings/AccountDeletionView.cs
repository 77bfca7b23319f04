/*
 * Asks with two buttons, runs the deletion handed in once the player agrees, and turns the same
 * card into its result. Delete leaves the outcome in _isDeleted, which the Closed handler reads to
 * decide whether the device quits.
 */
using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>Asks whether all shall be gone, and says whether it is. Then the game ends.</summary>
public sealed class AccountDeletionView : UIView
{
    const float Width = 846;

    readonly Func<Task<bool>> _delete;
    readonly Device _device;
    readonly Label _text = new()
    {
        KeyWord = AccountDeletionDescription,
        Style = Palette.Current.Card.Text(50),
        MostWidth = Width,
    };
    readonly Button _deleteButton = new() { KeyWord = AccountDeletionDelete, Tone = Palette.Current.Red };
    readonly Button _keepButton = new() { KeyWord = AccountDeletionClose };
    bool _isDeleted;

    public AccountDeletionView(Func<Task<bool>> delete, Device device)
    {
        (_delete, _device) = (delete, device);
        this.KeyWord = AccountDeletionTitle;
        Content = [_text, _keepButton, _deleteButton];
        _deleteButton.Clicked = Delete;
        _keepButton.Clicked = Close;
        Closed = () =>
        {
            if (_isDeleted)
                _device.Quit();
        };
    }

    /// <summary>The player has said yes.</summary>
    public async void Delete()
    {
        // Both are locked while the deletion runs, so a second press can neither start it again
        // nor close the card before the result is known.
        _deleteButton.IsEnabled = _keepButton.IsEnabled = false;
        _isDeleted = await _delete();
        _text.KeyWord = _isDeleted ? AccountDeleteSuccessTxt : AccountDeleteFailTxt;
        // After either outcome the other button alone remains: it ends the game after a success
        // and merely closes the card after a failure.
        _deleteButton.Visible = false;
        _keepButton.IsEnabled = true;
        _keepButton.KeyWord = GenericOkay;
    }
}
