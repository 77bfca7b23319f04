using System.Text;
using Raylib_cs;
using TessaSort.Engine.Interface;

namespace TessaSort.Desktop;

/// <summary>Hands on what the player types. Input methods show what they have not finished in a window of their own.</summary>
sealed class Keys(Keyboard keyboard)
{
    static readonly (KeyboardKey Key, EditKey Edit)[] Editing =
    [
        (KeyboardKey.Left, EditKey.Left),
        (KeyboardKey.Right, EditKey.Right),
        (KeyboardKey.Home, EditKey.Start),
        (KeyboardKey.End, EditKey.End),
        (KeyboardKey.Backspace, EditKey.Back),
        (KeyboardKey.Delete, EditKey.Delete),
        (KeyboardKey.Enter, EditKey.Enter),
        (KeyboardKey.KpEnter, EditKey.Enter),
    ];

    static readonly (KeyboardKey Key, EditKey Edit)[] WithCommand =
    [
        (KeyboardKey.A, EditKey.SelectAll),
        (KeyboardKey.C, EditKey.Copy),
        (KeyboardKey.X, EditKey.Cut),
    ];

    static bool IsCommandHeld => OperatingSystem.IsMacOS() ? IsHeld(KeyboardKey.LeftSuper) : IsHeld(KeyboardKey.LeftControl);

    public void Listen()
    {
        for (int character; (character = Raylib.GetCharPressed()) != 0; )
            if (Rune.IsValid(character))
                keyboard.Type($"{new Rune(character)}");
        if (keyboard.Field is null)
            return;
        foreach (var (key, edit) in Editing)
            if (WasPressed(key))
                keyboard.Press(edit, IsHeld(KeyboardKey.LeftShift));
        if (!IsCommandHeld)
            return;
        foreach (var (key, edit) in WithCommand)
            if (WasPressed(key))
                keyboard.Press(edit);
        if (WasPressed(KeyboardKey.V))
            keyboard.Type(Raylib.GetClipboardText_() ?? "");
    }

    static bool WasPressed(KeyboardKey key) => Raylib.IsKeyPressed(key) || Raylib.IsKeyPressedRepeat(key);

    // The right one follows the left one in the library's list.
    static bool IsHeld(KeyboardKey left) => Raylib.IsKeyDown(left) || Raylib.IsKeyDown(left + 4);
}
