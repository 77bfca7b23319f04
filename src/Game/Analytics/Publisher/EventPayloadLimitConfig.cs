using TessaSort.App;

namespace TessaSort.Analytics;

/// <summary>How long the text may be that a report to the publisher carries.</summary>
public sealed class EventPayloadLimitConfig()
    : FirebaseJsonRemoteConfig<EventPayloadLimitData>(new("EventPayloadLimitConfig", DBCollection.RemoteConfig))
{
    public bool CanTrimData => Data.IsEnabled;

    public int Threshold => Data.CharactersLimitThreshold;
}

public sealed class EventPayloadLimitData : FirebaseJsonData
{
    public int CharactersLimitThreshold = 60_000;
}
