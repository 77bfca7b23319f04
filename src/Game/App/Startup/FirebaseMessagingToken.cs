/*
 * Waits until the player's progress is fetched, then either asks for a new token or, while the
 * stored one is fresh, listens for a replacement. Both ways end in OnTokenReceived, which stores
 * the token and subscribes to the topics still missing. Token, expiry and topics are kept in the
 * Device collection.
 */
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>Keeps the device reachable for messages: by its token, and by the topics of everybody and of its country.</summary>
public sealed class FirebaseMessagingToken(Node host, IPushMessages push, AppContent app, DBString countryCode)
{
    const int TokenLifetime = 24 * 60 * 60;
    const string Tag = "RFT";

    PushNotificationsTopics _topics = new();

    public DBString UserPushNotificationToken { get; } = new("UserPushNotificationToken", DBCollection.Device);

    /// <summary>Until when the token counts as fresh, on the device's own clock.</summary>
    public DBInt FirebaseMessageTokenEpoch { get; } = new("FirebaseMessageTokenEpoch", DBCollection.Device);

    public DBString UserPushNotificationTopics { get; } = new("UserPushNotificationTopics", DBCollection.Device);

    int CurrentTime => host.World.Clock.Calendar.DateTime.ToEpoch();

    public void Init()
    {
        // Taken off first, so that a second Init while waiting does not leave the handler there
        // twice.
        UserProgress.OnFetchComplete -= InitPushNotificationsToken;
        if (app.IsFetchCompleted)
            InitPushNotificationsToken();
        else
            UserProgress.OnFetchComplete += InitPushNotificationsToken;
    }

    void InitPushNotificationsToken()
    {
        // Runs once; later fetches do not start it again.
        UserProgress.OnFetchComplete -= InitPushNotificationsToken;
        _topics = UserPushNotificationTopics.Read<PushNotificationsTopics>();
        // A token taken at 1000 is fresh up to and including 87400. An empty one is asked for
        // whatever the epoch says.
        if (FirebaseMessageTokenEpoch < CurrentTime || UserPushNotificationToken.Value.Length == 0)
            RequestFCMToken();
        else
            push.TokenReceived += OnTokenReceived;
    }

    async void RequestFCMToken()
    {
        try
        {
            OnTokenReceived(await push.GetToken());
            // Reached only when the token came. After an IOException the old epoch stays, so the
            // next start asks again.
            FirebaseMessageTokenEpoch.SetValue(CurrentTime + TokenLifetime);
        }
        catch (IOException exception)
        {
            Log.Info(Tag, $"Failed to get FCM token: {exception.Message}");
        }
    }

    void OnTokenReceived(string token)
    {
        UserPushNotificationToken.SetValue(token);
        host.Run(SubscribeUserTopics());
    }

    IEnumerator<Wait> SubscribeUserTopics()
    {
        yield return Wait.Frame;
        Subscribe("global");
        // A country of "DE" gives country_de; a blank one leaves only the global topic.
        if (!string.IsNullOrWhiteSpace(countryCode))
            Subscribe($"country_{countryCode.Value.ToLowerInvariant()}");
    }

    async void Subscribe(string topic)
    {
        if (_topics.UserTopics.Contains(topic))
            return;
        try
        {
            await push.Subscribe(topic);
            Log.Info(Tag, $"{topic} completed");
            // Noted only after the subscription succeeded, so a failed topic is tried again with
            // the next token.
            _topics.UserTopics.Add(topic);
            UserPushNotificationTopics.Write(_topics);
        }
        catch (IOException exception)
        {
            Log.Info(Tag, $"{topic} encounted an error. {exception.Message}");
        }
    }

    sealed class PushNotificationsTopics
    {
        public List<string> UserTopics = [];
    }
}
