using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Social;

namespace TessaSort.Collections;

/// <summary>What the player collects.</summary>
public sealed class CollectionsContent
{
    readonly EconomyContent _economy;
    readonly SocialContent _social;

    public CollectionsContent(Device device, EconomyContent economy, SocialContent social)
    {
        (_economy, _social) = (economy, social);
        CollectionsSystem = new(device.World.Root, economy.App, economy.RewardManager, social.UserProfileAvatars, device.World.Random);
    }

    public CollectionsSystem CollectionsSystem { get; }

    public void Connect(RemoteContent remote, SpinWheelContent wheel, LiveOpsSystem liveOps, AnalyticsContent analytics)
    {
        var (album, menu) = (CollectionsSystem, _economy.App.MainMenu);
        remote.FirebaseRemoteData.Add(album.CollectionConfig);
        _economy.RewardManager.AddRewardFilter(album);
        _economy.RewardManager.OpenCardPacks = album.OpenCardPacks;
        new AlbumScreens(album, _economy, _social, remote.OpenStorePage).Connect();
        GameState.LevelCompleted += album.LevelCompleted;

        menu.Opening += _ => MainMenuInit(wheel);
        menu.Refilling += () => MainMenuInit(wheel);
        // The first menu may be there before the time is.
        remote.ServerTimeSystem.ServerTimeInitialised.Handler += () =>
        {
            if (menu.IsFilled)
                MainMenuInit(wheel);
        };
        menu.Add(
            MainMenuPlace.LiveOps,
            _ => menu.Show(() => album.CanInvite && liveOps.TryInvite() ? album.ViewListener?.OpenCollectionStartedView() : null)
        );
    }

    void MainMenuInit(SpinWheelContent wheel)
    {
        CollectionsSystem.MainMenuInit();
        wheel.SpinWheelData.CollectionEndSpinWheelProbabilitiesEnabled.SetValue(CollectionsSystem.IsEndOfCollection);
    }
}
