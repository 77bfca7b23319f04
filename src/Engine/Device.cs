using System.Diagnostics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Input;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Sound;
using TessaSort.Engine.Storage;

namespace TessaSort.Engine;

/// <summary>
/// What a game runs on: its world, the player's finger and keys, what it keeps, and the notices of a window. The desktop program drives
/// one, and so do the tests.
/// </summary>
public sealed class Device : IDisposable
{
    // The window is gone, but who starts the game again waits for this one.
    static readonly TimeSpan LongestGoodbye = TimeSpan.FromSeconds(2);

    /// <param name="preferences">In the place of those that the data folder keeps.</param>
    public Device(string dataFolder, TimeProvider? time = null, int? seed = null, Preferences? preferences = null)
    {
        DataFolder = dataFolder;
        Preferences = preferences ?? new(Path.Combine(dataFolder, "preferences.db"));
        World = new(time, seed);
        Mixer = new(World.Clock);
        Keyboard.Copied += Copy;
        Keyboard.Entered += Pointer.PressEnter;
    }

    /// <summary>
    /// Makes a game for a device on another core, while this one does what only it can, as to open a window. Until the game is there,
    /// nobody else touches the device.
    /// </summary>
    public static Task<T> Beside<T>(Func<T> make)
    {
        var frames = SynchronizationContext.Current;
        return Task.Run(() =>
        {
            // What it awaits comes back to the frames.
            SynchronizationContext.SetSynchronizationContext(frames);
            return make();
        });
    }

    /// <summary>Where the game keeps what is the player's.</summary>
    public string DataFolder { get; }

    public Preferences Preferences { get; }

    public World World { get; }

    public Pointer Pointer => World.Of<Pointer>();

    public Keyboard Keyboard => World.Of<Keyboard>();

    public Mixer Mixer { get; }

    /// <summary>The language of the player's system, as in "de-AT".</summary>
    public string Language { get; set; } = "en";

    public Machine Machine { get; set; } = new();

    /// <summary>The window has the player's attention. Our own dialogs do not take it away.</summary>
    public bool HasFocus { get; private set; } = true;

    /// <summary>The window is out of sight, and the game stands still.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>The back key is held down: Escape here.</summary>
    public bool IsBackHeld { get; private set; }

    public event Action<bool>? FocusChanged;

    public event Action<bool>? PauseChanged;

    /// <summary>Now and then while the window is out of sight: all that moves then.</summary>
    public event Action? Resting;

    /// <summary>The game is about to end; what must not be lost is saved now.</summary>
    public event Action? Quitting;

    /// <summary>A text for the player's clipboard.</summary>
    public event Action<string>? TextCopied;

    /// <summary>A page for the player's browser.</summary>
    public event Action<Uri>? PageOpened;

    /// <summary>The player has followed a link to the game.</summary>
    public event Action<Uri>? LinkFollowed;

    /// <summary>A push for the player's hand, from 0 to 1.</summary>
    public event Action<float>? Vibrated;

    /// <summary>
    /// Says something outside of the window, as a title and a sentence, until the token takes it back. The answer comes when it is gone: whether
    /// the player wants to see the game. None where the machine has no way to say it.
    /// </summary>
    public Func<string, string, CancellationToken, Task<bool>?>? Notify { get; set; }

    /// <summary>Somebody's hand feels it.</summary>
    public bool CanVibrate => Vibrated is not null;

    /// <summary>The game asked to be closed.</summary>
    public bool WantsToQuit { get; private set; }

    /// <summary>Asked before the player leaves. Who has to tell him something first does so, and says no.</summary>
    public Func<bool> MayQuit { get; set; } = static () => true;

    public void Quit() => WantsToQuit |= MayQuit();

    /// <summary>The machine wants the game to end, and waits for no answer.</summary>
    public void QuitAtOnce() => WantsToQuit = true;

    public void Copy(string text) => World.Tell(TextCopied, listener => listener(text));

    public void Follow(Uri link) => World.Tell(LinkFollowed, listener => listener(link));

    public void Vibrate(float strength) => World.Tell(Vibrated, listener => listener(strength));

    /// <summary>Shows a web page, or begins a letter. Whatever else an address may start on the player's machine stays closed.</summary>
    public void Open(Uri page)
    {
        if (page.Scheme is "http" or "https" or "mailto")
            World.Tell(PageOpened, listener => listener(page));
        else
            Log.Error("Device", $"{page} is no page.");
    }

    public void SetFocus(bool hasFocus)
    {
        if (HasFocus == hasFocus)
            return;
        HasFocus = hasFocus;
        if (!hasFocus)
            Pointer.Cancel();
        World.Tell(FocusChanged, listener => listener(hasFocus));
        Preferences.Flush();
    }

    public void SetPaused(bool isPaused)
    {
        if (IsPaused == isPaused)
            return;
        IsPaused = isPaused;
        // Out of sight is also out of hearing. Who only looks at another window beside the game still hears it, as he does other music.
        Mixer.Pause(this, isPaused);
        if (isPaused)
            Pointer.Cancel();
        World.Tell(PauseChanged, listener => listener(isPaused));
        // No frame may follow for a long time.
        Preferences.Flush();
    }

    public void Rest()
    {
        World.Tell(Resting, static listener => listener());
        SendOn();
    }

    public void SetBack(bool isHeld)
    {
        if (IsBackHeld == isHeld)
            return;
        IsBackHeld = isHeld;
        if (!isHeld)
            return;
        // What lies on top answers, as it does to the pointer.
        var views = World.Of<Views>().FromBelow.ToArray();
        for (int i = views.Length - 1; i >= 0 && !views[i].GoBack(); i--) { }
    }

    /// <summary>Who is sending something at the moment, if anybody. He goes on when the game stands still, and for a while when it has ended.</summary>
    public Func<Routine?> Sender { get; set; } = static () => null;

    public void Frame()
    {
        World.Frame();
        Preferences.Flush();
    }

    /// <summary>
    /// The window is closed: the last moment to save. When all have heard of it, nothing moves any more but what is still being sent.
    /// </summary>
    public void Close()
    {
        Pointer.Cancel();
        Mixer.Pause(this, true);
        World.Tell(Quitting, static listener => listener());
        Preferences.Flush();
        for (var watch = Stopwatch.StartNew(); SendOn() && watch.Elapsed < LongestGoodbye; Thread.Sleep(1)) { }
    }

    /// <summary>Ends without a word, as a killed process does: nothing more is saved.</summary>
    public void Kill() => Dispose();

    public void Dispose()
    {
        Preferences.Dispose();
        World.Dispose();
    }

    bool SendOn()
    {
        if (Sender() is not { } sender)
            return false;
        World.SendOn(sender);
        Preferences.Flush();
        return true;
    }
}
