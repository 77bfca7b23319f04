using System.Text;

namespace TessaSort.Services;

/// <summary>
/// Sends the game's requests. There is always a reply, be it that none came within the time-out, and never within the frame that asked.
/// </summary>
public sealed class ServerClient(HttpMessageHandler way, TimeProvider time, Failures failures, Func<Failure> failure)
{
    static readonly TimeSpan TimeOut = TimeSpan.FromSeconds(10);

    readonly Lazy<HttpClient> _client = new(() => new(way) { Timeout = Timeout.InfiniteTimeSpan });

    public Task<ServerReply> Get(string address) => Send(HttpMethod.Get, address, null);

    public Task<ServerReply> Post(string address, string json) =>
        Send(
            HttpMethod.Post,
            address,
            new StringContent(json, Encoding.UTF8, new System.Net.Http.Headers.MediaTypeHeaderValue("application/json"))
        );

    async Task<ServerReply> Send(HttpMethod method, string address, HttpContent? content)
    {
        await Task.Yield();
        if (!Uri.TryCreate(address, UriKind.Absolute, out var target) || target.Scheme is not ("http" or "https"))
            return new(0, "This is not the address of a server.");
        switch (failure())
        {
            case Failure.Offline:
                return new(0, "The device is offline.");
            case Failure.ErrorReply:
                return new(500, "Internal Server Error");
            case Failure.Empty:
                return new(200, "");
        }
        using var request = new HttpRequestMessage(method, target) { Content = content };
        using var timeOut = new CancellationTokenSource(TimeOut, time);
        try
        {
            using var response = await _client.Value.SendAsync(request, timeOut.Token);
            string text = await response.Content.ReadAsStringAsync(timeOut.Token);
            if (failure() == Failure.Slow)
                await failures.Delay(time, timeOut.Token);
            return new((int)response.StatusCode, failure() == Failure.WrongTypes ? Failures.MixTypes(text) : text);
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
