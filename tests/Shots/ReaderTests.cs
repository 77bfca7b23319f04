/*
 * Runs Reader.FaultsOf on each listed page in German and then in Russian, and passes only if both
 * results are empty; a fault in German ends the test before Russian is looked at.
 */
namespace TessaSort.Shots.Tests;

/// <summary>The screens that players see most have room for the longest words.</summary>
public sealed class ReaderTests
{
    [Theory]
    [InlineData("menu")]
    [InlineData("menu-full")]
    [InlineData("level")]
    [InlineData("level-won")]
    [InlineData("booster-new")]
    [InlineData("settings")]
    [InlineData("profile")]
    [InlineData("store-sections")]
    [InlineData("album")]
    [InlineData("album-set")]
    [InlineData("album-shop")]
    [InlineData("league")]
    [InlineData("offer-lives")]
    [InlineData("offer-tree")]
    public void All_words_can_be_read(string page)
    {
        Assert.Empty(Reader.FaultsOf(page, "de"));
        Assert.Empty(Reader.FaultsOf(page, "ru"));
    }
}
