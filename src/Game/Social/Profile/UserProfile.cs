using TessaSort.App;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.Social;

/// <summary>Who the player is to others: his name, his face, and what he wears. Every change is kept at once.</summary>
public sealed class UserProfile(DBInt gameLevel, DBString country, Random random)
{
    UserInfo? _userInfo;
    string _parsed = "";

    public DBString ProfileSaveString { get; } = new("ProfileSave", DBCollection.UserState) { Join = Join.Of<UserInfo>(UserInfo.Join) };

    /// <summary>He was asked for his name.</summary>
    public DBBool UserProfileFtueShown { get; } = new("UserProfileFtueShown", DBCollection.UserState);

    /// <summary>From where on others see him. Out of reach as long as there is nobody to see him.</summary>
    public Int LeaguesUnlockLevel { get; } = new(int.MaxValue);

    /// <summary>The whole record. It follows the stored text, which the cloud may replace.</summary>
    public UserInfo UserInfo
    {
        get
        {
            if (_userInfo is { } known && _parsed == ProfileSaveString)
                return known;
            _parsed = ProfileSaveString;
            if (Json.TryRead<UserInfo>(_parsed, out _userInfo))
                return _userInfo;
            // Sets aside what nobody can read.
            _userInfo = ProfileSaveString.Read<UserInfo>();
            _userInfo.Init(random, country);
            Save();
            return _userInfo;
        }
    }

    public string Name => UserInfo.Name;

    public int AvatarId => UserInfo.AvatarId;

    public int FrameId => UserInfo.FrameId;

    public int BadgeId => UserInfo.CurrentBadgeId;

    public string CountryCode => UserInfo.CountryCode;

    public string ImageURL => UserInfo.ProfileImageURL;

    public IReadOnlyList<UserBadgeInfo> UnlockedBadges => UserInfo.UnlockedBadges;

    public IReadOnlyList<int> UnlockedFramesId => UserInfo.UnlockedFrames;

    public string FullCountryName => CustomUtilities.GetFullCountryNameFromCode(CountryCode);

    public bool HasDefaultUserName => string.IsNullOrWhiteSpace(Name) || Name == UserInfo.DefaultUserName;

    public void Save()
    {
        ProfileSaveString.Write(UserInfo);
        _parsed = ProfileSaveString;
    }

    /// <returns>The name is one that others may see; any other is left alone.</returns>
    public bool SetUserName(string name)
    {
        if (!ProfanityCheck.IsValid(name) || !UsernameValidator.IsValidUsername(name))
            return false;
        Change(user => user.Name = name);
        return true;
    }

    /// <summary>Who has not said how he wants to be called has the name of his account. Its picture is for him to choose.</summary>
    public void Meet(SignedIn account)
    {
        if (HasDefaultUserName)
            SetUserName(UsernameValidator.RemoveInvalidCharacters(account.Name));
        SetImageUrl(account.PictureUrl);
    }

    public void SetCountry(string code) => Change(user => user.CountryCode = code);

    public void SetAvatarId(int id) => Change(user => user.AvatarId = id);

    public void SetImageUrl(string url) => Change(user => user.ProfileImageURL = url);

    public void SetBadgeId(int id) => Change(user => user.CurrentBadgeId = id);

    public void SetFrameId(int id) => Change(user => user.FrameId = id);

    public void AddBadge(UserBadgeInfo badge) => Change(user => user.UnlockedBadges.Add(badge));

    /// <returns>Its place among the player's badges, or -1.</returns>
    public int GetBadgeId(UserBadgeInfo badge) => UserInfo.UnlockedBadges.IndexOf(badge);

    public void AddFrame(int id)
    {
        if (!HasFrame(id))
            Change(user => user.UnlockedFrames.Add(id));
    }

    public void RemoveFrame(int id) => Change(user => user.UnlockedFrames.Remove(id));

    public bool HasFrame(int id) => UserInfo.UnlockedFrames.Contains(id);

    /// <summary>Whether it is time to ask for his name.</summary>
    public bool CanShowFtue()
    {
        if (gameLevel < LeaguesUnlockLevel)
            return false;
        if (!HasDefaultUserName)
            FtueShown();
        return HasDefaultUserName;
    }

    public void FtueShown() => UserProfileFtueShown.SetValue(true);

    void Change(Action<UserInfo> change)
    {
        change(UserInfo);
        Save();
    }
}
