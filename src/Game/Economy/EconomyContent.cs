using TessaSort.App;
using TessaSort.Engine;

namespace TessaSort.Economy;

/// <summary>What players are given and spend.</summary>
public sealed class EconomyContent
{
    public EconomyContent(Device device, AppContent app)
    {
        App = app;
        RewardManager = new(device.World.Root, new("PendingRewards", DBCollection.Local), RewardHandler);
        new RewardShows().AddTo(RewardManager);
        Coin = new(RewardHandler);
        EconomySystem = new(app);
    }

    public AppContent App { get; }

    public RewardHandler RewardHandler { get; } = new();

    public RewardManager RewardManager { get; }

    public Coin Coin { get; }

    public EconomySystem EconomySystem { get; }

    public void Connect(RemoteContent remote)
    {
        App.MainMenuEntry.Add(MainMenuPlace.PendingRewards, _ => RewardManager.GivePendingRewards());
        EconomySystem.Connect(remote);
        remote.NotificationPermission.RefillLives = () =>
            RewardManager.GiveReward(
                new(Feature.None, new IAPReward(1, RewardTypes.Lives)) { AnimationType = RewardAnimationType.Economy }
            );
    }
}
