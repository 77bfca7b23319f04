/*
 * Confirms a sign-in and settles its reward: the constructor chooses the texts, the button merely
 * closes, and the payment hangs on the closing.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>The player has signed in, and plays on with what he has.</summary>
public sealed class GameLoginSuccessView : UIView
{
    readonly Label _message = new() { Style = Palette.Current.Card.Text(54) };
    readonly Label _info = new()
    {
        KeyWord = GameLoginViewSuccessPrimaryDeviceInfoTxt,
        Style = new(46, Palette.Current.Heading) { IsHeavy = false },
        Visible = false,
    };
    readonly Button _claim = new() { KeyWord = GenericOkay };

    public GameLoginSuccessView(GameLogin login, string displayName, RewardOptions reward, bool isPrimaryDeviceUpdated)
    {
        bool hasReward = reward.Rewards.Count > 0;
        this.KeyWord = AccountConnectSuccessViewHeader;
        TitleTone = Palette.Current.Blue;
        HasRays = true;
        Spacing = 40;
        Content = [GameLoginView.Cloud(isGlad: true), _message, _info, GameLoginView.RewardPill(hasReward ? reward.Rewards : []), _claim];
        _message.KeyWord = GameLoginViewSuccessText.With(displayName);
        // A changed primary device goes before the reward in the wording: the button then keeps
        // its okay text even if there is a reward, which is still shown in the pill and still
        // paid.
        if (isPrimaryDeviceUpdated)
        {
            _message.KeyWord = GameLoginViewSuccessPrimaryDeviceChangedText.With(displayName);
            _info.Visible = true;
        }
        else if (hasReward)
            _claim.KeyWord = GenericClaim;
        _claim.Clicked = Close;
        // Paying in Closed and not in the click keeps the reward independent of the button. An
        // empty reward never reaches Pay.
        Closed = () =>
        {
            if (hasReward)
                login.Pay(reward);
        };
    }
}
