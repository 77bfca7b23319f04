/*
 * Checks what becomes of a player's progress when his account is deleted, shared between devices,
 * left or taken up again. One game plays against a simulated cloud and server, and starts each
 * test at level 9, both on the device and in the cloud's UserState. Some tests go through the game
 * itself, with deletions, saves and restarts; others put questions to the account server in the
 * name of invented devices, through Connect, Logout and Delete. Answers are waited for with Wait,
 * which lets the player's frames run on. A restart replaces _game, so it has to be read from the
 * field afterwards.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Screens;
using TessaSort.Services;

namespace TessaSort.Tests.App;

public sealed class AccountTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public AccountTests()
    {
        _player = new(device => _game = new(device));
        // A new player begins at level 1, so 9 tells kept progress from lost progress.
        _game.App.Level.SetValue(9);
        _player.Wait(1);
        // The document is written straight into the cloud, so that tests which never save find one
        // there as well.
        Wait(_game.Remote.Outside.Cloud.Commit([new("UserState", Device, new Dictionary<string, object?> { ["Level"] = 9 })]));
    }

    /// <summary>
    /// Serves as the id of this device and as the user id under which its progress lies in the
    /// cloud.
    /// </summary>
    string Device => DeviceId.Value!;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_deleted_account_leaves_nothing_here_or_in_the_cloud()
    {
        // A second collection with a document of the same player shows that deletion reaches
        // further than UserState.
        const string Test = "LevelTesting/Summer/Users";
        Wait(_game.Remote.Outside.Cloud.Commit([new(Test, Device, new Dictionary<string, object?> { ["entry"] = 1 })]));
        string[] others = ["achievements.json", "reports.jsonl", "reports.old.jsonl", "preferences.damaged-1.db", "cloud.damaged-2.db-wal"];
        var files = Array.ConvertAll(others, name => Path.Combine(_player.Device.DataFolder, name));
        // Appending creates a file that is missing and leaves in place what the running game has
        // already written to one that exists.
        foreach (string file in files)
            File.AppendAllText(file, "{}");
        Assert.True(Wait(_game.Remote.UserProgressDeletion.DeleteAccount()));
        // What is still in memory must not come back on the way out.
        _game.App.Level.ApplyChange(1);
        _game.Remote.UserProgress.SaveFullState();
        AchievementEvents.ReportAchievementProgress(AchievementKey.SupremeSorterI, 1);
        _player.Wait(1);
        _player.Device.Close();
        // Checked between closing and restarting: after closing, because that is when leftovers
        // could still be written, and before the restart, because a new game may create files of
        // the same names.
        Assert.DoesNotContain(files, File.Exists);
        _player.Restart();
        Assert.Equal(1, _game.App.Level.Value);
        foreach (string collection in new[] { "UserState", Test })
            Assert.False(Wait(_game.Remote.Outside.Cloud.Get(collection, Device)).Exists);
    }

    [Fact]
    public void What_was_on_its_way_to_the_cloud_does_not_outlive_the_account()
    {
        // The cloud is slow only for the frame in which the save is sent. It is set back before
        // the deletion, so that the deletion can overtake a write still under way.
        _game.Remote.Outside.Settings.Failures.Cloud = Failure.Slow;
        _game.Remote.UserProgress.SaveFullState();
        _player.Frame();
        _game.Remote.Outside.Settings.Failures.Cloud = Failure.None;
        Assert.True(Wait(_game.Remote.UserProgressDeletion.DeleteAccount()));
        // Gives the delayed write time to arrive; checking at once would pass even if it came
        // later and brought the document back.
        _player.Wait(10);
        Assert.False(Wait(_game.Remote.Outside.Cloud.Get("UserState", Device)).Exists);
    }

    [Fact]
    public void A_deletion_whose_answer_nobody_heard_is_asked_for_again()
    {
        // The process is killed after one to seven frames, to hit the deletion at different
        // moments of its way. A round leaves a new player at level 1, so the next one first has to
        // set and save level 9 again.
        for (int frames = 1; frames < 8; frames++)
        {
            _game.App.Level.SetValue(9);
            _game.Remote.UserProgress.SaveFullState();
            _player.Wait(1);
            _game.Remote.Outside.Settings.Failures.Server = Failure.Slow;
            // The task is dropped because the kill comes first. What finishes the deletion has to
            // be the restarted game, without being told to.
            _ = _game.Remote.UserProgressDeletion.DeleteAccount();
            for (int i = 0; i < frames; i++)
                _player.Frame();
            _player.KillAndRestart();
            _player.WaitUntil(() => DBManager.IsWiped);
            Assert.False(Wait(_game.Remote.Outside.Cloud.Get("UserState", Device)).Exists);
            // The wiped game has to be started once more before there is a new player at level 1.
            _player.Restart();
            _player.Wait(1);
            Assert.Equal(1, _game.App.Level.Value);
        }
    }

    /// <summary>
    /// No connection, an error, an empty answer and one with wrong types all have to count as a no.
    /// </summary>
    [Theory]
    [InlineData(Failure.Offline)]
    [InlineData(Failure.ErrorReply)]
    [InlineData(Failure.Empty)]
    [InlineData(Failure.WrongTypes)]
    public void Without_a_clear_yes_nothing_is_deleted(Failure failure)
    {
        _game.Remote.Outside.Settings.Failures.Server = failure;
        Assert.False(Wait(_game.Remote.UserProgressDeletion.DeleteAccount()));
        // A kill and a restart show that the level is still stored and that no deletion was left
        // waiting for the next start.
        _player.KillAndRestart();
        Assert.Equal(9, _game.App.Level.Value);
    }

    [Fact]
    public void An_account_brings_a_second_device_to_the_same_progress_and_strangers_get_nothing()
    {
        var (requests, tokens) = (_game.Remote.AccountRequests, _game.Remote.Outside.SignInTokens);
        // The first device gives the account its own user id and has nothing to fetch. The second
        // and third get that same id and are told to fetch, whatever their platform.
        Assert.Equal(new(Device, false, false), Connect("anna", Device, Device, "Linux", tokens.Issue("google:anna")));
        Assert.Equal(new(Device, true, false), Connect("anna", "second", "second", "Linux", tokens.Issue("google:anna")));
        Assert.Equal(new(Device, true, false), Connect("anna", "third", "third", "Windows", tokens.Issue("google:anna")));
        // Bob has a valid token, but asks for the user id that already belongs to anna's account.
        Assert.Null(Connect("bob", Device, "stranger", "Linux", tokens.Issue("google:bob")));
        // Only who has just signed in with an account has it.
        string token = tokens.Issue("google:bob");
        Assert.Null(Connect("anna", "stranger", "stranger", "Linux", token));
        // The token was refused for anna just before. Shown again with the right name it still
        // gets nothing, so one attempt uses it up.
        Assert.Null(Connect("bob", "stranger", "stranger", "Linux", token));
        Assert.Null(Wait(requests.Delete(new(Device, "stranger"))));
        // Signing out twice gives yes both times, so a device that missed the first answer can ask
        // again.
        for (int time = 0; time < 2; time++)
            Assert.True(Wait(requests.Logout(new("google", "anna", "", Device, "second"))));
        // A device that has signed out has lost the right to delete the account.
        Assert.Null(Wait(requests.Delete(new(Device, "second"))));
        var devices = Wait(_game.Remote.Outside.Cloud.Get("UserState", Device)).Fields["AllowedDeviceIds"];
        // Only the third device is left in the list. The device where the account began is not in
        // it, as its id is the user id itself.
        Assert.Equal("""[{"UserId":"third","Platform":"Windows"}]""", Json.Write(devices));
        // Who signs out leaves the account to the others, and finds it with them when he is back.
        Assert.True(Wait(requests.Logout(new("google", "anna", "", Device, Device))));
        var account = Connect("anna", Device, Device, "Linux", tokens.Issue("google:anna"))!;
        // The progress now lies under another user id, so even the device where it began has to
        // fetch it.
        Assert.Equal((true, false), (account.FetchRequired, account.UserId == Device));
        for (int time = 0; time < 2; time++)
            Assert.True(Wait(requests.Delete(new(account.UserId, "third")))?.Status);
    }

    [Fact]
    public void Who_signs_out_where_his_account_began_takes_his_place_with_him()
    {
        var tokens = _game.Remote.Outside.SignInTokens;
        Connect("anna", Device, Device, "Linux", tokens.Issue("google:anna"));
        Connect("anna", "second", "second", "Linux", tokens.Issue("google:anna"));
        // Puts the player into the rankings, so that the test can see the entry move as well.
        Win(Device);
        // The second device is still signed in, so the progress must live on without the device
        // whose id it carries.
        Assert.True(Wait(_game.Remote.AccountRequests.Logout(new("google", "anna", "", Device, Device))));
        string account = Connect("anna", "third", "third", "Linux", tokens.Issue("google:anna"))!.UserId;
        Assert.NotEqual(Device, account);
        // The level has moved to the new id with the account. Numbers come back from the cloud as
        // long, hence 9L.
        Assert.Equal(9L, Wait(_game.Remote.Outside.Cloud.Get("UserState", account)).Fields["Level"]);
        Assert.Contains(account, Rankings());
        // The quotes make this a search for the whole id, not for a part of a longer one.
        Assert.DoesNotContain($"\"{Device}\"", Rankings());
        // The next one who plays there has nothing to do with it, and none of its devices follows her.
        Connect("sister", Device, Device, "Linux", tokens.Issue("google:sister"));
        Assert.True(Wait(_game.Remote.AccountRequests.Logout(new("google", "sister", "", Device, Device))));
        var left = Wait(_game.Remote.Outside.Cloud.Get("UserState", Device)).Fields[AccountServer.MovedTo];
        // The old document keeps a note that leads the second device to the new id. The sister's
        // coming and going has neither removed it nor added to it.
        Assert.Equal($$"""{"second":"{{account}}"}""", Json.Write(left));
    }

    [Fact]
    public void Who_has_signed_in_before_an_update_goes_on_with_his_account()
    {
        Connect("anna", "desk", "desk", "Linux", _game.Remote.Outside.SignInTokens.Issue("google:anna"));
        Wait(_game.Remote.Outside.Cloud.Commit([new("UserState", "desk", new Dictionary<string, object?> { ["Level"] = 30 })]));
        Connect("anna", Device, Device, "Linux", _game.Remote.Outside.SignInTokens.Issue("google:anna"));
        // The id is written straight into the preferences, not through a sign-in in the game. The
        // restarted game takes it up and fetches level 30 in place of its own 9.
        _player.Device.Preferences.SetText("NextUserId", "desk");
        _player.Frame();
        _player.Restart();
        _player.Wait(3);
        Assert.Equal(("desk", 30), (_game.App.UserId.Value, _game.App.Level.Value));
    }

    /// <summary>
    /// The device learns of the deletion in one of two ways: when it saves in the middle of play,
    /// or when it starts again.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_device_still_has_of_a_deleted_player_does_not_come_back(bool isPlaying)
    {
        _game.Remote.UserProgress.SaveFullState();
        _player.Wait(1);
        // On another device, which has played on the same progress.
        Connect("anna", Device, Device, "Linux", _game.Remote.Outside.SignInTokens.Issue("google:anna"));
        Connect("anna", "second", "second", "Linux", _game.Remote.Outside.SignInTokens.Issue("google:anna"));
        // The request comes from the second device but names the shared user id, so it takes the
        // progress of the first device with it.
        Assert.True(Wait(_game.Remote.AccountRequests.Delete(new(Device, "second")))?.Status);
        if (isPlaying)
            _game.Remote.UserProgress.SaveFullState();
        else
            _player.KillAndRestart();
        _player.WaitUntil(() => DBManager.IsWiped);
        _player.Wait(1);
        Assert.NotNull(_player.World.Root.Find<AccountDeletionView>());
        // The save of the first device must not have created the document anew.
        Assert.False(Wait(_game.Remote.Outside.Cloud.Get("UserState", Device)).Exists);
        // The new player who begins here is nobody's ghost.
        for (int start = 0; start < 2; start++)
        {
            // Two starts are needed: the first makes the new player, the second shows that he is
            // not taken for the deleted one after he has saved.
            _player.Restart();
            _player.Wait(1);
            Assert.Equal((1, false), (_game.App.Level.Value, DBManager.IsWiped));
            _game.Remote.UserProgress.SaveFullState();
            _player.Wait(1);
        }
    }

    [Fact]
    public void Who_goes_on_as_somebody_else_is_not_his_own_rival()
    {
        Connect("anna", Device, Device, "Linux", _game.Remote.Outside.SignInTokens.Issue("google:anna"));
        // Under its own id the second device is a rival until it joins anna's account; then its
        // entry goes.
        Win("second");
        Assert.Contains("\"second\"", Rankings());
        Connect("anna", "second", "second", "Linux", _game.Remote.Outside.SignInTokens.Issue("google:anna"));
        Assert.DoesNotContain("\"second\"", Rankings());
        // The id is not barred for good: a new win under it is ranked again.
        Win("second");
        Assert.Contains("\"second\"", Rankings());
    }

    /// <summary>
    /// Reports a won level straight to the server. The season key is the year, a 0 and the quarter,
    /// so May gives (5 + 2) / 3 = 2 and ends in 02. It uses the server's clock, not the computer's,
    /// so that both agree on the season.
    /// </summary>
    void Win(string user)
    {
        var now = _game.Remote.Outside.GameServer.Now;
        string season = $"{now.Year}0{(now.Month + 2) / 3}";
        Ask(
            "/api/level-complete",
            new()
            {
                ["UserId"] = user,
                ["Score"] = 3000,
                ["CurrentLeaderboardKey"] = season,
            }
        );
    }

    /// <summary>
    /// Returns the answer as raw text, in which the tests look for ids.
    /// </summary>
    string Rankings() => Ask("/api/leaderboard/fetch", new() { ["Type"] = "global" });

    string Ask(string path, Dictionary<string, object> question) =>
        Wait(_game.Remote.Outside.Server.Post(GameServer.Address + path, Json.Write(question), 1 << 22)).Text;

    /// <summary>
    /// Null means that the server refused. The provider is fixed, so a token has to be issued for
    /// "google:" and the same name.
    /// </summary>
    AccountConnectResponseData? Connect(string name, string userId, string deviceId, string platform, string token) =>
        Wait(_game.Remote.AccountRequests.Connect(new("google", name, "", userId, deviceId, platform, token)));

    /// <summary>
    /// Lets frames run until the task is over. A failed task counts as completed too, so this
    /// overload does not show a failure.
    /// </summary>
    void Wait(Task task) => _player.WaitUntil(() => task.IsCompleted);

    T Wait<T>(Task<T> task)
    {
        // The cast picks the overload above; without it the method would call itself without end.
        // Reading Result afterwards throws if the task has failed.
        Wait((Task)task);
        return task.Result;
    }
}
