/*
 * Plays out chance histories on two devices that share one clock, one cloud and one player's
 * document, and keeps its own set of orders as the measure of what must survive. The constructor
 * writes the player's state to the cloud before any device is entered. Each step picks a device,
 * enters it, does one thing to it and lets it check itself. At the end both devices run without
 * trouble, in turns, until each has heard the other, and only then are they compared. A second
 * test follows one fixed history about a setting that both devices change.
 */
using TessaSort.Engine.Play;
using TessaSort.Services;

namespace TessaSort.Tests.App;

/// <summary>
/// Two devices play on one player's progress, buy, spend and win, lose the connection, an answer, their preferences or their power. The
/// list of what was bought stands beside the coins and the cards: at every moment all three must tell the same story.
/// </summary>
public sealed class SharedProgressTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("tessasort-").FullName;
    readonly SteppedTime _time = new();
    readonly EmbeddedCloudDocuments _cloud;
    readonly ProgressDevice[] _devices;

    public SharedProgressTests()
    {
        _cloud = new(_folder, _time, new());
        _devices = [.. new[] { "phone", "desk" }.Select(name => new ProgressDevice(name, Path.Combine(_folder, name), _time, _cloud))];
        // Both devices are named in the player's document before either of them plays.
        var allowed = _devices.Select(device => (object?)new Dictionary<string, object?> { ["UserId"] = device.Name }).ToList();
        var state = new Dictionary<string, object?> { ["AllowedDeviceIds"] = allowed, ["Level"] = 1 };
        Task.Run(() => _cloud.Commit([new("UserState", ProgressDevice.Player, state)])).Wait();
    }

    /// <summary>
    /// Each number is a seed of its own, so a history that fails can be played again by its number.
    /// </summary>
    public static TheoryData<int> Histories => [.. Enumerable.Range(0, 12)];

    public void Dispose()
    {
        // The devices go before the cloud they talk to, and the folder with their files goes last.
        foreach (var device in _devices)
            device.Dispose();
        _cloud.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [MemberData(nameof(Histories))]
    public void Whatever_happens_nothing_bought_is_lost_or_counted_twice(int seed)
    {
        // Every choice comes from this one source. One draw more or less in any branch changes all
        // the steps that follow for the same seed.
        var random = new Random(seed);
        var bought = new HashSet<string>();
        for (int step = 0; step < 40; step++)
        {
            var device = _devices[random.Next(2)];
            device.Enter();
            // The draw is 0 to 13. A 7 or an 8 whose one-in-three condition fails falls through to
            // the gift below, together with 9 and 10, while 12 and 13 just let frames pass.
            switch (random.Next(14))
            {
                case < 3:
                    // The step is part of the order, so two purchases can't share a name even when
                    // the drawn number is the same.
                    string order = $"{step}:{random.Next(-4, 20)}";
                    Say($"buys {order}");
                    device.Buy(order);
                    bought.Add(order);
                    if (random.Next(2) == 0)
                        device.Progress.SaveAfterIAP();
                    device.Frames(1);
                    break;
                case < 5:
                    Say("wins");
                    device.App.Level.ApplyChange(1);
                    device.Progress.SaveUserState();
                    device.Frames(1);
                    break;
                case 5:
                    device.Trouble = (Trouble)random.Next(4);
                    Say($"has the trouble {device.Trouble}");
                    break;
                case 6:
                    Say("is killed");
                    device.Restart();
                    break;
                case 7 when random.Next(3) == 0:
                    Say("forgets everything");
                    // What only it knew is gone for good.
                    var others = _devices.Where(other => other != device).SelectMany(other => other.Ordered);
                    // The query runs here, before the restart. An order that only this device held
                    // leaves the expected set, and one that the other also holds stays in it.
                    bought.IntersectWith(others);
                    device.Restart(isNew: true);
                    break;
                case 8 when random.Next(3) == 0:
                    Say("rests for a night");
                    _time.Advance(TimeSpan.FromHours(7));
                    break;
                case < 11:
                    // There are only eight gifts, 100 to 107, so both devices often take the same
                    // one.
                    int gift = 100 + random.Next(8);
                    Say($"takes the gift {gift}");
                    device.Take(gift);
                    device.Frames(random.Next(2));
                    break;
                case 11:
                    device.Setting = random.Next(2) == 0;
                    Say($"wants {device.Setting}");
                    device.Frames(1);
                    break;
                default:
                    int frames = random.Next(12);
                    Say($"goes on for {frames} frames");
                    device.Frames(frames);
                    break;
            }
            device.Check();

            void Say(string what) => TestContext.Current.TestOutputHelper!.WriteLine($"The {device.Name} {what}.");
        }
        // In peace, each hears of the other.
        for (int i = 0; i < 4; i++)
        {
            // The turns go phone, desk, phone, desk. The phone's second turn is the one in which
            // it can hear what the desk saved in its first.
            var device = _devices[i % 2];
            device.Enter();
            device.Trouble = Trouble.None;
            device.Frames(30);
            device.Restart();
            device.Frames(30);
            device.Progress.SaveFullState();
            device.Frames(30);
            device.Check();
        }
        Assert.Equal(_devices[0].Ordered.Order(), _devices[1].Ordered.Order());
        Assert.Equal(_devices[0].Setting, _devices[1].Setting);
        // The first argument is the larger set: everything in bought must be among the orders.
        // There may be more, since an order struck out when a device forgot everything may still
        // have reached the cloud.
        Assert.Subset(_devices[0].Ordered.ToHashSet(), bought);
    }

    [Fact]
    public void What_he_has_chosen_last_counts_however_late_the_cloud_hears_of_the_rest()
    {
        var (phone, desk) = (_devices[0], _devices[1]);
        Play(phone, Trouble.None);
        Play(phone, Trouble.Offline, wants: true);
        Play(desk, Trouble.None, wants: true);
        Play(desk, Trouble.None, wants: false);
        // The phone chose true while offline, before the desk chose true and then false. Its late
        // return must not put the older choice above the newer one.
        Play(phone, Trouble.None);
        Assert.False(phone.Setting);

        void Play(ProgressDevice device, Trouble trouble, bool? wants = null)
        {
            device.Enter();
            device.Trouble = trouble;
            device.Restart();
            device.Frames(30);
            // Without a wish the device gets back the value it holds after its restart and thirty
            // frames.
            device.Setting = wants ?? device.Setting;
            device.Frames(400);
        }
    }
}
