using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.LiveOps;
using TessaSort.Social;

namespace TessaSort.Shots;

/// <summary>The rankings of a player who has won some levels this season.</summary>
static class RankingsPage
{
    public static LeaderboardView Open(Device device, int players = 1000, int wins = 214, int seasons = 3)
    {
        device.Preferences.SetInt("Level", 150);
        device.Preferences.SetInt("DebugServerTimeDisabled", 1);
        device.Preferences.SetText("LeaderboardConfig", File.ReadAllText(Assets.PathOf("remote/LeaderboardConfig.json")));
        var game = new Game(device);
        var system = game.Social.LeaderboardSystem;
        system.SeasonWins.Write(new Dictionary<string, int> { [system.CurrentLeaderboardKey] = wins });
        string userId = game.App.UserId;
        var names = new BotNames(new(7));
        var random = new Random(7);
        List<LeaderboardRow> rows = [.. Enumerable.Range(0, players).Select(i => Row(i, 1 + (int)(900 * MathF.Exp(-i / 260f))))];
        if (players > 5)
            rows[players / 3].UserId = userId;
        game.Remote.Outside.GameServer.Answer("/api/leaderboard/fetch", _ => new { status = "success", data = new { Users = rows } });
        game.Remote.Outside.GameServer.Answer(
            "/api/leaderboard/hall-of-fame",
            _ =>
                new
                {
                    status = "success",
                    data = Enumerable
                        .Range(0, seasons)
                        .ToDictionary(i => ServerTime.GetQuarterStringFromDate(new DateTime(2026, 1, 1).AddMonths(3 * i)), i => rows.Skip(5 * i).Take(i == 1 ? 2 : 10).ToList()),
                }
        );
        return UIView.Open(() => new LeaderboardView(game.Social, userId))!;

        LeaderboardRow Row(int i, int score) =>
            new()
            {
                UserId = $"{i}",
                Score = score,
                UserInfo = new()
                {
                    Name = names.GetRandomNameForRegion(random.Next(12), random.Next(2)),
                    AvatarId = random.Next(20),
                    FrameId = random.Next(6),
                    CountryCode = Enum.GetNames<CountryFlags.CountryCode>()[random.Next(12)],
                },
            };
    }
}
