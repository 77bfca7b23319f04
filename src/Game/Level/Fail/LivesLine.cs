using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.Level;

/// <summary>What becomes of the player's lives, or how long they are still endless.</summary>
sealed class LivesLine : Pill, IFrame
{
    readonly LifeSystem _lives;
    readonly LocalizationKeywords _text;
    int _shown = -1;

    public LivesLine(LifeSystem lives, LocalizationKeywords text)
    {
        (_lives, _text) = (lives, text);
        Size = new(760, 118);
        TextSize = 50;
        IconSize = 90;
        Show();
    }

    /// <summary>It tells of what has happened, not of what will.</summary>
    public bool IsPaid { get; init; }

    void IFrame.Frame() => Show();

    void Show()
    {
        int endless = _lives.IsInfiniteLivesBoosterActive ? _lives.GetRemainingTime() : 0;
        if (_shown == endless)
            return;
        // What was lost with endless lives has cost none, though they are over now.
        Visible = !(IsPaid && endless == 0 && _shown > 0);
        _shown = endless;
        Icon = (endless > 0 ? RewardTypes.InfiniteLives : RewardTypes.WalletLives).Icon;
        this.KeyWord = endless > 0 ? LocalizationKeywords.RefillLivesInfiniteActiveForTxt.With(LivesCounter.TextOf(endless)) : _text.With();
    }
}
