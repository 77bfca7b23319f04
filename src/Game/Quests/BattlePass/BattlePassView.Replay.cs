using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Input;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Quests;

// What has happened since the player last looked happens now, one thing after the other.
public sealed partial class BattlePassView
{
    // A new season shows what there is to win.
    const float NormalizedScrollStartPosition = 0.5f;
    const float ScrollDuration = 1.5f;

    float PlaceOf(int index) => Math.Clamp((index - 0.6f) * BattlePassCard.Step, 0, _list.End);

    void ScrollTo(float place, float seconds)
    {
        _scroll?.Stop();
        if (_isLed && MathF.Abs(place - _list.Place) > 1)
            _scroll = this.Count(_list.Place, place, seconds, at => _list.Place = at).Eased(Ease.InOutSine);
    }

    // Each step is kept when it has been seen.
    IEnumerator<Wait> Replay()
    {
        yield return Wait.Seconds(0.3f);
        if (_seen == 0)
            yield return Wait.For(RunThrough());
        while (_seen < Season.CheckPointIndex)
        {
            if (_seen > 0)
            {
                GrowLine(_seen);
                _keys.Value = _keys.Most;
                yield return Wait.Seconds(StepTime);
            }
            int reached = _seen++;
            _system.Change(run => (run.LastSeenCheckPointIndex, run.LastSeenCheckPointKeyCount) = (_seen, 0));
            ScrollTo(PlaceOf(reached), 0.4f);
            _cards[reached].Show(isReached: true, isNew: true);
            Feedbacks.Instance.BoosterClaim.Play();
            _sparks.Burst(18, new(_cards[reached].Middle, 0), Color.White);
            ShowKeys();
            ShowButtons();
            yield return Wait.Seconds(StepTime);
        }
        if (Season.CanShowBattlePassFTUE && _cards[0].Free.IsReady)
            PointAtWelcome();
        int keys = Season.KeysCountForCheckPoint;
        if (!Season.HasCompletedAllStages && Season.LastSeenCheckPointKeyCount != keys)
        {
            _keys.Value = keys;
            GrowLine(_seen - 1 + keys / _keys.Most);
            _system.Change(run => run.LastSeenCheckPointKeyCount = keys);
            yield return Wait.Seconds(StepTime);
        }
        if (!Season.HasCompletedAllStages)
            yield break;
        FadeKeys();
        if (_bank.HasNews)
            ScrollTo(_list.End, 0.6f);
        yield return Wait.For(_bank.Replay());
        LeaveBar();
    }

    // From its middle up to the first gift. Who only taps is in a hurry to get there, and who scrolls looks for himself.
    IEnumerator<Wait> RunThrough()
    {
        ScrollTo(0, ScrollDuration);
        yield return Wait.Until(() => _scroll is not { IsOver: false });
        float place = _list.Place;
        yield return Wait.Until(() => !World.Of<Pointer>().IsDown);
        _isLed |= MathF.Abs(_list.Place - place) < 1;
    }

    // A new player learns it by doing it.
    void PointAtWelcome()
    {
        var hand = _hand = _list.Content!.Add(
            new Widget
            {
                Anchor = Anchor.Top,
                Offset = new(-170, -130),
                Size = new(220),
                Picture = new Portrait(Tools.Hand(), Color.White, 70, 20),
                IsTouchable = false,
                Scale = default,
            }
        );
        hand.ScaleTo(1, 0.4f).Eased(Ease.OutBack);
        hand.Breathe(() => hand.PunchPosition(new(-30, 40, 0), 0.5f, vibrato: 4));
    }

    void GrowLine(float steps)
    {
        Feedbacks.Instance.BattlePassLine.Play();
        _line.Count(_line.Size.Y, steps * BattlePassCard.Step, StepTime, height => _line.Size = new(44, height)).Eased(Ease.OutCubic);
    }

    // A pass was bought: the golden side opens from the top, as far as the player has come.
    IEnumerator<Wait> Activate()
    {
        // Two stories would fight over the list.
        yield return Wait.Until(() => _replay is not { IsOver: false });
        _bank.Show();
        foreach (var card in _cards.Skip(_seen))
            card.Show(isReached: false);
        _isLed = true;
        ScrollTo(0, 0.4f);
        yield return Wait.Seconds(0.5f);
        float pause = MathF.Min(0.3f, LongestActivation / Math.Max(1, _seen));
        for (int i = 0; i < _seen; i++)
        {
            ScrollTo(PlaceOf(i), pause);
            _cards[i].Paid.Show(isSeen: true, isNew: true);
            Feedbacks.Instance.BattlePassRewardSwish.Play();
            yield return Wait.Seconds(pause);
        }
        ShowButtons();
    }
}
