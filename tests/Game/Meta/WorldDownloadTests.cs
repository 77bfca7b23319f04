/*
 * Tries out how worlds are downloaded, stored, refreshed and deleted on a simulated device. The
 * constructor gives Player a callback that builds the economy, remote and meta content. It runs
 * again at a restart, so the fields and the failures set through them belong to the latest start,
 * while the device keeps its files. A test sets a failure, asks for worlds by their place in the
 * row, lets game time run through _player, and then looks at Here and at the loaded recipe.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;
using TessaSort.Meta;
using TessaSort.Services;

namespace TessaSort.Tests.Meta;

/// <summary>Worlds on their way to the player's device, and all that can happen to them there.</summary>
public sealed class WorldDownloadTests : IDisposable
{
    readonly Player _player;
    RemoteContent _remote = null!;
    MetaContent _meta = null!;

    public WorldDownloadTests() =>
        _player = new(device =>
        {
            Statics.Begin(device);
            var economy = new EconomyContent(device, new(device));
            _remote = new(device, economy.App);
            _remote.ServerTimeSystem.ServerTimeEnabled.SetValue(false);
            _meta = new(device, _remote, new(device, new(device, economy.App), economy, new()));
            _meta.MetaWorldsSystem.Init();
            return null;
        });

    AddressableSystem Content => _meta.AddressableSystem;

    AddressableMeta Worlds => Content.AddressableMeta;

    Failures Failures => _remote.Outside.Settings.Failures;

    /// <summary>
    /// Asks for places 0 to 19 and not for names, so a world put into the row shifts the numbers of
    /// those behind it.
    /// </summary>
    IEnumerable<int> Here => Enumerable.Range(0, 20).Where(Worlds.HasCurrentWorld);

    public void Dispose() => _player.Dispose();

    [Fact]
    public void The_first_world_is_there_and_the_next_four_come_while_he_plays()
    {
        // With the server out of reach, world 0 is the one world that can be there.
        Failures.Server = Failure.Offline;
        Start();
        _player.Wait(1);
        Assert.Equal([0], Here);
        Assert.NotNull(Load(0));

        _player.Restart();
        Start();
        _player.Wait(1);
        Assert.Equal([0, 1, 2, 3, 4], Here);
        // Worlds 2 to 4 have come too, so this is not the highest place on the device.
        Assert.Equal(1, Worlds.LastDownloaded);

        _player.Restart();
        // The restart made new settings, so the failure has to be set again. The worlds must now
        // come from what the device has stored.
        Failures.Server = Failure.Offline;
        Assert.Equal([0, 1, 2, 3, 4], Here);
        Assert.Equal("themepark", Load(2)?.Name);
        Assert.Empty(_player.Errors);
    }

    [Theory]
    [InlineData(Failure.Slow)]
    [InlineData(Failure.Silent)]
    public void The_start_waits_five_seconds_for_a_world_and_no_longer(Failure failure)
    {
        // Progress 7.5 puts the player in world 7, which the device lacks, so the start has
        // something to wait for.
        _meta.MetaCompletionProgress.SetValue(7.5f);
        Failures.Content = failure;
        var start = Start();
        _player.Wait(4.5f);
        Assert.False(start.IsOver);
        // 4.5 and 0.7 make 5.2 seconds, just past the limit of five.
        _player.Wait(0.7f);
        Assert.True(start.IsOver);
        _player.Wait(2);
        // At 7.2 seconds the slow answer is in, because the download goes on after the start has
        // stopped waiting for it. The silent server brings nothing.
        Assert.Equal(failure == Failure.Slow, Worlds.HasCurrentWorld(7));
    }

    /// <summary>
    /// Each row holds the failure, the notice the player sees and the reason that is reported.
    /// Where the notice is null, no view may open.
    /// </summary>
    public static readonly TheoryData<Failure, Type?, string> Troubles = new()
    {
        { Failure.Offline, typeof(NoInternetConnectionAddressables), "NoInternet" },
        { Failure.BrokenLink, typeof(NoInternetConnectionAddressables), "BrokenLink" },
        { Failure.Silent, typeof(NoInternetConnectionAddressables), "BrokenLink" },
        { Failure.ErrorReply, typeof(NoInternetConnectionAddressables), "BrokenLink" },
        { Failure.FullDisk, typeof(FullStorageView), "FullStorage" },
        { Failure.WrongTypes, null, "Unknown" },
        { Failure.Empty, null, "Unknown" },
    };

    [Theory]
    [MemberData(nameof(Troubles))]
    public void Whatever_happens_is_said_once_and_the_world_can_be_had_afterwards(Failure failure, Type? notice, string reason)
    {
        var reasons = new List<object?>();
        AddressableExceptionHandling.AddressableExceptionEvent += (_, _, _, data) => reasons.Add(data["exception_reason"]);
        Failures.Content = failure;
        // Two requests share world 5 and one asks for world 6, so one trouble strikes three
        // requests and may still open only one notice.
        var worlds = new[] { Worlds.LoadAssetAsync(5, true), Worlds.LoadAssetAsync(5, true), Worlds.LoadAssetAsync(6, true) };
        _player.WaitUntil(() => worlds.All(world => world.IsCompleted), 20);

        Assert.All(worlds, world => Assert.Null(world.Result));
        Assert.Equal(notice is null ? [] : [notice], _player.World.Root.FindAll<UIView>().Select(view => view.GetType()));
        Assert.All(reasons, said => Assert.Equal(reason, said));
        Assert.Equal(failure == Failure.FullDisk, Content.AddressableExceptionHandling.IsLowStorage.Value);
        // A failed download must not make its world count as present.
        Assert.Equal([0], Here);

        // The same session tries again, so neither the failure nor the low storage flag may stick
        // once a load succeeds.
        Failures.Content = Failure.None;
        Assert.Equal("egypt", Load(5)?.Name);
        Assert.False(Content.AddressableExceptionHandling.IsLowStorage);
        Assert.Equal([0, 5], Here);
    }

    [Fact]
    public async Task Who_asks_for_a_world_that_is_under_way_gets_it_too()
    {
        int questions = 0;
        string text = File.ReadAllText(Assets.PathOf("worlds/camping.json"));
        // Answers the content requests itself and counts them, so a second download of the same
        // world would show as 2.
        _remote.Outside.GameServer.Answer(
            "/api/addressables/*",
            _ =>
            {
                questions++;
                return new ServerReply(200, text);
            }
        );
        // Both are asked for before any game time passes, so the second request finds the first
        // one unfinished.
        var (first, second) = (Worlds.LoadAssetAsync(1, false), Worlds.LoadAssetAsync(1, false));
        _player.WaitUntil(() => first.IsCompleted && second.IsCompleted, 1);
        Assert.Equal(("camping", "camping", 1), ((await first)?.Name, (await second)?.Name, questions));
    }

    [Fact]
    public void A_world_that_joins_the_row_moves_the_others_and_what_is_here_stays_known()
    {
        Load(3);
        Load(1);
        // The guest has to be in place before Init, which lays out the row anew.
        _meta.MetaWorldsSystem.SpecialMetaWorldsSystem = new Guest();
        _meta.MetaWorldsSystem.Init();
        // The guest takes place 1, so the worlds loaded as 1 and 3 now stand at 2 and 4.
        // LastDownloaded follows its world from 1 to 2, and place 1 is missing until the guest
        // itself is loaded.
        Assert.Equal([0, 2, 4], Here);
        Assert.Equal(2, Worlds.LastDownloaded);
        Load(1);
        Assert.Equal(1, Worlds.LastDownloaded);
    }

    [Fact]
    public void Once_a_day_a_world_that_has_changed_is_fetched_anew()
    {
        Load(1);
        Load(2);
        // What lies in this folder is what the content server offers; the copies already
        // downloaded are not touched by it.
        string offered = Directory.CreateDirectory(Path.Combine(_player.Device.DataFolder, "remote", "worlds")).FullName;
        // The extra first entry in Sky tells the changed file from the stored one.
        string changed = File.ReadAllText(Assets.PathOf("worlds/camping.json")).Replace("\"Sky\": [", "\"Sky\": [\"123456\", ");
        File.WriteAllText(Path.Combine(offered, "camping.json"), changed);

        // Who cannot ask keeps what he has, and asks again the next day.
        Failures.Content = Failure.Offline;
        Content.Connect(_remote);
        // The check for changes hangs on the first splash steps, which are started by hand here
        // and need no restart.
        _remote.App.Splash.First.ForEach(step => step.TryStart());
        _player.Wait(2);
        Assert.Equal([0, 1, 2], Here);
        Assert.NotEqual("123456", Load(1)?.Sky[0]);

        Failures.Content = Failure.None;
        // 25 hours are more than the day that must pass, so the next run of the steps asks again.
        _player.World.Clock.CalendarOffset += TimeSpan.FromHours(25);
        _remote.App.Splash.First.ForEach(step => step.TryStart());
        _player.Wait(2);
        Assert.Equal("123456", Load(1)?.Sky[0]);
        Assert.Equal([0, 1, 2], Here);
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void A_world_can_be_deleted_unless_the_player_needs_it()
    {
        Load(1);
        Load(6);
        // Worlds 0 and 1 are refused because the player needs them, 9 because it is not on the
        // device, and 6 can go. The tuple is worked out from left to right, so the refusals come
        // before the deletion.
        Assert.Equal(
            (false, false, false, true),
            (Worlds.DeleteAssetAsync(0), Worlds.DeleteAssetAsync(1), Worlds.DeleteAssetAsync(9), Worlds.DeleteAssetAsync(6))
        );
        Assert.Equal([0, 1], Here);
        // ClearCache goes further than DeleteAssetAsync and takes world 1 as well; world 0
        // remains.
        Content.ClearCache();
        Assert.Equal([0], Here);
        Assert.Empty(_player.Errors);
    }

    /// <summary>
    /// A document may move the path on the content server's own host over https, and a closing
    /// slash is dropped. Plain http, a host that merely begins with the same name, the name placed
    /// before an at sign, and an empty text all lead back to the usual path.
    /// </summary>
    [Theory]
    [InlineData("https://worlds.example/moved/", "https://worlds.example/moved")]
    [InlineData("http://worlds.example/moved", "https://worlds.example/api/addressables")]
    [InlineData("https://worlds.example.evil.example/", "https://worlds.example/api/addressables")]
    [InlineData("https://worlds.example@evil.example/", "https://worlds.example/api/addressables")]
    [InlineData("", "https://worlds.example/api/addressables")]
    public void Worlds_come_from_their_own_server_alone(string document, string used)
    {
        _remote.Outside.Settings.ContentServer = "https://worlds.example/";
        Content.AddressableConfig.RemoteJsonVariable.SetValue(Json.Write(new AddressableRemoteData { BaseURL = document }));
        // The config takes in the new text here, so this has to follow SetValue.
        Content.AddressableConfig.FetchComplete();
        Assert.Equal($"{used}/1/Android/moon.json", Content.TransformInternalId("moon.json"));
        // A content server without https is passed over, and the paths then start at the game
        // server's address.
        _remote.Outside.Settings.ContentServer = "http://worlds.example/";
        Assert.StartsWith(GameServer.Address, Content.TransformInternalId("moon.json"));
    }

    Routine Start() => _player.World.Root.Run(Worlds.FetchCompleted());

    /// <summary>
    /// Lets game time run until the request is over, with a limit of 20, and gives null when the
    /// load failed.
    /// </summary>
    IslandRecipe? Load(int index)
    {
        var world = Worlds.LoadAssetAsync(index, false);
        _player.WaitUntil(() => world.IsCompleted, 20);
        return world.Result;
    }

    // A world that stands second.
    sealed class Guest : ISpecialMetaWorldsSystem
    {
        /// <summary>
        /// One shared instance, so the row and the lookup by name give the same world.
        /// </summary>
        static readonly MetaWorldData Desert = new("desert", LocalizationKeywords.MetaWorldGoldenDunes, 100);

        public int GetUnlockedSpecialWorldsCount() => 1;

        public void AddUnlockedSpecialWorlds(List<MetaWorldData> worlds) => worlds.Insert(1, Desert);

        public void UnlockAvailableSpecialWorlds(
            List<MetaWorldData> worlds,
            string currentSpecialWorld,
            bool hasCompletedAllWorlds,
            bool canAddSpecialWorld
        ) { }

        public MetaWorldData? GetMetaWorldData(string worldName) => worldName == "desert" ? Desert : null;
    }
}
