using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Level;
using TessaSort.Social;

namespace TessaSort.Shots;

/// <summary>What is seen of the leagues.</summary>
static class LeaguePages
{
    static readonly string[] Names =
    [
        "Oliver",
        "Mia",
        "Haruto",
        "Chiara",
        "Noah",
        "Yuna",
        "Frida",
        "Leo",
        "Amélie",
        "Mateo",
        "Zoë",
        "Iwan",
        "<b>Tom</b>",
        "さくら",
        "Lukas",
        "Nora",
        "Emil",
        "Olga",
        "Hugo",
        "Lena",
    ];

    /// <summary>What is fought for in each of them.</summary>
    public static Node Trophies()
    {
        var grid = new Grid { Columns = 3, Spacing = 40 };
        for (int i = 0; i < 7; i++)
            grid.Add(new Widget { Size = new(360), Picture = LeagueTrophies.Of(i) });
        return new Canvas
        {
            Children =
            [
                new Widget { Anchor = Anchor.Fill, Picture = new Gradient(Color.Rgb(0x7FB8FF), Color.Rgb(0xA9B6FF), Color.Rgb(0xD3B4FF)) },
                grid,
            ],
        };
    }

    /// <summary>A table of fifty in which the player has just won a level and gone up from one place to another.</summary>
    public static LeagueRankings Table(SocialContent social, int last, int current)
    {
        const int players = 50;
        int score = players - current + 12;
        var rivals = Enumerable
            .Range(1, players - 1)
            .Select(place => new LeagueRankInfo(
                new()
                {
                    Name = Names[place % Names.Length],
                    CountryCode = new[] { "DE", "US", "GB", "BR", "SE" }[place % 5],
                    AvatarId = (place * 7) % 23,
                    FrameId = place % 4 == 0 ? place % 9 : 0,
                },
                0,
                place < current ? score + current - place
                    : place < last ? score - (place * 2 < last + current ? 0 : 1)
                    : score - 2 - (place - last),
                IsUser: false
            ));
        return new(rivals, social.UserProfile.UserInfo, score);
    }

    /// <summary>A won level on whose card the player climbs.</summary>
    public static LevelCompleteView Won(Device device, LevelContent level, int last, int current)
    {
        var screens = Screens(device, level);
        return Won(level, () => new LeagueRankLevelCompleteView(screens, Table(screens.Social, last, current)));
    }

    /// <summary>A won level after the end of the player's league.</summary>
    public static LevelCompleteView WonTooLate(Device device, LevelContent level, int rank)
    {
        var screens = Screens(device, level);
        Play(screens, league: 1, rank, isOver: true);
        return Won(level, () => new LeagueTabLevelCompleteView(screens));
    }

    /// <summary>Somebody who has a league since three days.</summary>
    /// <param name="rank">About where he stands there.</param>
    public static LeagueScreens Play(LeagueScreens screens, int league, int rank, bool isOver = false)
    {
        var leagues = screens.Leagues;
        screens.Social.UserProfile.SetUserName("Robin");
        leagues.LeagueInfoPopupShown.SetValue(true);
        leagues.LevelCompleted();
        var start = LeaguesTimer.CurrentTime - TimeSpan.FromDays(isOver ? 8 : 3.4f);
        leagues.Change(run =>
        {
            run.CurrentLeague = league;
            run.LeaderboardStartTimeString = LeaguesTimer.Write(start);
            run.LeaderboardTimeString = LeaguesTimer.Write(start.AddDays(7));
            run.Bots = new();
        });
        leagues.UpdateLeagueRankings();
        int score = leagues.Rankings!.RankInfos[rank - 1].Score;
        leagues.Change(run => run.LeagueProgress = score);
        return screens;
    }

    static LeagueScreens Screens(Device device, LevelContent level)
    {
        var social = new SocialContent(device, new(device, level.App));
        social.UserProfile.SetUserName("Robin");
        var leagues = new LeaguesSystem(level, social, new(device.World.Random));
        leagues.LeagueInfoPopupShown.SetValue(true);
        return new(leagues, social, level);
    }

    static LevelCompleteView Won(LevelContent level, Func<Widget> makeLeague)
    {
        level.MakeLeague = makeLeague;
        return new(Nobody.Instance, level, 120, level.CollectGains(120));
    }
}
