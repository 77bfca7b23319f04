using Microsoft.Data.Sqlite;
using TessaSort.App;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Screens;
using TessaSort.Services;

namespace TessaSort.Tests.App;

public sealed class UserProgressTests : IDisposable
{
    const int Level = 12;

    readonly string _folder = Directory.CreateTempSubdirectory("tessasort-").FullName;
    Game _game = null!;

    /// <summary>Somebody has come far, likes symbols on his tiles, and then loses his preferences.</summary>
    public UserProgressTests()
    {
        using (Start())
        {
            _game.App.Level.SetValue(Level);
            _game.Board.ColorBlindEnabled.SetValue(true);
            _game.App.SelectedLanguage.SetValue(1);
            _game.Remote.MMRConfig.LevelCompleted();
            _game.App.ApplicationUserState.LevelFailed("");
        }
        using (var player = Start())
        {
            _game.Remote.UserProgress.SaveFullState();
            player.Wait(0.5f);
        }
        LosePreferences();
    }

    UserProgress Progress => _game.Remote.UserProgress;

    ICloudDocuments Cloud => _game.Remote.Outside.Cloud;

    string UserId => _game.App.UserId;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Progress_comes_back_from_the_cloud_and_the_player_hears_of_it()
    {
        using var player = Start();
        player.WaitUntil(() => _game.App.Level == Level);
        Assert.True(_game.Board.ColorBlindEnabled);
        Assert.NotNull(player.World.Root.Find<OutOfSyncView>());
        player.Wait(7);
        Assert.Null(player.World.Root.Find<OutOfSyncView>());
        Assert.Equal(Level, LevelInCloud);
    }

    [Fact]
    public void What_the_game_remembers_goes_on_from_what_came_back()
    {
        using var player = Start();
        player.WaitUntil(() => _game.App.Level == Level);
        Assert.Equal("de", _game.App.LocalizationSystem.CurrentLanguage.Code);
        _game.Remote.MMRConfig.LevelCompleted();
        Assert.Equal(1010, _game.Remote.MMRConfig.CurrentMMR);
        _game.App.ApplicationUserState.LevelFailed("");
        Assert.Equal([Level, Level], _game.App.ApplicationUserState.AppEvents.Events.Select(lost => lost.Level));
    }

    [Fact]
    public void A_restore_that_breaks_off_at_any_step_costs_nothing_and_is_completed_next_time()
    {
        var remembered = Directory.GetFiles(_folder).ToDictionary(path => path, File.ReadAllBytes);
        for (int frame = 0; frame < 24; frame++)
        {
            foreach (bool isKilled in new[] { true, false })
            {
                using (var player = Start())
                {
                    for (int i = 0; i < frame; i++)
                        player.Frame();
                    if (isKilled)
                        player.Device.Kill();
                    else
                    {
                        GoOffline();
                        player.Wait(1);
                        Progress.SaveFullState();
                        player.Wait(1);
                    }
                }
                using (var player = Start())
                {
                    player.Wait(1);
                    Assert.Empty(player.Errors);
                    Assert.Equal((Level, true, Level), (_game.App.Level, _game.Board.ColorBlindEnabled, LevelInCloud));
                }
                LosePreferences();
                foreach (var (path, bytes) in remembered)
                    File.WriteAllBytes(path, bytes);
            }
        }
    }

    [Fact]
    public void Levels_won_while_the_restore_waits_are_kept()
    {
        using (var player = Start())
        {
            player.WaitUntil(() => Progress.UserProgressInfoJson.Value.Contains("\"IsRestorePending\":true"));
            GoOffline();
            player.Wait(1);
            _game.App.Level.SetValue(20);
            Progress.SaveUserState();
            player.Wait(1);
        }
        using (var player = Start())
        {
            player.Wait(1);
            Assert.Equal((20, true, 20), (_game.App.Level, _game.Board.ColorBlindEnabled, LevelInCloud));
        }
    }

    [Fact]
    public void A_level_begun_before_a_late_restore_counts_for_nothing_after_it()
    {
        using var player = Start();
        _game.Remote.Outside.Settings.Failures.Cloud = Failure.Slow;
        player.WaitUntil(() => _game.Board.SaveSystem.Load()?.Level == 1, 10);
        player.WaitUntil(() => _game.App.Level == Level, 20);
        player.Device.SetFocus(false);
        Assert.Equal(1, _game.Board.SaveSystem.Load()?.Level);
        _game.Level.GameState.Complete(100);
        Assert.Equal(Level, _game.App.Level);
    }

    [Theory]
    [InlineData(Failure.ErrorReply)]
    [InlineData(Failure.WrongTypes)]
    [InlineData(Failure.Empty)]
    [InlineData(Failure.WrongTypes, true)]
    [InlineData(Failure.Empty, true)]
    public void A_cloud_that_answers_nonsense_is_not_written_over(Failure failure, bool hasProgress = false)
    {
        if (hasProgress)
            Start(1);
        using (var player = Start())
        {
            _game.Remote.Outside.Settings.Failures.Cloud = failure;
            player.Wait(1);
            _game.App.Level.SetValue(2);
            Progress.SaveFullState();
            player.Wait(1);
        }
        using (var player = Start())
        {
            player.Wait(1);
            Assert.Equal((Level, true, Level), (_game.App.Level, _game.Board.ColorBlindEnabled, LevelInCloud));
        }
    }

    [Theory]
    [InlineData("the file")]
    [InlineData("its end")]
    [InlineData("a document")]
    [InlineData("the level")]
    public void What_is_damaged_in_the_cloud_is_mended_by_the_device_that_has_the_progress(string damaged)
    {
        Start(1);
        string path = Path.Combine(_folder, "cloud.db");
        if (damaged == "the file")
            File.WriteAllText(path, "This was a database once.");
        else if (damaged == "its end")
        {
            using var file = File.OpenWrite(path);
            file.SetLength(file.Length - 3000);
        }
        else
        {
            string fields = damaged == "a document" ? "substr(fields, 1, 20)" : "json_set(fields, '$.Level', 'seven')";
            using var cloud = new SqliteConnection($"Data Source={path};Pooling=False");
            cloud.Open();
            using var command = new SqliteCommand($"UPDATE documents SET fields = {fields} WHERE collection = 'UserState'", cloud);
            Assert.Equal(1, command.ExecuteNonQuery());
        }
        using var player = Start();
        player.Wait(1);
        Progress.SaveUserState();
        player.Wait(1);
        Assert.Equal((Level, Level), (_game.App.Level.Value, LevelInCloud));
        Assert.Equal(1L, Read("Others")["ColorBlindEnabled"]);
    }

    [Fact]
    public void A_state_that_the_cloud_wants_to_be_taken_is_taken_once()
    {
        using (var player = Start())
        {
            Write(new() { ["ForceSync"] = true, ["Level"] = "3" }, DeviceId.Value);
            player.WaitUntil(() => _game.App.Level == 3);
            GoOffline();
            player.Wait(1);
            _game.App.Level.SetValue(6);
        }
        using (var player = Start())
        {
            player.Wait(1);
            Assert.Equal(6, _game.App.Level);
            Progress.SaveUserState();
            player.Wait(1);
            Assert.Equal((6, false), (LevelInCloud, StateInCloud["ForceSync"]));
        }
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData("1", true)]
    [InlineData("false", false)]
    [InlineData(0, false)]
    public void The_cloud_can_ask_every_device_to_take_its_state(object force, bool isTaken)
    {
        using (var player = Start())
            player.Wait(1);
        using (var player = Start())
        {
            Write(new() { ["ForceSync"] = force, ["Level"] = 3 });
            player.Wait(1);
            Assert.Equal(isTaken ? 3 : Level, _game.App.Level.Value);
            Progress.SaveFullState();
            player.Wait(1);
            if (isTaken)
                Assert.Equal(false, StateInCloud["ForceSync"]);
        }
    }

    [Fact]
    public void Another_players_progress_comes_at_the_next_start_if_it_could_not_at_once()
    {
        using (var player = Start())
        {
            player.Wait(1);
            var device = new Dictionary<string, object?> { ["UserId"] = UserId };
            Write(
                new()
                {
                    ["Level"] = 7,
                    ["AllowedDeviceIds"] = new List<object?> { device },
                },
                "other"
            );
            GoOffline();
            _game.App.UserId.SetValue("other");
            Progress.FetchFullState();
            player.Wait(1);
        }
        using (var player = Start())
        {
            player.Wait(1);
            Assert.Equal(("other", 7, 7), (UserId, _game.App.Level.Value, LevelInCloud));
        }
    }

    [Fact]
    public void Names_that_point_at_each_other_lead_to_an_end()
    {
        using var player = Start();
        string own = DeviceId.Value!;
        var allowed = new List<object?>
        {
            new Dictionary<string, object?> { ["UserId"] = own, ["Platform"] = "Linux" },
        };
        Write(new() { ["RedirectUserId"] = "other", ["AllowedDeviceIds"] = allowed }, own);
        Write(
            new()
            {
                ["RedirectUserId"] = own,
                ["AllowedDeviceIds"] = allowed,
                ["Level"] = 40,
            },
            "other"
        );
        player.Wait(2);
        Assert.Equal(("other", 40), (UserId, _game.App.Level.Value));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_device_that_is_no_longer_welcome_goes_back_to_its_own_state(bool isOtherThere)
    {
        using var player = Start();
        string own = DeviceId.Value!;
        Write(new() { ["RedirectUserId"] = "other" }, own);
        if (isOtherThere)
            Write(new() { ["Level"] = 40 }, "other");
        player.Wait(2);
        Assert.Equal((own, Level), (UserId, _game.App.Level.Value));
        Assert.Equal("", StateInCloud["RedirectUserId"]);
    }

    [Fact]
    public void What_is_to_be_saved_meanwhile_is_saved_afterwards()
    {
        using var player = Start();
        player.Wait(1);
        Progress.SaveUserStateCollections();
        _game.App.Level.SetValue(13);
        _game.Board.ColorBlindEnabled.SetValue(false);
        Progress.SaveAfterIAP();
        player.Wait(0.5f);
        Assert.Equal(13, LevelInCloud);
        Assert.Equal(0L, Read("Others")["ColorBlindEnabled"]);
    }

    [Fact]
    public void A_purchase_that_the_cloud_did_not_hear_of_goes_with_the_next_level()
    {
        using (var player = Start())
        {
            player.Wait(1);
            GoOffline();
            _game.Board.ColorBlindEnabled.SetValue(false);
            Progress.SaveAfterIAP();
            player.Wait(0.5f);
        }
        using (var player = Start())
        {
            player.Wait(1);
            Progress.SaveUserState();
            player.Wait(0.5f);
            Assert.Equal(0L, Read("Others")["ColorBlindEnabled"]);
        }
    }

    [Fact]
    public void A_gift_is_claimed_once_whatever_the_connection_does()
    {
        var gift = new Dictionary<string, object?> { ["status"] = false, ["Coins"] = 50 };
        using (var player = Start())
        {
            player.Wait(1);
            Write(new() { ["Data"] = new Dictionary<string, object?> { ["g1"] = gift } }, collection: "Gifts");
            Progress.Gifts.FetchGifts();
            player.Wait(0.1f);
            GoOffline();
            Progress.Gifts.ClaimGift("g1");
            player.Wait(0.1f);
        }
        using (var player = Start())
        {
            player.Wait(1);
            Assert.True(IsClaimed(Progress.Gifts.GetGifts()));
            Assert.True(IsClaimed(Read("Gifts")["Data"] as Dictionary<string, object?>));
        }

        static bool IsClaimed(IReadOnlyDictionary<string, object?>? gifts) =>
            gifts?["g1"] is Dictionary<string, object?> gift && gift["status"] is true && gift["Coins"] is 50L;
    }

    [Fact]
    public void A_claim_is_sent_to_whom_the_gift_was_for()
    {
        string own;
        var gifts = new Dictionary<string, object?> { ["g1"] = new Dictionary<string, object?> { ["status"] = false } };
        using (var player = Start())
        {
            player.Wait(1);
            own = UserId;
            Write(new() { ["Data"] = gifts }, collection: "Gifts");
            Write(
                new()
                {
                    ["Level"] = 7,
                    ["AllowedDeviceIds"] = new List<object?> { new Dictionary<string, object?> { ["UserId"] = own } },
                },
                "other"
            );
            Progress.Gifts.FetchGifts();
            player.Wait(0.1f);
            GoOffline();
            Progress.Gifts.ClaimGift("g1");
            _game.App.UserId.SetValue("other");
            Assert.Null(Progress.Gifts.GetGifts());
            player.Wait(0.1f);
        }
        Start(1);
        using (Start())
        {
            Assert.Equal("other", UserId);
            Assert.Empty(Read("Gifts"));
            _game.App.UserId.SetValue(own);
            Assert.Equal("""{"g1":{"status":true}}""", Json.Write(Read("Gifts")["Data"]));
        }
    }

    void Start(float seconds)
    {
        using var player = Start();
        player.Wait(seconds);
    }

    Player Start() => new(device => _game = new(device), _folder);

    void GoOffline() => _game.Remote.Outside.Settings.Failures.Cloud = Failure.Offline;

    void LosePreferences()
    {
        foreach (string path in Directory.GetFiles(_folder, "preferences*"))
            File.Delete(path);
    }

    Dictionary<string, object?> StateInCloud => Read("UserState");

    int LevelInCloud => (int)(long)StateInCloud["Level"]!;

    // Beside the game, as somebody else would.
    Dictionary<string, object?> Read(string collection) => Task.Run(() => Cloud.Get(collection, UserId)).Result.Fields;

    void Write(Dictionary<string, object?> fields, string? userId = null, string collection = "UserState") =>
        Task.Run(() => Cloud.Commit([new(collection, userId ?? UserId, fields)])).Wait();
}
