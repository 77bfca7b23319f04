using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;

namespace TessaSort.Events;

/// <summary>The album above the cards, with a page for each stage. The event's record says what is in it.</summary>
public sealed class StickerHuntBook : Widget
{
    public StickerHuntBook(StickerHuntSystem system, IStickerHuntView listener) => Size = new(1150, 660);

    /// <summary>
    /// A sticker has been found. It lifts off the grid, turns and lands in its place, where the album opens if need be. It is over when it lies
    /// there.
    /// </summary>
    /// <param name="sticker">As it lies below the cards. It hides as soon as it has been lifted.</param>
    public IEnumerator<Wait> Collect(int type, Widget sticker)
    {
        yield return Wait.Frame;
    }

    /// <summary>A stage has been finished, and the next one has its page. After the last one the album closes.</summary>
    public IEnumerator<Wait> FlipPage(int nextPageIndex)
    {
        yield return Wait.Frame;
    }
}
