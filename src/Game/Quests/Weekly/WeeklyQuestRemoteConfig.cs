/*
 * Holds the quest's remote settings; it is enabled only with both switches on, and never without
 * data.
 */
using TessaSort.App;

namespace TessaSort.Quests;

/// <inheritdoc cref="QuestRemoteDataConfig"/>
public sealed class WeeklyQuestRemoteConfig()
    : FirebaseJsonRemoteConfig<QuestRemoteDataConfig>(new("WeeklyQuestRemoteConfig", DBCollection.RemoteConfig))
{
    public bool IsEnabled => Data is { IsEnabled: true, FeatureEnabled: true };
}
