/*
 * Puts names through both the check and the cleaning of UsernameValidator: letters of several
 * scripts and digits stay, while hyphens, spaces and emoji are cut out.
 */
using TessaSort.App;

namespace TessaSort.Tests.App;

public sealed class UsernameValidatorTests
{
    /// <summary>
    /// The three escaped characters are Hangul fillers: letters to Unicode, yet they draw nothing,
    /// so a plain letter test would let an unseen name through.
    /// </summary>
    [Theory]
    [InlineData("Ada99", true, "Ada99")]
    [InlineData("Анна", true, "Анна")]
    [InlineData("Jean-Luc", false, "JeanLuc")]
    [InlineData("Ada Bee", false, "AdaBee")]
    [InlineData("Ada🙂", false, "Ada")]
    [InlineData("민수", true, "민수")]
    [InlineData("奈々", true, "奈々")]
    [InlineData("A-b", false, "UserId7661")]
    [InlineData("\u3164\u1160\uFFA0", false, "UserId7661")]
    [InlineData("", false, "UserId7661")]
    public void A_name_has_only_letters_and_digits(string name, bool isValid, string cleaned)
    {
        Assert.Equal(isValid, UsernameValidator.IsValidUsername(name));
        Assert.Equal(cleaned, UsernameValidator.RemoveInvalidCharacters(name));
    }
}
