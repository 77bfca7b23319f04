using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort;

/// <summary>Keeps the text of the widget above it in the player's language, until somebody gives the widget another text.</summary>
public sealed class TextMeshLocalized : Node
{
    string? _said;

    public required LocalizedText KeyWord
    {
        get;
        set
        {
            field = value;
            _said = null;
            UpdateLocalizedText();
        }
    }

    protected override void ParentChanged() => UpdateLocalizedText();

    protected override void Enabled()
    {
        LocalizeString.LanguageUpdatedEvent.Handler += UpdateLocalizedText;
        UpdateLocalizedText();
    }

    protected override void Disabled() => LocalizeString.LanguageUpdatedEvent.Handler -= UpdateLocalizedText;

    void UpdateLocalizedText()
    {
        if (Parent is IText widget && (_said is null || _said == widget.Text) && KeyWord.ToString() is { Length: > 0 } text)
            widget.Text = _said = text;
    }
}
