using System.Text;
using Raylib_cs;
using TessaSort.Engine.Interface;

namespace TessaSort.Desktop;

/// <summary>Hands on what the player types. Input methods show what they have not finished in a window of their own.</summary>
sealed class Keys(Keyboard keyboard)
{
    static readonly Dictionary<KeyboardKey, EditKey> Editing = new()
    {
        [KeyboardKey.Left] = EditKey.Left,
        [KeyboardKey.Right] = EditKey.Right,
        [KeyboardKey.Up] = EditKey.Up,
        [KeyboardKey.Down] = EditKey.Down,
        [KeyboardKey.Home] = EditKey.Start,
        [KeyboardKey.End] = EditKey.End,
        [KeyboardKey.Backspace] = EditKey.Back,
        [KeyboardKey.Delete] = EditKey.Delete,
        [KeyboardKey.Enter] = EditKey.Enter,
        [KeyboardKey.KpEnter] = EditKey.Enter,
    };

    static readonly Dictionary<KeyboardKey, EditKey> WithCommand = new()
    {
        [KeyboardKey.A] = EditKey.SelectAll,
        [KeyboardKey.C] = EditKey.Copy,
        [KeyboardKey.X] = EditKey.Cut,
        [KeyboardKey.Z] = EditKey.Undo,
    };

    static readonly KeyboardKey[] Shift = [KeyboardKey.LeftShift, KeyboardKey.RightShift];

    static readonly KeyboardKey[] Command = OperatingSystem.IsMacOS()
        ? [KeyboardKey.LeftSuper, KeyboardKey.RightSuper]
        : [KeyboardKey.LeftControl, KeyboardKey.RightControl];

    // Also those that are up again before the frame.
    readonly List<KeyboardKey> _pressed = [];

    // They were held in the last frame.
    bool _hasShift;
    bool _hasCommand;

    // The library does not say which keys they belong to.
    readonly Queue<Rune> _written = new();

    /// <summary>F11 or Alt and Enter, as everywhere: into full screen, and back.</summary>
    public bool AskForFullScreen =>
        _pressed.Contains(KeyboardKey.F11) || Raylib.IsKeyDown(KeyboardKey.LeftAlt) && _pressed.Contains(KeyboardKey.Enter);

    public bool IsBackHeld => IsHeld(KeyboardKey.Escape);

    public void Listen()
    {
        _written.Clear();
        for (int character; (character = Raylib.GetCharPressed()) != 0; )
            if (Rune.IsValid(character))
                _written.Enqueue(new(character));
        _pressed.Clear();
        for (int key; (key = Raylib.GetKeyPressed()) != 0; )
            _pressed.Add((KeyboardKey)key);
        // Quick fingers have let go of all keys before the frame, but what is typed with Control writes nothing.
        var (hadShift, hadCommand) = _written.Count == 0 ? (_hasShift, _hasCommand) : (false, false);
        (_hasShift, _hasCommand) = (Shift.Any(IsHeld), Command.Any(IsHeld));
        bool selects = _hasShift || hadShift;
        bool isCommand = _hasCommand || hadCommand;
        if (keyboard.Field is null)
        {
            Write(0);
            if (isCommand && _pressed.Contains(KeyboardKey.Z))
                keyboard.Press(EditKey.Undo, selects);
            if (!AskForFullScreen && _pressed.Exists(static key => Editing.TryGetValue(key, out var edit) && edit == EditKey.Enter))
                keyboard.Press(EditKey.Enter);
            return;
        }
        foreach (var key in Editing.Keys.Append(KeyboardKey.V))
            if (Raylib.IsKeyPressedRepeat(key))
                _pressed.Add(key);
        // In a slow frame there may be letters before an editing key, and others after it.
        int later = isCommand ? 0 : _pressed.Count(Writes);
        foreach (var key in _pressed)
        {
            if (!isCommand && Writes(key))
            {
                later--;
                continue;
            }
            Write(later);
            if (Editing.TryGetValue(key, out var edit) || isCommand && WithCommand.TryGetValue(key, out edit))
                keyboard.Press(edit, selects);
            else if (isCommand && key == KeyboardKey.V)
                keyboard.Type(Raylib.GetClipboardText_() ?? "");
        }
        Write(0);
    }

    // All keys that write come first in the library's list, but for those of the number pad.
    static bool Writes(KeyboardKey key) => key < KeyboardKey.Escape;

    void Write(int butLast)
    {
        while (_written.Count > butLast)
            keyboard.Type($"{_written.Dequeue()}");
    }

    bool IsHeld(KeyboardKey key) => Raylib.IsKeyDown(key) || _pressed.Contains(key);
}
