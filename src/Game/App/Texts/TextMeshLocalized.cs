using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort;

/// <summary>Keeps the text of the widget above it in the player's language.</summary>
public sealed class TextMeshLocalized : Node
{
    public required LocalizedText KeyWord
    {
        get;
        set
        {
            field = value;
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
        if (Parent is IText widget && KeyWord.ToString() is { Length: > 0 } text)
            widget.Text = text;
    }
}
