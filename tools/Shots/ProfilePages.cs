/*
 * Registers pages for avatars, frames, the profile, the change of name and the statistics. Some
 * build social content of their own and add a plain page to the root; others open a view over the
 * menu through OverMenu, whose callback gets the screens and prepares them before it makes the
 * view. Player fills those screens with the figures of somebody who has played for a while, and
 * Rival supplies another person. Pages that need input schedule it on the root with After, as the
 * view must have been opened first.
 */
using TessaSort.Analytics;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Screens;
using TessaSort.Services;
using TessaSort.Social;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Shots;

/// <summary>Who the player is, and who others are.</summary>
static class ProfilePages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        // The place of a face in the catalogue serves as its avatar id, so there is one user for
        // each entry. The frames below work in the same way, and there each user also has his own
        // frame unlocked.
        pages["faces"] = device =>
            ShowPlayers(device, catalogue => catalogue.AvatarInfo.Index().Select(face => new UserInfo { AvatarId = face.Index }));
        // Each moves as it does for whoever was given it.
        pages["frames"] = device =>
            ShowPlayers(
                device,
                catalogue =>
                    catalogue
                        .FramesInfo.Index()
                        .Select(frame => new UserInfo
                        {
                            AvatarId = frame.Index,
                            FrameId = frame.Index,
                            UnlockedFrames = [frame.Index],
                        })
            );
        pages["players"] = device =>
        {
            var social = new SocialContent(device, new(device, new(device)));
            // Badges name only their collection. The picture is looked up in this holder, so the
            // collection must be registered before the page is built.
            social.UserProfileAvatars.BadgesHolder.Add(CollectionType.Spring, new BadgeInfo { ImageSprite = Stars.Smiling });
            List<UserBadgeInfo> badges = [new() { CollectionType = CollectionType.Spring }];
            // The badge is added before it is chosen by its index 0, and likewise frame 3 below is
            // added before it is worn.
            social.UserProfile.AddBadge(badges[0]);
            social.UserProfile.SetBadgeId(0);
            social.UserProfile.AddFrame(3);
            social.UserProfile.SetFrameId(3);
            // Names that strain the layout: markup left open, a link, a script that runs from
            // right to left, others beyond Latin, and one of sixty wide letters.
            string[] names =
            [
                "Yuna",
                "Frida",
                "<size=200>Leo",
                "<link=https://leo.invalid>Leo</link>",
                "محمد",
                "さくら",
                "Иван",
                "W".PadRight(60, 'W'),
            ];
            // Eight names give avatars 4 to 11 and frames 1 to 8. The remainder is taken before
            // the subtraction, so even places get badge -1, which is no index in the list, and odd
            // places get 0, its only entry. The users share that one list.
            device.World.Root.Add(
                new PlayersPage(
                    social,
                    [
                        .. names
                            .Index()
                            .Select(name => new UserInfo
                            {
                                Name = name.Item,
                                AvatarId = 4 + name.Index,
                                FrameId = name.Index + 1,
                                UnlockedBadges = badges,
                                CurrentBadgeId = name.Index % 2 - 1,
                            }),
                    ]
                )
            );
        };
        pages["profile"] = device => OverMenu(device, screens => new UserProfileView(Player(screens).Social));
        pages["profile-picture"] = device => AccountPictures(device, isSignedIn: false);
        pages["profile-picture-worn"] = device => AccountPictures(device, isSignedIn: true);
        pages["profile-frames"] = device =>
        {
            OverMenu(device, screens => new UserProfileView(Player(screens).Social));
            // Waits until the profile has been opened, since the lookup inside must find it.
            device.World.Root.After(
                0.5f,
                () =>
                {
                    var tabs = device.World.Root.Find<UserProfileView>()!.Find<TabBar>()!;
                    tabs.Chosen = 1;
                    // The handler is called by hand after Chosen has been set, so that it runs
                    // when the bar already stands on the new tab.
                    tabs.Changed!(1);
                }
            );
        };
        // Two faces have opened since the player last looked.
        pages["profile-new"] = device =>
            OverMenu(
                device,
                screens =>
                {
                    // Set before the view is made. Player changes and returns the same screens, so
                    // the view reads this very count.
                    screens.Social.UserProfileAvatars.UnClaimedAvatars.SetValue(2);
                    return new UserProfileView(Player(screens).Social);
                }
            );
        pages["profile-name"] = device => OverMenu(device, screens => new ChangeNameView(screens.Social));
        // The player changes his name to one that is too short.
        pages["profile-name-short"] = device =>
        {
            OverMenu(device, screens => new UserProfileView(Player(screens).Social));
            device.World.Root.After(0.5f, () => device.World.Root.Find<TextField>()!.Focus());
            // Player has named him "Robin", so three strokes from the end of the name leave "Ro".
            // They come after the focus at 0.5 seconds and before Enter at 0.8.
            for (int i = 0; i < 3; i++)
                device.World.Root.After(0.6f, () => device.World.Of<Keyboard>().Press(EditKey.Back));
            device.World.Root.After(0.8f, () => device.World.Of<Keyboard>().Press(EditKey.Enter));
        };
        // A win has opened a face, which flies to the player's corner.
        pages["profile-unlock"] = device =>
        {
            Menu(device, hasNewFace: true);
            // Runs at once and not after a delay, so Menu must already have put its view under the
            // root, or the lookup yields null and the call throws.
            device.World.Root.Find<MainMenuView>()!.ShowMenuAndHeader(isLevelComplete: true);
        };
        // He writes what nobody could read.
        pages["profile-name-wrong"] = device =>
        {
            OverMenu(device, screens => new ChangeNameView(screens.Social));
            device.World.Root.After(0.5f, () => device.World.Of<Keyboard>().Type("Robin"));
            // The space is typed on its own, a tenth of a second after the word, and so reaches
            // the field as a separate input.
            device.World.Root.After(0.6f, () => device.World.Of<Keyboard>().Type(" "));
        };
        pages["stats"] = device => OverMenu(device, screens => new UserStatsView(Player(screens)));
        // Somebody else, on an evening on which there is everything to be proud of.
        pages["stats-other"] = device =>
            OverMenu(
                device,
                screens =>
                {
                    // Ignores its argument, so the icon stays the same whatever league the rival
                    // is in.
                    screens.Social.LeagueIcon = static _ => RewardTypes.GoldPass.Icon;
                    // Six more figures lengthen the list. They must be added before the view is
                    // made, and their own value is a constant 0.
                    for (int i = 0; i < 6; i++)
                        screens.Level.UserStats.Figures.Add(
                            new(new Art("gift"), StatsViewBestStreakTxt, static () => 0, nameof(PlayerCounts.RacesWon))
                        );
                    return new UserStatsView(screens, Rival);
                }
            );
    }

    // He has played for a while.
    static ScreensContent Player(ScreensContent screens)
    {
        // Writes into the screens it is given and returns them, so that a call can stand inside
        // the argument of a view's constructor.
        var (social, stats) = (screens.Social, screens.Level.UserStats);
        social.UserProfile.SetUserName("Robin");
        social.UserProfile.SetAvatarId(0);
        social.UserProfile.SetFrameId(2);
        // The figures agree with each other: 83 won and 17 lost make 83 of 100, 27 first tries are
        // among the 83, and the current streak of 3 stays below the best of 14.
        stats.LifetimeLevelsCompleted.SetValue(83);
        stats.LifetimeLevelsFailed.SetValue(17);
        stats.LifetimeFirstAttemptLevelComplete.SetValue(27);
        stats.LifetimeStacksPlaced.SetValue(12_345);
        stats.BestWinStreak.SetValue(14);
        stats.CurrentWinStreak.SetValue(3);
        return screens;
    }

    static void ShowPlayers(Device device, Func<UserProfileAvatars, IEnumerable<UserInfo>> players)
    {
        // The callback gets the same avatars as the page, so ids taken from the catalogue match
        // what the page draws.
        var avatars = new SocialContent(device, new(device, new(device))).UserProfileAvatars;
        device.World.Root.Add(new FacesPage(avatars, players(avatars)));
    }

    static void AccountPictures(Device device, bool isSignedIn)
    {
        // Pictures are only fetched while the time is known.
        device.Preferences.SetInt("DebugServerTimeDisabled", 1);
        OverMenu(
            device,
            screens =>
            {
                var social = Player(screens).Social;
                // A function that makes the avatar for whichever listener asks. It is assigned
                // before the view is constructed, so that it is there when wanted.
                social.SocialAvatar = listener => new AccountConnectSystemFBAvatar(screens.GameLogin, social.UserProfileAvatars, listener);
                if (isSignedIn)
                {
                    // Needs at least one connect system, as the first is taken by index.
                    screens.GameLogin.ConnectSystems[0].AccountUserId.SetValue("robin");
                    social.UserProfile.SetImageUrl(AccountPicture.Of("Robin").Url);
                    // Replaces the avatar 0 that Player has set, so it must come after that call.
                    social.UserProfile.SetAvatarId(Social.UserProfileAvatars.SPEACIAL_AVATAR_ID);
                }
                return new UserProfileView(social);
            }
        );
    }

    /// <summary>
    /// Makes a new row at each read, so changes to one do not reach the next. The markup in the
    /// name is there to be shown to the view as somebody might have typed it.
    /// </summary>
    static LeaderboardRow Rival =>
        new()
        {
            Level = 1234,
            CountryCode = "AT",
            WinRate = 83,
            FirstTryWins = 270,
            LifetimeStacksPlaced = 12_345,
            BestWinStreak = 14,
            CurrentLeagueIndex = 2,
            RacesWon = 17,
            AchievementsCompletedCount = 23,
            UserInfo = new()
            {
                Name = "<size=300>Bella</size>",
                AvatarId = 13,
                FrameId = 4,
            },
        };
}
