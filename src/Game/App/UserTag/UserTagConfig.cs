/*
 * Decides whether UserTagSystem.FetchUserTag goes on to ask the server or returns at once.
 */
namespace TessaSort.App;

/// <summary>Whether the server is asked for the player's tag.</summary>
public sealed class UserTagConfig() : FirebaseJsonRemoteConfig<UserTagConfigInfo>(new("UserTagConfig", DBCollection.RemoteConfig))
{
    /// <summary>
    /// Both flags must be true; the pattern also fails on null Data, so without a config nothing is
    /// asked.
    /// </summary>
    public bool IsEnabled => Data is { IsEnabled: true, IsFeatureEnabled: true };

    protected override UserTagConfigInfo JsonDataForFirebase => new() { IsEnabled = true, IsFeatureEnabled = true };
}

public sealed class UserTagConfigInfo : FirebaseJsonData
{
    public bool IsFeatureEnabled;
}
