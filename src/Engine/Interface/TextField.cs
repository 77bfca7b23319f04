using System.Globalization;
using System.Numerics;
using System.Text;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>
/// A line that the player writes. A tap puts the caret there, a drag selects; what is typed reaches it through the <see cref="Keyboard"/>
/// until another field is tapped or it goes out of sight. A text that is longer than the field moves with its caret.
/// </summary>
public class TextField : Field, IText, ITouchable
{
    const float CaretWidth = 6;
    const int JoinsNone = 0x200C;
    const int Joins = 0x200D;

    readonly Widget _window = new() { Anchor = Anchor.Fill, Clips = true };
    readonly Widget _selection = Bar(Palette.Current.Blue.Bottom.Fade(0.3f));
    readonly Widget _letters = new() { Anchor = Anchor.Left };
    readonly Widget _bar = Bar(Palette.Current.Blue.Bottom);
    TypedLine? _line;
    int _anchor;
    int _caret;
    float _scrolled;

    public TextField()
    {
        Size = new(846, 150);
        Rounding = 75;
        TextSize = 60;
        Add(_window);
        Add(Hint);
        foreach (var part in new[] { _selection, _letters, _bar })
            _window.Add(part);
        Show();
    }

    public string Text
    {
        get;
        set
        {
            field = Clean(value, MostLength);
            _anchor = _caret = field.Length;
            Show();
        }
    } = "";

    /// <summary>What stands there as long as nothing is written.</summary>
    public Label Hint { get; } = new() { Wraps = false };

    /// <summary>How many characters it takes. Of a longer text it takes the beginning.</summary>
    public int MostLength { get; set; } = 100;

    /// <summary>Whether a text may stand there. What would make one that may not is refused, however it is written; taking away is always possible.</summary>
    public Func<string, bool>? Accepts { get; set; }

    /// <summary>The tap that begins it selects all, as in a number: what is typed then replaces it.</summary>
    public bool SelectsAll { get; init; }

    /// <summary>The player wrote what it does not take.</summary>
    public Action? Refused { get; set; }

    /// <summary>The room at its end that belongs to something else, such as a button.</summary>
    public float EndRoom
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public float TextSize
    {
        get;
        set
        {
            field = value;
            Hint.Style = new(0.8f * value, Palette.Current.Heading.Fade(0.6f));
            Show();
        }
    }

    /// <summary>The player changed the text.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>He is done with it.</summary>
    public Action? Entered { get; set; }

    /// <summary>He begins to write here, or does not any more.</summary>
    public Action<bool>? FocusChanged { get; set; }

    public string Selected => Text[From..To];

    private protected int From => Math.Min(_anchor, _caret);

    private protected int To => Math.Max(_anchor, _caret);

    private protected int Caret => _caret;

    /// <summary>The part of it in which the text is seen.</summary>
    private protected Widget Window => _window;

    private protected bool IsFocused => IsActive && World.Of<Keyboard>().Field == this;

    private protected TextStyle Style => Tone.Text(TextSize);

    /// <summary>What is typed from now on is written here.</summary>
    public void Focus()
    {
        bool isNew = !IsFocused;
        World.Of<Keyboard>().Field = this;
        Show();
        if (isNew)
            FocusChanged?.Invoke(true);
    }

    /// <summary>What is typed from now on is written nowhere.</summary>
    public void Unfocus()
    {
        if (IsFocused)
            World.Of<Keyboard>().Field = null;
    }

    /// <summary>It is not written in any more.</summary>
    internal void Left()
    {
        _anchor = _caret;
        Show();
        FocusChanged?.Invoke(false);
    }

    internal void Write(string text) => Replace(From, To, text);

    internal void Press(EditKey key, bool selects)
    {
        bool hasSelection = From < To;
        switch (key)
        {
            case EditKey.Left:
                MoveTo(hasSelection && !selects ? From : Before(_caret), selects);
                break;
            case EditKey.Right:
                MoveTo(hasSelection && !selects ? To : After(_caret), selects);
                break;
            case EditKey.Up:
                MoveTo(Beside(_caret, -1), selects);
                break;
            case EditKey.Down:
                MoveTo(Beside(_caret, 1), selects);
                break;
            case EditKey.Start:
                MoveTo(0, selects);
                break;
            case EditKey.End:
                MoveTo(Text.Length, selects);
                break;
            case EditKey.Back:
                Replace(hasSelection ? From : Before(_caret), To, "");
                break;
            case EditKey.Delete:
                Replace(From, hasSelection ? To : After(_caret), "");
                break;
            case EditKey.SelectAll:
                _anchor = 0;
                MoveTo(Text.Length, selects: true);
                break;
            case EditKey.Copy or EditKey.Cut when hasSelection:
                World.Of<Keyboard>().Copy(Selected);
                if (key == EditKey.Cut)
                    Replace(From, To, "");
                break;
            case EditKey.Enter:
                Entered?.Invoke();
                break;
        }
    }

    protected override void Resized()
    {
        base.Resized();
        Show();
    }

    // The hint speaks another language.
    protected override void ChildrenChanged()
    {
        base.ChildrenChanged();
        Show();
    }

    void ITouchable.Pressed(Touch touch)
    {
        bool isNew = !IsFocused;
        Focus();
        if (SelectsAll && isNew)
            Press(EditKey.SelectAll, selects: false);
        else
            MoveTo(IndexAt(touch.Point), selects: false);
    }

    void ITouchable.Dragged(Touch touch)
    {
        if (touch.IsDrag)
            MoveTo(IndexAt(touch.Point), selects: true);
    }

    /// <summary>The letter whose beginning is nearest to a point of the canvas.</summary>
    private protected virtual int IndexAt(Vector2 point) => _line!.IndexAt(_letters.FromWorld(new(point, 0)).X);

    /// <summary>What is taken of a text that is not accepted as a whole.</summary>
    private protected virtual string Fit(string rest, int from, string added) => "";

    /// <summary>The letter that stands some lines above or below another.</summary>
    private protected virtual int Beside(int index, int lines) => lines < 0 ? 0 : Text.Length;

    void MoveTo(int index, bool selects)
    {
        _caret = index;
        if (!selects)
            _anchor = index;
        Show();
    }

    void Replace(int from, int to, string text)
    {
        string before = Text;
        string rest = before.Remove(from, to - from);
        string added = Clean(text, MostLength - Count(rest));
        if (added.Length > 0 && Accepts?.Invoke(rest.Insert(from, added)) == false && (added = Fit(rest, from, added)).Length == 0)
        {
            Show();
            Refused?.Invoke();
            return;
        }
        Text = rest.Insert(from, added);
        MoveTo(Math.Min(from + added.Length, Text.Length), selects: false);
        if (Text != before)
            Changed?.Invoke(Text);
    }

    // A letter may be several characters: accents, flags, families.
    int After(int index) => index < Text.Length ? index + StringInfo.GetNextTextElementLength(Text, index) : index;

    int Before(int index)
    {
        int before = 0;
        for (int next = 0; next < index; next = After(next))
            before = next;
        return before;
    }

    static int Count(string text) => text.EnumerateRunes().Count();

    // One line, without what nobody sees but what joins letters, and no letter cut in two.
    static string Clean(string text, int most)
    {
        text = text.TrimEnd('\r', '\n').ReplaceLineEndings(" ");
        var clean = new StringBuilder();
        for (int i = 0, length; i < text.Length && most > 0; i += length)
        {
            length = StringInfo.GetNextTextElementLength(text, i);
            string letter = string.Concat(text.Substring(i, length).EnumerateRunes().Where(IsWritten));
            most -= Count(letter);
            if (most >= 0)
                clean.Append(letter);
        }
        return $"{clean}";
    }

    static bool IsWritten(Rune character) =>
        character.Value is JoinsNone or Joins
        || character != Rune.ReplacementChar
            && Rune.GetUnicodeCategory(character) is not (UnicodeCategory.Control or UnicodeCategory.Format);

    void Show()
    {
        // While it is being made.
        if (_bar.Parent is not null)
            ShowText();
    }

    private protected virtual void ShowText()
    {
        if (_line?.Text != Text || _line.Style != Style)
            _line = new(Text, Style);
        _window.Insets = new(MathF.Min(Rounding, 50), 0, MathF.Max(MathF.Min(Rounding, 50), EndRoom), 0);
        Hint.Visible = Text.Length == 0;
        Hint.MostWidth = Room;
        float width = Hint.Visible ? Hint.Size.X + 2 * CaretWidth : _line.Size.X;
        float at = _line.EdgeAt(_caret);
        // Who only reads begins at its start.
        float seen = IsFocused ? at : 0;
        _scrolled = Math.Clamp(_scrolled, MathF.Max(0, seen - Room), MathF.Max(0, MathF.Min(seen, width - Room)));
        float left = width < Room ? (Room - width) / 2 : -_scrolled;
        _letters.Picture = Text.Length > 0 ? _line : null;
        _letters.Size = _line.Size;
        _letters.Offset = new(left, 0);
        _bar.Visible = IsFocused;
        Put(_bar, left + at - CaretWidth / 2, CaretWidth, 1.1f * TextSize);
        var (from, to) = (_line.EdgeAt(From), _line.EdgeAt(To));
        _selection.Visible = From < To;
        Put(_selection, left + MathF.Min(from, to), MathF.Abs(to - from), 1.3f * TextSize);
    }

    /// <summary>How long a text may be to be seen as a whole.</summary>
    protected float Room => MathF.Max(1, _window.ActualSize.X - CaretWidth);

    private protected static void Put(Widget bar, float left, float width, float height)
    {
        bar.Size = new(width, height);
        bar.Offset = new(left, 0);
    }

    private protected static Widget Bar(Color color) =>
        new()
        {
            Anchor = Anchor.Left,
            Picture = Plain.White,
            Color = color,
        };
}
