using System.Net.Http.Headers;
using System.Text;

namespace TessaSort.Services;

/// <summary>
/// Sends the game's requests. There is always a reply, be it that none came within the time-out, and never within the frame that asked.
/// </summary>
public sealed class ServerClient(HttpMessageHandler way, TimeProvider time, Failures failures, Func<Failure> failure)
{
    const int MostBytes = 1 << 20;
    const float TimeOut = 10;

    // An HttpClient goes on by other threads, also with what the game answers itself: a busy machine would decide in which frame.
    readonly HttpMessageInvoker _sender = new(way);

    /// <param name="mostBytes">A longer answer counts as none.</param>
    public Task<ServerReply> Get(string address, int mostBytes = MostBytes, float timeOut = TimeOut) =>
        Send(address, null, mostBytes, timeOut);

    /// <inheritdoc cref="Get"/>
    public Task<ServerReply> Post(string address, string json, int mostBytes = MostBytes, float timeOut = TimeOut) =>
        Send(address, json, mostBytes, timeOut);

    async Task<ServerReply> Send(string address, string? json, int mostBytes, float seconds)
    {
        await Task.Yield();
        if (!Uri.TryCreate(address, UriKind.Absolute, out var target) || target.Scheme is not ("http" or "https"))
            return new(0, "This is not the address of a server.");
        switch (failure())
        {
            case Failure.Offline:
                return new(0, "The device is offline.");
            case Failure.BrokenLink:
                return new(0, "There is no such server.");
            case Failure.ErrorReply:
                return new(500, "Internal Server Error");
            case Failure.Empty:
                return new(200, "");
        }
        using var request = new HttpRequestMessage(json is null ? HttpMethod.Get : HttpMethod.Post, target);
        if (json is not null)
            request.Content = new StringContent(json, Encoding.UTF8, new MediaTypeHeaderValue("application/json"));
        using var timeOut = new CancellationTokenSource(TimeSpan.FromSeconds(seconds), time);
        try
        {
            if (failure() == Failure.Silent)
                await Task.Delay(Timeout.Infinite, timeOut.Token);
            using var response = await _sender.SendAsync(request, timeOut.Token);
            await response.Content.LoadIntoBufferAsync(mostBytes, timeOut.Token);
            var reply = new ServerReply((int)response.StatusCode, await response.Content.ReadAsByteArrayAsync(timeOut.Token));
            if (failure() == Failure.Slow)
                await failures.Delay(time, timeOut.Token);
            return failure() == Failure.WrongTypes ? new(reply.Code, Failures.MixTypes(reply.Text)) : reply;
        }
        catch (OperationCanceledException)
        {
            return new(0, "The server did not answer in time.");
        }
        catch (Exception exception) when (exception is HttpRequestException or IOException)
        {
            return new(0, exception.Message);
        }
    }
}
