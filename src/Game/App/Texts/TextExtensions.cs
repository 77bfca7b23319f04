using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort;

/// <summary>How views speak: <c>new Button { KeyWord = GenericPlay }</c>, <c>label.KeyWord = GenericLevelNo.With(12)</c>.</summary>
public static class TextExtensions
{
    extension<T>(T widget)
        where T : Node, IText
    {
        /// <summary>What the widget says, in the player's language at any time.</summary>
        public LocalizedText KeyWord
        {
            set
            {
                if (widget.Children.OfType<TextMeshLocalized>().FirstOrDefault() is { } text)
                    text.KeyWord = value;
                else
                    widget.Add(new TextMeshLocalized { KeyWord = value });
            }
        }
    }

    /// <summary>The text with values for its placeholders, which may be keywords too.</summary>
    public static LocalizedText With(this LocalizationKeywords keyWord, params object[] values) =>
        new(keyWord, [.. values.Select(value => value is LocalizationKeywords inner ? (LocalizedText)inner : value)]);
}
