using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Pictures;
using TessaSort.Level;

namespace TessaSort.Social;

/// <summary>Who the player is to others, and who they are to him.</summary>
public sealed class SocialContent
{
    public SocialContent(Device device, RemoteContent remote)
    {
        var random = device.World.Random;
        Level = remote.App.Level;
        UserProfile = new(remote.App.Level, remote.IPAddressInfoSystem.CountryCode, random);
        var facebook = remote.AccountConnectAuthStatus.ConnectSystems.First(system =>
            system.AccountConnectType == AccountConnectType.Facebook
        );
        UserProfileAvatars = new(UserProfile, facebook, random);
        facebook.Forgotten += UserProfileAvatars.TakeOffPicture;
        CountryFlags = new(UserProfile, random);
        UserNameValidation = new(UserProfile);
        ProfileAddonConfig = new(remote.App.UserId, UserProfileAvatars);
        LeaderboardSystem = new(remote);
        ProfileTabs =
        [
            new(LocalizationKeywords.UserProfileAvatars, () => new UserAvatarSelection(this)),
            new(LocalizationKeywords.UserProfileFrames, () => new UserFrameSelection(this)),
        ];
    }

    public DBInt Level { get; }

    public UserProfile UserProfile { get; }

    public UserProfileAvatars UserProfileAvatars { get; }

    public CountryFlags CountryFlags { get; }

    public UserNameValidation UserNameValidation { get; }

    public ProfileAddonConfig ProfileAddonConfig { get; }

    public LeaderboardSystem LeaderboardSystem { get; }

    /// <summary>The player's button opens what he has done, and not at once what he can change.</summary>
    public DBBool UserStatsViewEnabled { get; } = new("UserStatsViewEnabled", DBCollection.RemoteConfig, true);

    /// <summary>Of the faces that open up to this level the menu has told the player.</summary>
    public DBInt ShownAvatarLevel { get; } = new("ShownAvatarLevel", DBCollection.UserState);

    /// <summary>The lowest, until there are leagues.</summary>
    public Int CurrentLeague { get; } = new();

    /// <summary>How a league is seen. Handed in by the leagues.</summary>
    public Func<int, Picture>? LeagueIcon { get; set; }

    /// <summary>Shows what somebody has done so far, or, without a name, the player himself. Handed in by the screens.</summary>
    public Func<LeaderboardRow?, UIView?> OpenCard { get; set; } = static _ => Unset.Answer<UIView?>(null);

    /// <summary>What the player can choose for himself. Who gives things to be worn hands in where he chooses them.</summary>
    public List<ProfileTab> ProfileTabs { get; }

    /// <summary>The picture that the player's friends know him by, as one of the faces. Handed in by who knows his accounts.</summary>
    public Func<IUserAvatarSelectionListener, UserAvatarSelectionItemBase?> SocialAvatar { get; set; } =
        static _ => Unset.Answer<UserAvatarSelectionItemBase?>(null);

    public void Connect(RemoteContent remote, AnalyticsContent analytics, LevelContent level, AchievementSystem achievements)
    {
        remote.FirebaseRemoteData.Add(ProfileAddonConfig);
        remote.FirebaseRemoteData.Add(UserStatsViewEnabled.Key, UserStatsViewEnabled);
        new MainMenuProfile(this, remote.App).Connect();
        new LeaderboardScreens(this, remote.App).Connect();
        foreach (var account in remote.AccountConnectAuthStatus.ConnectSystems)
        {
            account.Introduced += UserProfile.Meet;
            account.Parted += LeaderboardSystem.Leave;
            account.Stayed += LeaderboardSystem.SaveLeaderboard;
        }
        remote.DeeplinkOfferSystem.Add("userprofile", () => new UserProfileView(this));
        remote.IPAddressInfoSystem.CountryFound.Handler += code =>
        {
            if (code.Length > 0)
                UserProfile.SetCountry(code);
        };
        remote.FirebaseRemoteData.Add(LeaderboardSystem.LeaderboardConfig);
        remote.FirebaseRemoteData.Add(LeaderboardSystem.IsUserStateSavingEnabled.Key, LeaderboardSystem.IsUserStateSavingEnabled);
        remote.Outside.Rivals.Wardrobe = UserProfileAvatars.GetWardrobe;
        LeaderboardSystem.ReadPlayer = new PlayerRecord(this, remote, level, analytics, achievements).Read;
        GameState.LevelCompleted += LeaderboardSystem.LevelComplete;
        analytics.Tracker.Blocks.Add(() =>
            new LeaderboardValues { GlobalRank = LeaderboardSystem.UserGlobalRank, LocalRank = LeaderboardSystem.UserLocalRank }
        );
        analytics.Tracker.Blocks.Add(() =>
            new ProfileValues
            {
                Name = UserProfile.Name,
                BadgeId = UserProfile.BadgeId,
                HasSocialPicture = UserProfile.AvatarId == UserProfileAvatars.SPEACIAL_AVATAR_ID && UserProfile.ImageURL.Length > 0,
            }
        );
    }
}
