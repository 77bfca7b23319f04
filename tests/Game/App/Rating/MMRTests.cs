using TessaSort.App;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class MMRTests : IDisposable
{
    readonly Player _player;
    MMRConfig _rating = null!;

    public MMRTests() =>
        _player = new(device =>
        {
            Statics.Begin(device);
            _rating = new(new("MMRConfig", DBCollection.RemoteConfig));
            return null;
        });

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_hard_level_earns_more_and_a_lost_easy_one_costs_more()
    {
        _rating.LevelStarted("unknown");
        _rating.LevelCompleted();
        Assert.Equal(1005, _rating.CurrentMMR);
        _rating.LevelFailed();
        Assert.Equal(985, _rating.CurrentMMR);
        for (int i = 0; i < 300; i++)
            _rating.LevelCompleted();
        Assert.Equal(2000, _rating.CurrentMMR);
        for (int i = 0; i < 100; i++)
            _rating.LevelFailed();
        Assert.Equal(800, _rating.CurrentMMR);
    }

    [Theory]
    [InlineData(23, 1000)]
    [InlineData(25, 995)]
    [InlineData(900, 995)]
    public void Who_stays_away_loses_a_little_once(int hours, float rating)
    {
        _rating.LevelStarted("unknown");
        _player.Time.Calendar += TimeSpan.FromHours(hours);
        _rating.LevelStarted("unknown");
        _rating.FetchComplete();
        Assert.Equal(rating, _rating.CurrentMMR);
    }

    [Fact]
    public void Fail_rates_are_read_from_a_table_with_odd_lines()
    {
        var rates = MMRConfig.ExtractFailRateOfLevels("Level,FailRate\nHeart,12%\n\nRing, 8 %\nHeart,20%\nBad,many\nThree,1,2\n");
        Assert.Equal([("Heart", 0.2f), ("Ring", 0.08f)], rates.Select(rate => (rate.Key, rate.Value)));
    }
}
