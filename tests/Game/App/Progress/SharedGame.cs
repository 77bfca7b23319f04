using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Play;
using TessaSort.Services;

namespace TessaSort.Tests.App;

/// <summary>The whole game on one of two devices that a player has, side by side with the other and on the same cloud.</summary>
sealed class SharedGame : IDisposable
{
    const string Cloud = "cloud.db";

    readonly GameNames _names = new();

    /// <param name="describe">Says what there is in the game.</param>
    /// <param name="first">The device on which the player has begun; null for that one.</param>
    public SharedGame(string folder, Action<Device> describe, SteppedTime time, SharedGame? first = null)
    {
        Enter();
        if (first is not null)
            File.CreateSymbolicLink(Path.Combine(Directory.CreateDirectory(folder).FullName, Cloud), first.CloudFile);
        CloudFile = Path.Combine(folder, Cloud);
        Player = new(Start, folder, time: time);
        Player.Wait(3);
        if (first is not null)
            SignIn(first.Game.App.UserId);
        Meet();

        IDisposable Start(Device device)
        {
            if (Game is null)
                describe(device);
            Game = new(device);
            Connection = Connection;
            return Game;
        }
    }

    public string CloudFile { get; }

    public Player Player { get; }

    public Game Game { get; private set; } = null!;

    /// <summary>It stays as it is when the game starts again.</summary>
    public Failure Connection
    {
        get;
        set => Game.Remote.Outside.Settings.Failures.Cloud = field = value;
    }

    public void Enter() => _names.Enter();

    /// <summary>Tells the cloud what there is, and hears what the other device has told it.</summary>
    public void Meet()
    {
        Enter();
        Connection = Failure.None;
        var progress = Game.Remote.UserProgress;
        // What was sent without a connection has to be given up first.
        Player.WaitUntil(() => progress.Saving is null);
        progress.FetchUserState();
        Player.Wait(0.2f);
        var saving = progress.SaveAll();
        Player.WaitUntil(() => saving.IsCompleted);
        Assert.True(saving.Result);
    }

    // As the account server does it.
    void SignIn(string userId)
    {
        var devices = new[] { userId, DeviceId.Value }.Select(id => (object?)new Dictionary<string, object?> { ["UserId"] = id }).ToList();
        var state = new Dictionary<string, object?> { [UserProgress.ALLOWED_DEVICE_IDS_KEY] = devices };
        var writing = Game.Remote.Outside.Cloud.Commit([new(nameof(DBCollection.UserState), userId, state)]);
        Player.WaitUntil(() => writing.IsCompleted);
        var next = Game.Remote.UserProgress.Fetch(userId);
        Player.WaitUntil(() => next.IsCompleted);
        Assert.True(DBManager.Leave(next.Result!));
        Player.Restart();
        Player.Wait(3);
    }

    public void Dispose()
    {
        Enter();
        Player.Dispose();
        _names.Dispose();
        // Where there is no connection, it says so.
        Assert.DoesNotContain(Player.Errors, static line => line.Tag != nameof(UserProgress));
    }
}
