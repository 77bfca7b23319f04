/*
 * Checks how reports are written to reports.jsonl and sent to a server when either of them fails.
 * The constructor lets the game start, waits, and deletes the file, so each test begins without
 * the reports of the start. Send passes one report through the game and gives it time to arrive,
 * after which the file or the list of what the server heard is compared.
 */
using TessaSort.Engine.Play;
using TessaSort.Services;

namespace TessaSort.Tests.Analytics;

/// <summary>Where reports end, and what goes wrong there.</summary>
public sealed class ReportFileTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public ReportFileTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            return _game = new(device);
        });
        _player.WaitUntil(() => _game.Level.GameState.GameLoop is not null);
        _player.Wait(1);
        File.Delete(FilePath);
    }

    string FilePath => Path.Combine(_player.Device.DataFolder, "reports.jsonl");

    public void Dispose() => _player.Dispose();

    [Fact]
    public void What_cannot_be_written_costs_no_other_report()
    {
        // A line cut off in the middle, as a killed game leaves it. The next report must begin a
        // line of its own, so it is found at index 1, after the broken piece.
        File.WriteAllText(FilePath, "{\"time\":1,\"to\":\"clo");
        Send("one");
        Assert.Equal("cloud one", ReportLines.TitleOf(_player.ReadReports()[1]));

        File.Delete(FilePath);
        // A folder in the place of the file makes writing fail. Two lost reports give one error,
        // and they are not written later.
        Directory.CreateDirectory(FilePath);
        Send("two");
        Send("three");
        Assert.Single(_player.Errors);
        Directory.Delete(FilePath);
        Send("four");
        Assert.Equal(["cloud four"], _player.ReadReports().Select(ReportLines.TitleOf));
    }

    [Fact]
    public void A_server_hears_everything_in_its_order_but_what_it_refuses()
    {
        List<string> heard = [];
        int code = 0;
        var outside = _game.Remote.Outside;
        outside.Settings.Reports.Server = $"{GameServer.Address}/reports";
        outside.GameServer.Answer(
            "/reports",
            line =>
            {
                heard.Add(ReportLines.TitleOf(line));
                // A 503 is tried again, so "one" is heard twice and before the rest. A 400 is
                // final: "bad" is heard once and does not hold up "two".
                return new ServerReply(line.Contains("bad") ? 400 : code, "");
            }
        );
        code = 503;
        Send("one");
        code = 200;
        Send("bad");
        Send("two");
        _player.Wait(1);
        Assert.Equal(["cloud one", "cloud one", "cloud bad", "cloud two"], heard);
    }

    void Send(string what)
    {
        _game.Remote.Outside.Reports.Send(new("cloud", what, new Dictionary<string, object?>()));
        _player.Wait(0.1f);
    }
}
