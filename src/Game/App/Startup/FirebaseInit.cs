using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>Starts the services of the outside world, and lets the game's parts begin that need them.</summary>
public sealed class FirebaseInit(Node host, AppContent app, RemoteContent remote)
{
    const string Tag = "Firebase";
    const float NotificationReportDelay = 20;

    /// <summary>A message came while the player played: its number and name.</summary>
    public static event Action<int, string>? NotificationReceived;

    /// <summary>The player came by tapping it.</summary>
    public static event Action<int, string>? NotificationOpened;

    public void Initialise()
    {
        app.IsFirebaseInitialised.SetValue(false);
        remote.UserProgress.Init();
        Log.Info(Tag, "Firebase Initialised!");
        app.IsFirebaseInitialised.SetValue(true);
        remote.FirebaseRemoteData.Initialise();
        // A new player gets his name with the first read.
        UserProgress.OnFetchComplete += () => FirebaseUserProperties.Send(remote.Outside.CrashKeys, "DeviceID", app.UserId);
        remote.FirebaseMessagingToken.Init();
        remote.Outside.Push.Received += OnMessageReceived;
    }

    void OnMessageReceived(PushMessage message)
    {
        if (remote.FirebaseRemoteData.CanShowEventLogs)
            Log.Info(Tag, $"Received a new message from: {message.From}, title: {message.Title}, body: {message.Body}");
        foreach (string value in message.Data.Values)
            remote.DeepLinkSystem.Open(value);
        if (message.Title is not { } title)
            return;
        int day = ServerTime.Now.Date.ToEpoch();
        string name = $"push_{title.ToLowerInvariant()}";
        host.AfterReal(
            NotificationReportDelay,
            () =>
            {
                NotificationReceived.Tell(listener => listener(day, name));
                if (message.WasOpened)
                    NotificationOpened.Tell(listener => listener(day, name));
            }
        );
    }
}
