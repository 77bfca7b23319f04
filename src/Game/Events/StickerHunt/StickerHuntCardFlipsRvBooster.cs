using TessaSort.Engine.Interface;

namespace TessaSort.Events;

/// <summary>A film brings flips, and the first ones are a present.</summary>
public sealed class StickerHuntCardFlipsRvBooster : Widget
{
    /// <param name="counter">They fly there.</param>
    public StickerHuntCardFlipsRvBooster(StickerHuntSystem system, IStickerHuntView listener, Widget counter) { }

    /// <inheritdoc cref="StickerHuntHintRvBooster.UpdateUI"/>
    public void UpdateUI() { }

    /// <summary>The player has tried to turn a card, and has no flips.</summary>
    public void PlayCTA() { }
}
