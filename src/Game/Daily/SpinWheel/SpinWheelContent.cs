/*
 * Builds the wheel's data from the economy and hooks it up to the rest of the game. The
 * constructor makes SpinWheelData; Connect then registers its config, its paid spin, the deep
 * link, the menu button and the routine that plays in the menu. SpinWheelButton and SpinWheelView
 * get this object and reach the data through it.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Store;

namespace TessaSort.Daily;

/// <summary>A wheel of fortune, free after some levels, and then for money as often as the player likes.</summary>
public sealed class SpinWheelContent
{
    SpinWheelButton? _button;

    public SpinWheelContent(Device device, EconomyContent economy, IAPStore store)
    {
        (App, RewardManager, IAPStore) = (economy.App, economy.RewardManager, store);
        SpinWheelData = new(new(), App.Level, RewardManager, device.World.Random);
        App.DebuggerOptions.CreateAction("FillSpinWheel", SpinWheelData.FillSpinWheel, isCheating: true, "Utilities");
    }

    public AppContent App { get; }

    public IRewardManager RewardManager { get; }

    public IAPStore IAPStore { get; }

    public SpinWheelData SpinWheelData { get; }

    public void Connect(RemoteContent remote)
    {
        remote.FirebaseRemoteData.Add(SpinWheelData.RemoteConfig);
        IAPStore.Goods.AddSeller(SpinWheelData);
        IAPStore.Arrived += ShowLatePrize;
        remote.DeeplinkOfferSystem.Add("spinwheel", () => SpinWheelData.IsSpinWheelUnlocked() ? SpinWheelView.Create(this) : null);
        App.MainMenu.Add(MainMenuSide.Right, () => _button = SpinWheelButton.Create(this));
        App.MainMenu.Add(MainMenuPlace.SpinWheel, Show);
    }

    // The payment took longer than the player waited. In a level the prize waits for the next menu.
    void ShowLatePrize()
    {
        // TakePaidReward forgets the prize as it hands it over, so the menu is checked first; in
        // the other order a prize taken during a level would not be shown.
        if (App.MainMenu.View is not null && SpinWheelData.TakePaidReward() is { } prize)
            RewardManager.Pay(new(Feature.IapSpinWheel, prize) { AnimationType = RewardAnimationType.Collective });
    }

    /// <summary>
    /// Without a level just won, the button plays only while the queue has shown nothing yet.
    /// </summary>
    IEnumerator<Wait> Show(bool isLevelComplete) =>
        _button.IsThere() && (isLevelComplete || !App.MainMenu.Queue.HasShown)
            ? _button.PlayButtonAnimation(isLevelComplete)
            : Enumerable.Empty<Wait>().GetEnumerator();
}
