using TessaSort.App;

namespace TessaSort.Social;

/// <summary>Looks once in every run whether the stored name may still be seen by others, and mends it.</summary>
public sealed class UserNameValidation(UserProfile profile)
{
    /// <summary>This run has looked.</summary>
    public Bool UserNameValidated { get; } = new();

    /// <summary>The player lost his name, and has to choose another.</summary>
    public DBBool UserProfileNameReset { get; } = new("UserProfileNameReset", DBCollection.UserState);

    public void Validate()
    {
        if (UserNameValidated)
            return;
        string name = profile.Name;
        if (!UsernameValidator.IsValidUsername(name))
        {
            name = UsernameValidator.RemoveInvalidCharacters(name);
            if (name == UserInfo.DefaultUserName)
            {
                profile.UserProfileFtueShown.SetValue(false);
                UserProfileNameReset.SetValue(true);
            }
            profile.SetUserName(name);
        }
        if (!ProfanityCheck.IsValid(name))
        {
            profile.UserProfileFtueShown.SetValue(false);
            profile.SetUserName(UserInfo.DefaultUserName);
        }
        UserNameValidated.SetValue(true);
    }
}
