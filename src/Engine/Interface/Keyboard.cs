using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Interface;

/// <summary>What the keys that write nothing do to a text.</summary>
public enum EditKey
{
    Left,
    Right,
    Up,
    Down,
    Start,
    End,

    /// <summary>Takes away what is selected, or the letter before the caret.</summary>
    Back,

    /// <summary>The same with the letter after it.</summary>
    Delete,
    SelectAll,
    Copy,
    Cut,
    Enter,

    /// <summary>With Shift, what was taken back comes again.</summary>
    Undo,
}

/// <summary>Hears of everything that is typed, and hands it to the field in which the player writes.</summary>
public sealed class Keyboard : IWorldPart
{
    /// <summary>A text for the player's clipboard.</summary>
    public event Action<string>? Copied;

    /// <summary>What is typed while the player writes nowhere: a key for each thing to do.</summary>
    public event Action<string>? Typed;

    /// <summary>The player takes back what he did last, or, with true, does it again. No field knows how.</summary>
    public event Action<bool>? Undone;

    /// <summary>Enter was pressed while the player writes nowhere.</summary>
    public event Action? Entered;

    /// <summary>Where the player writes, if he does.</summary>
    public TextField? Field
    {
        get;
        internal set
        {
            if (field == value)
                return;
            var before = field;
            field = value;
            before?.Left();
        }
    }

    /// <summary>Text that is ready, from the keys, an input method or the clipboard.</summary>
    public void Type(string text)
    {
        if (Field is null)
            Typed?.Invoke(text);
        else
            Tell(field => field.Write(text));
    }

    /// <param name="selects">Shift is held.</param>
    public void Press(EditKey key, bool selects = false)
    {
        if (key == EditKey.Undo)
            Undone?.Invoke(selects);
        else if (Field is null && key == EditKey.Enter)
            Entered?.Invoke();
        else
            Tell(field => field.Press(key, selects));
    }

    public void Copy(string text) => Copied?.Invoke(text);

    void IWorldPart.Left(Node node)
    {
        if (node == Field)
            Field = null;
    }

    void Tell(Action<TextField> what)
    {
        if (Field is { } field)
            field.World.Guard(field, what);
    }
}
