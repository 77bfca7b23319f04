using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Play;
using TessaSort.Tests.Events;

namespace TessaSort.Tests.App;

/// <summary>What two devices may both give their player he gets once, whatever they know of each other.</summary>
[Long]
public sealed class SharedRewardsTests : IDisposable
{
    static readonly DateTime Monday = new(2026, 12, 14, 8, 0, 0);

    readonly string _folder = Directory.CreateTempSubdirectory("tessasort-").FullName;
    readonly SteppedTime _time = new();
    readonly SharedGame _desk;
    readonly SharedGame _lap;

    public SharedRewardsTests()
    {
        _time.Advance(Monday - _time.Calendar.DateTime);
        _desk = new(Path.Combine(_folder, "desk"), Describe, _time);
        _desk.Player.Wait(3);
        _desk.Meet();
        _lap = new(Path.Combine(_folder, "lap"), Describe, _time, _desk);
        _lap.Player.Wait(3);
        _lap.Meet();
    }

    public void Dispose()
    {
        _lap.Dispose();
        _desk.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void They_know_each_other()
    {
        _lap.Game.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(77, RewardTypes.Coins)));
        int coins = _lap.Game.Economy.Coin.Balance;
        _lap.Meet();
        _desk.Meet();
        Assert.Equal((60, coins), (_lap.Game.App.Level.Value, _desk.Game.Economy.Coin.Balance));
    }

    static void Describe(Device device)
    {
        AllEventsTests.Describe(device);
        device.Preferences.SetInt("Level", 60);
    }
}
