using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Meta;
using TessaSort.Services;

namespace TessaSort.Tests.App;

/// <summary>What happens to a device's connection.</summary>
enum Trouble
{
    None,
    Offline,

    /// <summary>What is sent arrives, but nobody hears of it.</summary>
    LostAnswers,
    Slow,
}

/// <summary>
/// As much of a game as the cloud needs: coins, cards and orders on a device of their player. Several run side by side; since games share
/// their static names, <see cref="Enter"/> changes from one to the other.
/// </summary>
sealed class ProgressDevice : ICloudDocuments, IAttribution, IDisposable
{
    public const string Player = "player";

    // For each order, so that islands are finished on either device.
    const int Tiles = 190;

    // Not what a variable says by itself, so that a new player's coins could be taken for earned ones.
    const int Wallet = 700;

    readonly GameNames _names = new();
    readonly string _folder;
    readonly SteppedTime _time;
    readonly ICloudDocuments _cloud;
    Device _device = null!;
    DBInt _coins = null!;
    DBString _cards = null!;
    DBString _orders = null!;
    DBString _gifts = null!;
    DBBool _setting = null!;
    RewardManager _rewards = null!;
    DBInt _built = null!;
    MetaWorldsSystem _worlds = null!;

    public ProgressDevice(string name, string folder, SteppedTime time, ICloudDocuments cloud)
    {
        (Name, _folder, _time, _cloud) = (name, folder, time, cloud);
        Enter();
        Start();
    }

    public string Name { get; }

    public Trouble Trouble { get; set; }

    public AppContent App { get; private set; } = null!;

    public UserProgress Progress { get; private set; } = null!;

    /// <summary>What the player has chosen last on this device.</summary>
    public bool Setting
    {
        get => _setting;
        set => _setting.SetValue(value);
    }

    /// <summary>Each with its price, as in "3:-20".</summary>
    public IEnumerable<string> Ordered => Read<List<Dictionary<string, string>>>(_orders).Select(order => order["Id"]);

    string IAttribution.DeviceId => Name;

    Task<InstallOrigin> IAttribution.GetOrigin() => Task.FromResult(new InstallOrigin("", ""));

    void IAttribution.Track(AttributionEvent happened) { }

    public void Enter() => _names.Enter();

    public void Frames(int count)
    {
        for (; count > 0; count--)
        {
            _time.Advance(TimeSpan.FromSeconds(1 / 60f));
            _device.Frame();
        }
    }

    public void Restart(bool isNew = false)
    {
        _device.Kill();
        if (isNew)
            Directory.Delete(_folder, recursive: true);
        Start();
    }

    /// <summary>An order brings coins, or costs some, and a card, and some of an island is built.</summary>
    public void Buy(string order)
    {
        _coins.ApplyChange(CoinsOf(order));
        _orders.SetValue(Json.Write(Read<List<Dictionary<string, string>>>(_orders).Append(new() { ["Id"] = order })));
        var cards = Read<Dictionary<string, int>>(_cards);
        string card = order[..1];
        cards[card] = cards.GetValueOrDefault(card) + 1;
        _cards.SetValue(Json.Write(cards));
        _worlds.Build(Tiles);
    }

    /// <summary>Everybody gets each gift once. What this device does not know of yet, it gives again.</summary>
    public void Take(int gift)
    {
        var taken = Read<List<int>>(_gifts);
        if (taken.Contains(gift))
            return;
        _gifts.Write(taken.Append(gift).ToList());
        _rewards.GiveReward(new RewardOptions(Feature.DailyReward, new IAPReward(gift, RewardTypes.Coins)).For("day", gift));
    }

    public void Check()
    {
        Assert.Equal(Ordered.Distinct(), Ordered);
        Assert.Equal(Wallet + Ordered.Sum(CoinsOf) + Read<List<int>>(_gifts).Sum(), _coins.Value);
        Assert.Equal(Ordered.Count(), Read<Dictionary<string, int>>(_cards).Values.Sum());
        // What is built is what was spent, on both together.
        Assert.Equal(Tiles * Ordered.Count(), _built.Value);
        int world = _worlds.GetCurrentWorldIndex();
        float progress = _worlds.GetCompletionProgress() - world;
        int spent = _worlds.UnlockedMetaWorlds[world].GetCurrencyRequiredForProgress(progress);
        Assert.Equal(_built, spent + _worlds.UnlockedMetaWorlds.Take(world).Sum(finished => finished.TotalCost));
    }

    public async Task<CloudDocument> Get(string collection, string id)
    {
        await Travel();
        return await _cloud.Get(collection, id) with { IsFromCache = Trouble == Trouble.Offline };
    }

    public async Task<bool> Commit(IReadOnlyList<CloudWrite> writes)
    {
        await Travel();
        bool isDone = Trouble != Trouble.Offline && await _cloud.Commit(writes);
        return Trouble is Trouble.Offline or Trouble.LostAnswers ? throw new IOException("There is no answer.") : isDone;
    }

    public Task<int> Count(string collection) => _cloud.Count(collection);

    public Task<IReadOnlyList<CloudDocument>> Find(string collection, string field, IReadOnlyList<string> texts) =>
        _cloud.Find(collection, field, texts);

    public Task Delete(IReadOnlyList<string> ids) => _cloud.Delete(ids);

    public void Dispose()
    {
        Enter();
        _device.Dispose();
        _names.Dispose();
    }

    static int CoinsOf(string order) => int.Parse(order.Split(':')[1]);

    static T Read<T>(DBString text)
        where T : new() => Json.TryRead<T>(text, out var value) ? value : new();

    void Start()
    {
        _device = new(_folder, _time, seed: 1);
        Statics.Begin(_device);
        DeviceId.Init(this);
        App = new(_device);
        if (App.UserId.Value.Length == 0)
            App.UserId.SetValue(Player);
        Progress = new(_device.World.Root, this, App, new("AdjustId", DBCollection.Local));
        _coins = new("Coins", DBCollection.UserState, 500) { Join = Join.Sum };
        _cards = new("Cards", DBCollection.LiveoOps) { Join = Join.Of<Dictionary<string, int>>(Join.SumEach) };
        _orders = new("Orders", DBCollection.UserState)
        {
            Join = Join.Of<List<Dictionary<string, string>>>(
                static (_, here, there) => [.. there.Concat(here).DistinctBy(static order => order["Id"])]
            ),
        };
        _gifts = new("Gifts", DBCollection.UserState) { Join = Join.Of<List<int>>(Join.Unite) };
        _setting = new("Setting", DBCollection.Others);
        var handler = new RewardHandler();
        handler.Add(RewardTypes.Coins, _coins.ApplyChange, purse: _coins);
        _rewards = new(_device.World.Root, handler);
        Progress.Joined += _rewards.Joined;
        _built = new("MetaCurrencyConsumed", DBCollection.UserState) { Join = Join.Sum };
        _worlds = new(new(), _built, new("MetaCompletionProgress", DBCollection.UserState));
        _worlds.Init();
        Progress.Joined += _worlds.Join;
        // Later runs do not know any more what a new player got.
        if (!_device.Preferences.Has("Coins"))
            _coins.SetDefaultValue(Wallet);
        Progress.Init();
        App.IsFirebaseInitialised.SetValue(true);
    }

    async Task Travel()
    {
        await Task.Yield();
        for (int frames = 5; Trouble == Trouble.Slow && frames > 0; frames--)
            await Task.Yield();
    }
}
