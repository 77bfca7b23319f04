using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Engine;

namespace TessaSort.Social;

/// <summary>Who the player is to others, and who they are to him.</summary>
public sealed class SocialContent
{
    public SocialContent(Device device, RemoteContent remote)
    {
        var random = device.World.Random;
        UserProfile = new(remote.App.Level, random);
        var facebook = remote.AccountConnectAuthStatus.ConnectSystems.First(system =>
            system.AccountConnectType == AccountConnectType.Facebook
        );
        UserProfileAvatars = new(UserProfile, facebook, random);
        CountryFlags = new(UserProfile, random);
        UserNameValidation = new(UserProfile);
        UserFrameValidation = new(UserProfileAvatars);
        ProfileAddonConfig = new(remote.App.UserId, UserProfileAvatars);
    }

    public UserProfile UserProfile { get; }

    public UserProfileAvatars UserProfileAvatars { get; }

    public CountryFlags CountryFlags { get; }

    public UserNameValidation UserNameValidation { get; }

    public UserFrameValidation UserFrameValidation { get; }

    public ProfileAddonConfig ProfileAddonConfig { get; }

    public void Connect(RemoteContent remote, AnalyticsContent analytics)
    {
        remote.FirebaseRemoteData.Add(ProfileAddonConfig);
        remote.IPAddressInfoSystem.CountryFound.Handler += UserProfile.SetCountry;
        analytics.Tracker.Blocks.Add(() => new ProfileValues { Name = UserProfile.Name, BadgeId = UserProfile.BadgeId });
    }
}
