/*
 * Shows a popup with two reward buttons and a notification line while the services behind them are
 * set to be slow. The constructor sets up the services and the popup, then starts Press, a routine
 * that taps one button and raises floating messages.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Services;

namespace TessaSort.Shots;

/// <summary>A button that waits for its film, one that does not, a line that asks for notifications, and two floating messages.</summary>
sealed class VideoPage : Node
{
    public VideoPage(Device device)
    {
        var app = new AppContent(device);
        var economy = new EconomyContent(device, app);
        // The same setting goes to the advertisements and to the notifications below.
        var slow = new Failures { Advertisements = Failure.Slow };
        _ = new RewardedAd(
            device,
            new EmbeddedAdvertisements(AdFormat.Rewarded, "", device.World.Clock.Source, slow),
            economy.RewardManager
        );
        var pressed = NewButton();
        Add(new Ground());
        Add(
            new Popup
            {
                KeyWord = LocalizationKeywords.GenericReward,
                HasClose = true,
                Content = [NewButton(), pressed, new NotificationFooterCheckBox(new(new EmbeddedNotifications(device, slow)))],
            }
        );
        this.Run(Press(device, pressed));
    }

    static RVButton NewButton() =>
        new() { KeyWord = LocalizationKeywords.GenericFree, Reward = new(Feature.None, new IAPReward(20, RewardTypes.Coins)) };

    static IEnumerator<Wait> Press(Device device, Widget button)
    {
        yield return Wait.Seconds(0.5f);
        // The middle is read only now, after half a second, when the popup has had time to take
        // its place. Press and release fall into different frames, as with a real finger.
        device.Pointer.Press(button.Middle);
        yield return Wait.Frame;
        device.Pointer.Release(button.Middle);
        GenericFloaterView.Create(LocalizationKeywords.VideoNotReady);
        // Asks for the same message again in the same step, so a repeat is covered as well as a
        // change.
        GenericFloaterView.Create(LocalizationKeywords.VideoNotReady);
        GenericFloaterView.Create(LocalizationKeywords.GenericRewardCollected);
    }
}
