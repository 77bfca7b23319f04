using System.Diagnostics;
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Play;

/// <summary>
/// Plays a game without a window, on a clock of its own: finds things, taps and drags them, waits, walks away, comes back, and pulls
/// the plug. Errors the game logs are collected in <see cref="Errors"/>.
/// </summary>
public sealed class Player : IDisposable
{
    static readonly TimeSpan LongestWork = TimeSpan.FromMinutes(2);

    // Tests play side by side but share the log; this follows a player into whatever its game starts.
    static readonly AsyncLocal<Player?> Playing = new();

    readonly Func<Device, IDisposable?> _start;
    readonly bool _ownsData;
    readonly string _dataFolder;
    readonly int _seed;
    readonly bool _keepsData;

    /// <summary>Starts a game in its own data folder, or in a given one that is kept.</summary>
    /// <param name="keepsData">Without, every start is the first, and no time goes into files.</param>
    /// <param name="time">That of another device on which he has played before.</param>
    public Player(
        Func<Device, IDisposable?> start,
        string? dataFolder = null,
        int seed = 1,
        bool keepsData = true,
        SteppedTime? time = null
    )
    {
        Time = time ?? new();
        (_start, _seed, _keepsData, _ownsData) = (start, seed, keepsData, dataFolder is null);
        _dataFolder = dataFolder ?? Path.Combine(Path.GetTempPath(), $"tessasort-{Guid.NewGuid():N}");
        Playing.Value = this;
        Log.Written += Listen;
        Begin();
    }

    public SteppedTime Time { get; }

    /// <summary>How fast his machine is.</summary>
    public int FramesPerSecond { get; set; } = 60;

    public Device Device { get; private set; } = null!;

    public World World => Device.World;

    /// <summary>What was started, and runs now.</summary>
    public IDisposable? Game { get; private set; }

    public List<LogLine> Errors { get; } = [];

    public void Frame()
    {
        // Rounded up, so that what takes a second is over when the player has waited for one.
        Time.Advance(new(TimeSpan.TicksPerSecond / FramesPerSecond + 1));
        Device.Frame();
    }

    public void Wait(float seconds)
    {
        for (int frames = (int)MathF.Ceiling(seconds * FramesPerSecond); frames > 0; frames--)
            Frame();
    }

    public void WaitUntil(Func<bool> condition, float atMost = 60)
    {
        for (int frames = (int)(atMost * FramesPerSecond); !condition(); frames--)
        {
            if (frames <= 0)
                throw new TimeoutException($"It did not happen within {atMost} s of game time.");
            Frame();
        }
    }

    /// <summary>Taps the middle of the screen again and again, as somebody who wants to go on.</summary>
    public void TapUntil(Func<bool> condition, float atMost = 60) =>
        WaitUntil(
            () =>
            {
                Tap(Vector2.Zero);
                return condition();
            },
            atMost
        );

    /// <summary>Waits for the network or for other threads. They take real time, in which the game's clock stands still.</summary>
    public void WaitForOthers(Func<bool> isDone)
    {
        for (var watch = Stopwatch.StartNew(); !isDone(); Thread.Sleep(1))
        {
            if (watch.Elapsed > LongestWork)
                throw new TimeoutException($"It did not happen within {LongestWork}.");
            Device.Frame();
        }
    }

    /// <summary>The one node of a type, and with a name if one is given, that the player could see.</summary>
    public T Find<T>(string? name = null)
        where T : Node =>
        World.Root.FindAll<T>().FirstOrDefault(node => node.IsActive && (name is null || node.Name == name))
        ?? throw new InvalidOperationException($"There is no {typeof(T).Name}{(name is null ? "" : $" \"{name}\"")} to be seen.");

    public void Tap(Node node) => Tap(PointOf(node));

    /// <summary>Taps the topmost button that says it. He waits until it is there, and needs half a second to find it.</summary>
    public void Tap(string words)
    {
        WaitUntil(() => Seen().Any());
        Wait(0.5f);
        Tap(Seen().Last());

        IEnumerable<Button> Seen() => World.Root.FindAll<Button>().Where(button => button.IsActive && button.Text == words);
    }

    public void Tap(Vector2 point)
    {
        Device.Pointer.Press(point);
        Frame();
        Device.Pointer.Release(point);
        Frame();
    }

    public void Drag(Node from, Node to, float seconds = 0.3f) => Drag(PointOf(from), PointOf(to), seconds);

    public void Drag(Vector2 from, Vector2 to, float seconds = 0.3f)
    {
        Device.Pointer.Press(from);
        int frames = Math.Max(1, (int)(seconds * FramesPerSecond));
        for (int frame = 1; frame <= frames; frame++)
        {
            Frame();
            Device.Pointer.Move(Vector2.Lerp(from, to, (float)frame / frames));
        }
        Device.Pointer.Release(to);
        Frame();
    }

    /// <summary>Writes into the field that he has tapped.</summary>
    public void Type(string text)
    {
        foreach (var character in text.EnumerateRunes())
        {
            Device.Keyboard.Type($"{character}");
            Frame();
        }
    }

    /// <summary>Where on the canvas a node is seen.</summary>
    public Vector2 PointOf(Node node)
    {
        if (node is Widget widget)
            return widget.Middle;
        var camera = World.Root.FindAll<Camera>().FirstOrDefault(camera => camera.IsActive && camera.Shows(node));
        return camera?.ToCanvas(node.WorldPosition) ?? throw new InvalidOperationException($"No camera shows {node}.");
    }

    /// <summary>The player looks at another window, and after a while comes back.</summary>
    public void LookAway(float seconds = 1)
    {
        Device.SetFocus(false);
        Wait(seconds);
        Device.SetFocus(true);
        Frame();
    }

    /// <summary>Closes the game as its window would, and starts it again on the same data.</summary>
    public void Restart()
    {
        End();
        Begin();
    }

    /// <summary>
    /// Kills the process between two frames, and starts the game again on the same data. What a test has done since the last
    /// <see cref="Frame"/> is not kept.
    /// </summary>
    public void KillAndRestart()
    {
        Device.Kill();
        Game?.Dispose();
        Begin();
    }

    public void Dispose()
    {
        End();
        Log.Written -= Listen;
        if (_ownsData && Directory.Exists(_dataFolder))
            Directory.Delete(_dataFolder, recursive: true);
    }

    void Begin()
    {
        Device = new(_dataFolder, Time, _seed, _keepsData ? null : new());
        Game = _start(Device);
        Frame();
    }

    void End()
    {
        Device.Close();
        Game?.Dispose();
        Device.Dispose();
    }

    void Listen(LogLine line)
    {
        if (line.Level == LogLevel.Error && (Playing.Value is null || Playing.Value == this))
            Errors.Add(line);
    }
}
