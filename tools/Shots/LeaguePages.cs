/*
 * Registers pages for the leagues. Those of a won level go through WonInLeague, which shows a
 * LevelCompleteView with a league card; the others, except for the plain grid of trophies, start a
 * Game and let Play set up a league, its time and the player's rank. Play works on a
 * LeagueScreens, so it serves both the game's own league and the separate one that Screens makes
 * around a LevelContent. Pages that press something after a delay count on the view having opened
 * by then.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Level;
using TessaSort.Social;

namespace TessaSort.Shots;

/// <summary>What is seen of the leagues.</summary>
static class LeaguePages
{
    /// <summary>
    /// Accents, Japanese letters and a name with tags are among them, so the tables are tried with
    /// more than plain letters. Table takes them round by place: place 1 is Mia, place 20 is
    /// Oliver, and place 21 is Mia again.
    /// </summary>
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

    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        // Past three others, past many, onto the podium, up on it, and past nobody.
        pages["league-won"] = device => WonInLeague(device, 8, 5);
        pages["league-won-over"] = device => WonInLeague(device, level => WonTooLate(device, level, rank: 5));
        pages["league-won-next"] = device => WonInLeague(device, level => WonTooLate(device, level, rank: 25));
        // With all that a level can bring.
        pages["league-won-far"] = device =>
            WonInLeague(
                device,
                level =>
                {
                    // Each gain is 3 on top of 4, with room for 9. They are added before Won,
                    // because Won collects the level's gains.
                    for (int i = 0; i < 4; i++)
                        level.Gains.Add(static _ => new(Stars.Smiling, 3) { Room = 9, Before = 4 });
                    return Won(device, level, 31, 12);
                }
            );
        pages["league-won-podium"] = device => WonInLeague(device, 7, 2);
        pages["league-won-first"] = device => WonInLeague(device, 2, 1);
        pages["league-won-nobody"] = device => WonInLeague(device, 50, 50);
        // The player's league in the menu: among many, on the podium, and at the top of all.
        pages["league"] = device => ShowLeague(device, league: 2, rank: 12);
        pages["league-podium"] = device => ShowLeague(device, league: 1, rank: 2);
        pages["league-last"] = device => ShowLeague(device, league: 6, rank: 44);
        // He meets it for the first time, and hears how it works.
        pages["league-new"] = device => ShowLeague(device, league: 0, rank: 30).Leagues.LeagueInfoPopupShown.SetValue(false);
        // How it ends, with a gift and without.
        pages["league-over"] = device => ShowLeague(device, league: 2, rank: 2, isOver: true);
        // He takes it at the fourth second.
        pages["league-claimed"] = device =>
        {
            ShowLeague(device, league: 2, rank: 2, isOver: true);
            device.World.Root.After(4, () => device.World.Root.Find<LeaguesExpireView>()!.Find<Button>()!.Clicked!());
        };
        // He asks what is in a chest.
        pages["league-chest"] = device =>
        {
            ShowLeague(device, league: 2, rank: 12);
            device.World.Root.After(
                4,
                () => ((ITouchable)device.World.Root.Find<LeaguePodium>()!.FindAll<Tappable>().Last()).Tapped(new())
            );
        };
        pages["league-over-promoted"] = device => ShowLeague(device, league: 0, rank: 9, isOver: true);
        pages["league-over-next"] = device => ShowLeague(device, league: 3, rank: 25, isOver: true);
        pages["league-over-down"] = device => ShowLeague(device, league: 3, rank: 44, isOver: true);
        pages["league-road"] = device => UIView.Open(() => new LeaguesTrophiesView(PlayLeague(InLeague(device), league: 2, rank: 12)));
        pages["league-info"] = device => UIView.Open(() => new LeaguesInfoView(PlayLeague(InLeague(device), league: 2, rank: 12)));
        pages["league-trophies"] = device => device.World.Root.Add(Trophies());
    }

    /// <summary>What is fought for in each of them.</summary>
    static Node Trophies()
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
    static LeagueRankings Table(SocialContent social, int last, int current)
    {
        const int players = 50;
        // The rivals' scores are counted from this one. Climbing from 8 to 5, the player has 50 -
        // 5 + 12 = 57. Places 1 to 4 get 61 down to 58, the three he passed get 57, 57 and 56, and
        // from place 8 on it goes down from 55 to 14. The 12 keeps the lowest score above zero as
        // long as last is not smaller than current.
        int score = players - current + 12;
        // Made from the place alone, without chance, so the rivals come out the same each time.
        // Only places divisible by 4 can have a frame other than 0: place 8 gets 8, but 36 gets 0.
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
    static LevelCompleteView Won(Device device, LevelContent level, int last, int current)
    {
        var screens = Screens(device, level);
        return Won(level, () => new LeagueRankLevelCompleteView(screens, Table(screens.Social, last, current)));
    }

    /// <summary>A won level after the end of the player's league.</summary>
    static LevelCompleteView WonTooLate(Device device, LevelContent level, int rank)
    {
        var screens = Screens(device, level);
        Play(screens, league: 1, rank, isOver: true);
        return Won(level, () => new LeagueTabLevelCompleteView(screens));
    }

    /// <summary>Somebody who has a league since three days.</summary>
    /// <param name="rank">About where he stands there.</param>
    static LeagueScreens Play(LeagueScreens screens, int league, int rank, bool isOver = false)
    {
        var leagues = screens.Leagues;
        screens.Social.UserProfile.SetUserName("Robin");
        leagues.LeagueInfoPopupShown.SetValue(true);
        leagues.LevelCompleted();
        // A league lasts 7 days: started 3.4 days ago it has 3.6 left, started 8 days ago it ended
        // a day ago.
        var start = LeaguesTimer.CurrentTime - TimeSpan.FromDays(isOver ? 8 : 3.4f);
        // Emptying the bots before the update keeps those of the earlier league out of the new
        // table.
        leagues.Change(run =>
        {
            run.CurrentLeague = league;
            run.LeaderboardStartTimeString = LeaguesTimer.Write(start);
            run.LeaderboardTimeString = LeaguesTimer.Write(start.AddDays(7));
            run.Bots = new();
        });
        leagues.UpdateLeagueRankings();
        // The player gets the score of whoever stands at that rank, and a tie makes his own place
        // approximate. Ranks count from 1, so 12 reads index 11, and one beyond the table throws.
        int score = leagues.Rankings!.RankInfos[rank - 1].Score;
        leagues.Change(run => run.LeagueProgress = score);
        return screens;
    }

    /// <summary>
    /// A league of its own around a bare level, for the cards that need no Game. The introduction
    /// is marked as seen here too.
    /// </summary>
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
        // Set before the view is made, so that it is in place when the view is built. The view and
        // CollectGains have to get the same 120.
        level.MakeLeague = makeLeague;
        return new(Nobody.Instance, level, 120, level.CollectGains(120));
    }

    static Game InLeague(Device device)
    {
        // Comes first, so that the game starts with the leagues configured.
        Configure(device, "LeaguesConfig");
        return Later(device);
    }

    static LeagueScreens PlayLeague(Game game, int league, int rank, bool isOver = false) =>
        Play(new(game.Leagues, game.Social, game.Level), league, rank, isOver);

    static Game ShowLeague(Device device, int league, int rank, bool isOver = false)
    {
        var game = InLeague(device);
        PlayLeague(game, league, rank, isOver);
        // Only starts the routine; the caller gets the game back while the routine still waits for
        // the menu. league-new relies on this to mark the introduction as unseen after Play has
        // marked it as seen.
        device.World.Root.Run(Show());
        return game;

        IEnumerator<Wait> Show()
        {
            // The pattern also fails while MainMenu is null, so this waits through the start of
            // the game until the menu is filled and free to open a view.
            yield return Wait.Until(() => game.App.MainMenu is { IsFilled: true, Queue.CanOpenView: true });
            game.App.MainMenu.View!.OnTabButtonPressed(MainMenuTabType.Events);
        }
    }

    static void WonInLeague(Device device, int last, int current) => WonInLeague(device, level => Won(device, level, last, current));

    static void WonInLeague(Device device, Func<LevelContent, UIView> card)
    {
        device.Preferences.SetInt("Level", 43);
        Configure(device, "LevelCompleteRemoteConfig", "LeaguesConfig");
        Over(device, card);
    }
}
