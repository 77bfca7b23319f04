using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>
/// Where the player writes his name. It takes no character that others could not read. Whatever else is wrong is explained when he is done,
/// and his old name stays.
/// </summary>
sealed class NameField : TextField
{
    const float LargestText = 60;
    const float SmallestText = 36;

    readonly UserProfile _profile;
    string? _given;

    public NameField(UserProfile profile)
    {
        _profile = profile;
        MostLength = 16;
        Hint.KeyWord = ChangeNameViewTypeNameHere;
        Accepts = UsernameValidator.IsValidUsername;
        Changed = _ => Fit();
        Refused = () => Explain(ChangeNameViewCharNotSupported);
    }

    /// <summary>How much higher than the field one reads what is wrong.</summary>
    public float FloaterHeight { get; init; }

    bool IsValidLength => UsernameValidator.IsValidLength(Text);

    /// <summary>Begins with the name that the player has.</summary>
    public void ShowName()
    {
        Text = _profile.Name;
        _given = Text;
        Fit();
    }

    /// <returns>The player has this name now. One that he has left as it was may also be longer or shorter than those that he could write.</returns>
    public bool Keep() => Text == _given || IsValidLength && _profile.SetUserName(Text);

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

    // A long name is smaller, so that all of it can be read.
    void Fit()
    {
        float width = new Lettering(Lettering.Literal(Text), Tone.Text(LargestText)).Size.X;
        TextSize = Math.Clamp(LargestText * Room / width, SmallestText, LargestText);
    }

    void Explain(LocalizationKeywords text) => GenericFloaterView.Create(text, Middle.Y + FloaterHeight);
}
