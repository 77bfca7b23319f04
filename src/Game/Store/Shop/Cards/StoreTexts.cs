using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.Store;

/// <summary>Documents name things in English, as in "Small Bundle".</summary>
static class StoreTexts
{
    static readonly ShopCardLocalisation Names = new();

    extension<T>(T widget)
        where T : Node, IText
    {
        /// <summary>It in the player's language. What the tables do not know stands as it is.</summary>
        public void Name(string title)
        {
            if (Names.KeywordOf(title) is { } keyword)
                widget.KeyWord = keyword;
            else
                widget.Text = title;
        }
    }
}
