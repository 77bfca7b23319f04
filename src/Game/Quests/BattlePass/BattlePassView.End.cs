using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Quests;

// With the last gift the season comes to rest: what has nothing more to say makes room.
public sealed partial class BattlePassView
{
    const float FadeTime = 0.5f;
    const float ShrinkTime = 0.3f;

    // Its shadow goes, too.
    const float Shadow = 40;

    bool HasReachedLast => _seen >= _cards.Count && Season.HasCompletedAllStages;

    // The bank is full, and everything else is taken.
    bool HasTakenAll => HasReachedLast && _hasPass && Season.IsBonusBankFull && !_bank.HasNews && !_system.ClaimableSlots.Any();

    void ShowEnd()
    {
        _keyBar.Visible = !HasReachedLast;
        if (HasTakenAll)
            ShrinkBar(1);
    }

    // The bank has a bar of its own for the keys that come now.
    void FadeKeys()
    {
        if (HasReachedLast && _keyBar is { Visible: true, Alpha: 1 })
            _keyBar.FadeTo(0, FadeTime).Delayed(FadeTime).OnComplete(() => _keyBar.Visible = false);
    }

    void LeaveBar()
    {
        if (HasTakenAll && _bar.Visible)
            this.Count(0, 1, ShrinkTime, ShrinkBar).Eased(Ease.InOutSine);
    }

    void ShrinkBar(float share)
    {
        bool isAtEnd = _list.Place >= _list.End;
        _bar.Offset = new(0, -Beyond - (BattlePassBar.Height + Shadow) * share);
        _bar.Visible = share < 1;
        _list.Insets = _list.Insets with { Bottom = BattlePassBar.Height * (1 - share) };
        if (isAtEnd)
            _list.Place = _list.End;
    }
}
