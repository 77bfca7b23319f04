using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>The player has signed in. If the account has progress from elsewhere, the game ends here, and begins anew with that.</summary>
public sealed class GameLoginSuccessView : UIView
{
    readonly Label _message = new() { Style = Palette.Current.Card.Text(54) };
    readonly Label _info = new()
    {
        Style = new(46, Palette.Current.Heading) { IsHeavy = false },
        Visible = false,
    };
    readonly Button _claim = new() { KeyWord = GenericOkay };

    public GameLoginSuccessView(
        GameLogin login,
        string displayName,
        RewardOptions reward,
        bool isFetchRequired,
        bool isPrimaryDeviceUpdated
    )
    {
        bool hasReward = reward.Rewards.Count > 0 && !isFetchRequired;
        this.KeyWord = AccountConnectSuccessViewHeader;
        TitleTone = Palette.Current.Blue;
        HasRays = true;
        Spacing = 40;
        Content = [GameLoginView.Cloud(isGlad: true), _message, _info, GameLoginView.RewardPill(hasReward ? reward.Rewards : []), _claim];
        _message.KeyWord = GameLoginViewSuccessText.With(displayName);
        if (isFetchRequired)
            Say(GameLoginViewSuccessRestartText, GameLoginViewSuccessRestartInfoText);
        else if (isPrimaryDeviceUpdated)
            Say(GameLoginViewSuccessPrimaryDeviceChangedText.With(displayName), GameLoginViewSuccessPrimaryDeviceInfoTxt);
        else if (hasReward)
            _claim.KeyWord = GenericClaim;
        _claim.Clicked = Close;
        // What was promised before a restart is paid after it.
        Closed = () =>
        {
            if (isFetchRequired)
                login.Device.Quit();
            else if (hasReward)
                login.Pay(reward);
        };
    }

    void Say(LocalizedText message, LocalizationKeywords info)
    {
        _message.KeyWord = message;
        _info.KeyWord = info;
        _info.Visible = true;
    }
}
