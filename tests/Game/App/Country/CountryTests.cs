/*
 * Checks how the game learns its country from the address service and how a region from the
 * settings is matched against that country. The first test runs a whole game over several starts,
 * with an answer that the test controls; the second needs just an open DBManager and a
 * CountryTierInfoSystem of its own.
 */
using TessaSort.App;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class CountryTests : IDisposable
{
    const string Tiers = """{"Tiers":{"Android":{"Tier1":["ca","gb"],"Tier2":["DE"]}}}""";

    /// <summary>
    /// Only the first test makes a player, so this can still be null when Dispose runs.
    /// </summary>
    Player? _player;

    [Fact]
    public void The_country_is_asked_for_until_somebody_knows_it_and_then_never_again()
    {
        Game game = null!;
        int requests = 0;
        // Answer reads this variable when it is called, so changing it changes what the service
        // says from then on.
        string country = "";
        _player = new(device =>
        {
            game = new(device);
            // Has to be set inside the factory, because a restart builds a new game with a new
            // server.
            game.Remote.Outside.GameServer.Answer("/json/", Answer);
            return game;
        });
        _player.Wait(1);
        // A successful status is not enough: with an empty country code the country stays unknown
        // and is asked for again at the next start.
        Assert.Equal("Unknown", game.Remote.IPAddressInfoSystem.CountryName);

        country = "DE";
        _player.Restart();
        _player.Wait(1);
        _player.Restart();
        _player.Wait(1);
        game.Remote.IPAddressInfoSystem.MainMenuOpened();
        _player.Wait(1);
        Assert.Equal(("DE", "Bremen"), (game.Remote.IPAddressInfoSystem.CountryName, game.Remote.IPAddressInfoSystem.RegionName));
        // One request got no country and one got DE. Neither the second restart nor the opened
        // main menu asked again.
        Assert.Equal(2, requests);

        object Answer(string _)
        {
            requests++;
            return new
            {
                status = "success",
                countryCode = country,
                regionName = "Bremen",
                zip = "28195",
            };
        }
    }

    /// <summary>
    /// Case is ignored, and an unknown country counts as nonus but belongs to no tier. A tier that
    /// is not in the list, such as tier3, is not met. Where the list is empty, broken or without
    /// platforms, tier2 is met by default; the empty region passes with an empty list but not with
    /// one that can be read.
    /// </summary>
    [Theory]
    [InlineData("US", Tiers, "us", true)]
    [InlineData("US", Tiers, "ALL", true)]
    [InlineData("US", Tiers, "nonus", false)]
    [InlineData("CA", Tiers, "us", false)]
    [InlineData("CA", Tiers, "tier1", true)]
    [InlineData("CA", Tiers, "tier2", false)]
    [InlineData("CA", Tiers, "tier3", false)]
    [InlineData("CA", Tiers, "", false)]
    [InlineData("", Tiers, "nonus", true)]
    [InlineData("", Tiers, "tier1", false)]
    [InlineData("CA", "", "", true)]
    [InlineData("CA", "{", "tier2", true)]
    [InlineData("CA", """{"Tiers":{}}""", "tier2", true)]
    [InlineData("CA", """{"Tiers":{}}""", "", false)]
    public void A_region_is_met_by_its_countries(string country, string tiers, string region, bool isMet)
    {
        // Opened anew for each row, and before the values that are kept in it are made.
        DBManager.Open(new());
        var countryCode = new DBString("CountryCode", DBCollection.Local, country);
        var system = new CountryTierInfoSystem(countryCode);
        system.CountryTiersDefinitionJson.SetValue(tiers);
        Assert.Equal(isMet, system.IsValidRegion(region, "Android"));
        // "both" gives the same as Android in these rows, while ios fails in all of them, even for
        // ALL.
        Assert.Equal(isMet, system.IsValidRegion(region, "both"));
        Assert.False(system.IsValidRegion(region, "ios"));
    }

    public void Dispose() => _player?.Dispose();
}
