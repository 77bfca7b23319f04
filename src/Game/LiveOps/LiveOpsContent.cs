using TessaSort.App;
using TessaSort.Level;
using TessaSort.Offers;

namespace TessaSort.LiveOps;

/// <summary>Timed events, their calendar, and whoever plays against the player in them.</summary>
public sealed class LiveOpsContent
{
    public LiveOpsContent(LevelContent level) => LiveOpsSystem = new(level, GameEventsConfig);

    public GameEventsConfig GameEventsConfig { get; } = new();

    public LiveOpsSystem LiveOpsSystem { get; }

    public void Connect(RemoteContent remote, OffersContent offers)
    {
        remote.FirebaseRemoteData.Add(GameEventsConfig);
        offers.GameOffersConfig.GetLeftHandEvents = () => GameEventsConfig.GetLeftHandEvents().Count;
        LiveOpsSystem.Connect(remote.ServerTimeSystem);
    }
}
