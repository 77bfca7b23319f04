/*
 * Starts as a hidden card with one item for each reward, pops up on Show and shrinks away after
 * three seconds or on Hide; both keep their sequence in _scaling and stop the one before.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Meta;

/// <summary>Says below a chest what is in it, and goes by itself.</summary>
sealed class MetaChestSpeechBubble : Card
{
    const float AutoCloseDelay = 3;
    const float ItemSize = 150;

    Sequence? _scaling;

    public MetaChestSpeechBubble(IReadOnlyList<IAPReward> rewards)
    {
        Anchor = Anchor.Bottom;
        Pivot = new(0.5f, 1);
        Offset = new(0, -24);
        Rounding = 48;
        Padding = new(36, 24, 36, 40);
        Visible = false;
        Add(new Row { Spacing = 30, Children = [.. rewards.Select(static reward => new RewardItem(reward, ItemSize))] });
    }

    public void Show()
    {
        // A second tap starts the three seconds anew; the old sequence would otherwise shrink and
        // hide the card in the middle of them.
        _scaling?.Stop();
        (Scale, Visible) = (default, true);
        _scaling = this.Sequence().Append(this.ScaleTo(1, 0.2f).Eased(Ease.OutBack)).Wait(AutoCloseDelay).Append(this.ScaleTo(0, 0.2f));
        _scaling.OnComplete(() => Visible = false);
    }

    public void Hide()
    {
        if (!Visible)
            return;
        _scaling?.Stop();
        _scaling = this.Sequence().Append(this.ScaleTo(0, 0.2f));
        _scaling.OnComplete(() => Visible = false);
    }
}
