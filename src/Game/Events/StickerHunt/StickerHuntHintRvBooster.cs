using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;

namespace TessaSort.Events;

/// <summary>A film shows where stickers are.</summary>
public sealed class StickerHuntHintRvBooster : Widget
{
    public StickerHuntHintRvBooster(StickerHuntSystem system, IStickerHuntView listener) { }

    /// <summary>Trails to the hinted cards begin here.</summary>
    public Widget Wand => this;

    /// <summary>It gives way to something better.</summary>
    public bool IsSuppressed { get; set; }

    /// <summary>Shows what there is now.</summary>
    public void UpdateUI() { }

    public IEnumerator<Wait> PlayMagicWandAnimation()
    {
        yield return Wait.Frame;
    }
}
