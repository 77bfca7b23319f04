using TessaSort.App;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>
/// Where the player writes his name. It takes no character that others could not read. Whatever else is wrong is explained when he is done,
/// and his old name stays.
/// </summary>
sealed class NameField : TextField
{
    const int MIN_NAME_LENGTH = 3;

    readonly UserProfile _profile;

    public NameField(UserProfile profile)
    {
        _profile = profile;
        MostLength = 16;
        Hint.KeyWord = ChangeNameViewTypeNameHere;
        Accepts = UsernameValidator.IsValidUsername;
        Refused = () => Explain(ChangeNameViewCharNotSupported);
    }

    /// <summary>How much higher than the field one reads what is wrong.</summary>
    public float FloaterHeight { get; init; }

    bool IsValidLength => Text.Length >= MIN_NAME_LENGTH;

    /// <returns>The player has this name now.</returns>
    public bool Keep() => IsValidLength && _profile.SetUserName(Text);

    /// <summary>The player is done with it. Unless it is his name now, he learns why and goes on writing.</summary>
    public bool Finish()
    {
        if (Keep())
        {
            Unfocus();
            return true;
        }
        Explain(IsValidLength ? ChangeNameViewEnterValidUserName : ChangeNameViewType3Char);
        Focus();
        return false;
    }

    void Explain(LocalizationKeywords text) => GenericFloaterView.Create(text, Middle.Y + FloaterHeight);
}
