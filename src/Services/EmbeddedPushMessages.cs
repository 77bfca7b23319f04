/*
 * Plays the messaging service within the process: Deliver and Renew raise the events at once,
 * while GetToken and Subscribe first wait for Answer, which applies the failure set for push.
 */
namespace TessaSort.Services;

/// <summary>Nobody sends anything to a desktop; what <see cref="Deliver"/> is given arrives as if somebody had.</summary>
public sealed class EmbeddedPushMessages(TimeProvider time, Failures failures) : IPushMessages
{
    public event Action<PushMessage>? Received;

    public event Action<string>? TokenReceived;

    public HashSet<string> Topics { get; } = [];

    public async Task<string> GetToken()
    {
        await Answer();
        return $"{Guid.NewGuid():N}";
    }

    public async Task Subscribe(string topic)
    {
        await Answer();
        // Reached only if Answer did not throw; a topic subscribed to twice is kept once.
        Topics.Add(topic);
    }

    public void Deliver(PushMessage message) => Received?.Invoke(message);

    public void Renew(string token) => TokenReceived?.Invoke(token);

    async Task Answer()
    {
        await Task.Yield();
        if (failures.Push == Failure.Slow)
            await failures.Delay(time);
        if (failures.Push is Failure.Offline or Failure.ErrorReply)
            throw new IOException("The messaging service does not answer.");
    }
}
