using System.IO.Enumeration;
using System.Net;
using TessaSort.Engine;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// The servers of the game, inside the game: requests to <see cref="Address"/> are answered here, all others go out to the network.
/// </summary>
public sealed class GameServer : DelegatingHandler
{
    /// <summary>No network knows such an address, so that nothing meant for this server can ever go astray.</summary>
    public const string Address = "http://tessasort.invalid";

    static readonly string Host = new Uri(Address).Host;

    readonly Device _device;
    readonly Dictionary<string, Func<string, Task<object>>> _answers = [];

    public GameServer(Device device)
        : base(new SocketsHttpHandler())
    {
        _device = device;
        Answer("/getUTCTimestamp", _ => new { status = "success", timestamp = $"{Now:yyyy-MM-dd HH:mm:ss}" });
        Answer("/ABTesting/user-entered-test", _ => new { });
        // There is only one player here, and so no groups.
        Answer("/api/user/get-tag", _ => new { status = true, data = new { tag = "no_tag" } });
        Answer("/json/", _ => new { status = "success", countryCode = Country });
    }

    /// <summary>What the server's clock says, in UTC.</summary>
    public DateTime Now => _device.World.Clock.Calendar.UtcDateTime;

    /// <summary>
    /// Where the player's system is at home, in two letters, or empty: nothing else here knows where he is. One that names only its language is
    /// where most speak it.
    /// </summary>
    public string Country =>
        _device.Language.Split('-', '_') switch
        {
            [_, .., var region] => region,
            ["ja"] => "JP",
            ["ko"] => "KR",
            ["pt"] => "BR",
            ["sv"] => "SE",
            [("de" or "es" or "fr" or "it" or "nl" or "ru" or "tr") and var language] => language.ToUpperInvariant(),
            _ => "",
        };

    /// <summary>
    /// Answers requests to a path, in which * stands for anything: the text that came, or the path with its query if there is none, becomes a record,
    /// which is sent back as JSON.
    /// </summary>
    public void Answer(string path, Func<string, object> answer) => Answer(path, text => Task.FromResult(answer(text)));

    /// <summary>As above; a <see cref="ServerReply"/> is sent back as it is.</summary>
    public void Answer(string path, Func<string, Task<object>> answer) => _answers[path] = answer;

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
    {
        var target = request.RequestUri!;
        if (target.Host != Host)
            return await base.SendAsync(request, cancellation);
        var answer = _answers.FirstOrDefault(known => FileSystemName.MatchesSimpleExpression(known.Key, target.AbsolutePath)).Value;
        if (answer is null)
            return new(HttpStatusCode.NotFound);
        string text = request.Content is { } content ? await content.ReadAsStringAsync(cancellation) : target.PathAndQuery;
        var reply = await Answer(answer, text);
        return new((HttpStatusCode)reply.Code) { Content = new ByteArrayContent(reply.Content) };
    }

    static async Task<ServerReply> Answer(Func<string, Task<object>> answer, string text)
    {
        try
        {
            return await answer(text) is var result && result is ServerReply reply ? reply : new(200, Json.Write(result));
        }
        catch (Exception exception)
        {
            return new(500, exception.Message);
        }
    }
}
