using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.Store;

/// <summary>Documents name things in English, as in "Small Bundle".</summary>
static class StoreTexts
{
    extension<T>(T widget)
        where T : Node, IText
    {
        /// <summary>The name in the player's language; one that the tables do not know stands as it is.</summary>
        public void Name(string block, string title)
        {
            if (Enum.TryParse(block + title.Replace(" ", ""), ignoreCase: true, out LocalizationKeywords keyword))
                widget.KeyWord = keyword;
            else
                widget.Text = title;
        }
    }
}
