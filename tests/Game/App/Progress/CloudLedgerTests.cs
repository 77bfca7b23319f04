/*
 * Checks how CloudLedger joins a device's values with those in the cloud, using four variables
 * with different joins and a dictionary in place of the cloud. The player's start callback makes
 * the variables and returns null, so no game runs. A test sets the local values, merges the
 * cloud's into them through DBManager, and reads the variables again. Since these are held in
 * static state, Dispose forgets it once the player is gone.
 */
using TessaSort.App;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;

namespace TessaSort.Tests.App;

public sealed class CloudLedgerTests : IDisposable
{
    const string Tom = "tom";

    readonly Player _player;
    DBInt _coins = null!;
    DBInt _wins = null!;
    DBBool _music = null!;
    DBString _bought = null!;

    public CloudLedgerTests() =>
        _player = new(device =>
        {
            Statics.Begin(device);
            _coins = new("Coins", DBCollection.UserState) { Join = Join.Sum };
            _wins = new("Wins", DBCollection.UserState) { Join = Join.Count };
            _music = new("Music", DBCollection.Others, true);
            _bought = new("Bought", DBCollection.UserState) { Join = Join.Union };
            return null;
        });

    public void Dispose()
    {
        _player.Dispose();
        Statics.Forget();
    }

    // Until now each device had counts and settings of its own, and wrote them over those of the other.
    [Fact]
    public void Who_updates_one_device_after_the_other_has_no_less_on_either()
    {
        var cloud = new Dictionary<string, object?>
        {
            ["Coins"] = 300L,
            ["Wins"] = 54L,
            ["Music"] = 1L,
        };
        var desk = Old();
        var laptop = Old();
        // The ledger knows of 300 earned coins, so desk's 310 add 10 to the cloud's 300. Of the
        // wins the larger number stays, 500 and not 554.
        Assert.Equal((310, 500, false), Play(desk, coins: 310, wins: 500, music: false));
        // Laptop has earned 5 since its 300, which makes 315 with the cloud's 310.
        Assert.Equal((315, 500, true), Play(laptop, coins: 305, wins: 54, music: true));
        Assert.Equal((315, 500, false), Play(desk, coins: 310, wins: 500, music: false));
        // An older device does not know when he has chosen what.
        (cloud["Music"], cloud["Wins"]) = (1L, 54L);
        // Only the plain values were set back, not the choices beside them. So Music stays false
        // though the cloud says 1, and 500 wins outweigh 54.
        Assert.Equal((315, 500, false), Play(desk, coins: 315, wins: 500, music: false));
        // What he chooses from now on he has on both.
        Assert.Equal((315, 501, false), Play(laptop, coins: 315, wins: 501, music: false));
        Assert.Equal((315, 501, true), Play(desk, coins: 315, wins: 500, music: true));
        // Laptop's false is what it had before and no new choice, so the true from desk stands.
        Assert.Equal((315, 501, true), Play(laptop, coins: 315, wins: 501, music: false));

        static CloudLedger Old() => Json.Read<CloudLedger>("""{"UserId": "tom", "Earned": {"Coins": 300}, "Saves": {"desk": 3}}""");

        (int, int, bool) Play(CloudLedger ledger, int coins, int wins, bool music)
        {
            _player.Wait(1);
            Set(coins, wins, music);
            // The merge needs this device's values, so Set has to come first; loading then puts
            // the joined ones into the variables.
            DBManager.LoadJsonData(ledger.Merge(Tom, cloud, isNew: false));
            var values = DBManager.Shared.Select(static entry => KeyValuePair.Create(entry.Key, (object?)entry.Value.GetValue())).ToList();
            var write = ledger.Send(Tom, "desk", values);
            ledger.Arrived("desk");
            // Whole numbers go back as long, the type in which the cloud's dictionary began.
            foreach (var (key, value) in values)
                cloud[key] = value is int number ? (long)number : value;
            var choices = cloud.GetValueOrDefault(CloudLedger.CHOICES_KEY) as Dictionary<string, object?> ?? [];
            // Choices are written key by key, so those that this write does not name stay.
            foreach (var (key, value) in (Dictionary<string, object?>)write.Fields[CloudLedger.CHOICES_KEY]!)
                choices[key] = value;
            cloud[CloudLedger.CHOICES_KEY] = choices;
            return (_coins, _wins, _music);
        }
    }

    [Fact]
    public void What_an_older_version_did_not_join_comes_together()
    {
        _bought.SetValue("hat,");
        var ledger = Json.Read<CloudLedger>("""{"UserId": "tom", "Earned": {"Coins": 300}, "Saves": {"desk": 3}}""");
        DBManager.LoadJsonData(ledger.Merge(Tom, new Dictionary<string, object?> { ["Bought"] = "scarf," }, isNew: false));
        // The cloud's items come first, then those that only the device has.
        Assert.Equal("scarf,hat,", _bought);
    }

    [Fact]
    public void Nothing_of_one_player_goes_over_to_another()
    {
        Set(coins: 900, wins: 90, music: false);
        var ledger = new CloudLedger { UserId = "guest", Known = { ["Coins"] = 100L } };
        // With isNew the coins are the cloud's 7, without the guest's 900, and the wins, which the
        // cloud lacks, fall to 0.
        DBManager.LoadJsonData(ledger.Merge(Tom, new Dictionary<string, object?> { ["Coins"] = 7L }, isNew: true));
        // How the device sounds is the device's.
        Assert.Equal((7, 0, false), (_coins.Value, _wins.Value, _music.Value));
    }

    void Set(int coins, int wins, bool music)
    {
        _coins.SetValue(coins);
        _wins.SetValue(wins);
        _music.SetValue(music);
    }
}
