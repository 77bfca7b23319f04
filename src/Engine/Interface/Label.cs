using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>A text. It is as large as its letters unless it is given a width to wrap or shrink in.</summary>
public class Label : Widget
{
    string _text = "";
    TextStyle _style = new(50, Color.White);

    public string Text
    {
        get => _text;
        set
        {
            _text = value;
            Set();
        }
    }

    public TextStyle Style
    {
        get => _style;
        set
        {
            _style = value;
            Set();
        }
    }

    void Set()
    {
        Picture = _text.Length > 0 ? new Lettering(_text, _style) : null;
        Size = Picture?.Size ?? default;
    }
}
