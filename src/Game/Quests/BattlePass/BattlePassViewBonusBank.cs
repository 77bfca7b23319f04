/*
 * Shows the coin bank that fills from keys once all stages are done. Show draws the last seen
 * values and not the present ones; HasNews tells whether the two differ. Replay brings the seen
 * values up to the present ones step by step, stores each step through the system and draws again
 * with Show, while Pour adds the flying coins. It is a routine and has to be run as one.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.Store;
using TessaSort.Toys;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>The bank at the end of the track: what keys bring when there is nothing else for them to open.</summary>
sealed class BattlePassViewBonusBank : Widget
{
    /// <summary>
    /// The season's list reads it to find the length of its content, so a change here moves the end
    /// of the scroll too.
    /// </summary>
    public const float Height = 470;

    const float StepTime = 0.5f;
    const int CoinsInBurst = 8;

    static readonly Picture Chest = new Portrait(Hoards.InChest(), 30);

    readonly BattlePassSystem _system;
    readonly LocalizedText _target;
    readonly Button _card;
    readonly Widget _lock = new()
    {
        Anchor = Anchor.TopRight,
        Pivot = new(0.5f),
        Offset = new(-46, -30),
        Size = new(140),
        Picture = Signs.Padlock,
    };
    readonly Label _description = new()
    {
        Style = new(44, Palette.Current.Card.Ink) { IsHeavy = false },
        MostWidth = 640,
        MostHeight = 180,
    };
    readonly ProgressBar _keys = new()
    {
        Size = new(600, 76),
        Rounding = 38,
        Tone = Palette.Current.Yellow,
        HasNumber = true,
        Seconds = StepTime,
    };
    readonly Toy _chest = new(Chest, 340) { Anchor = Anchor.Left, Offset = new(40, 24) };
    readonly Counter _coins = new()
    {
        Anchor = Anchor.BottomLeft,
        Offset = new(74, 26),
        Icon = RewardTypes.Coins.Icon,
    };

    /// <summary>
    /// _target is set first because the Show at the end already puts it into the description.
    /// </summary>
    public BattlePassViewBonusBank(BattlePassSystem system, Action pressed)
    {
        (_system, _target) = (system, system.GetTheme().CollectionTargetName);
        Anchor = Anchor.Top;
        Size = new(1150, Height);
        _card = Add(
            new Button
            {
                Anchor = Anchor.Fill,
                Rounding = 72,
                Tone = Palette.Current.Card,
                Clicked = pressed,
            }
        );
        _card.Add(_chest);
        _card.Add(_coins);
        _card.Add(
            new Column
            {
                Anchor = Anchor.Right,
                Offset = new(-50, 0),
                Spacing = 24,
                Children =
                [
                    new Label
                    {
                        // Inside this class the bare name means the class itself, so the keyword
                        // needs its type in front.
                        KeyWord = LocalizationKeywords.BattlePassViewBonusBank,
                        Style = new(66, Palette.Current.Heading),
                        MostWidth = 560,
                    },
                    _description,
                    _keys,
                ],
            }
        );
        _card.Add(_lock);
        Show();
    }

    /// <summary>Something has come into it that the player has not seen.</summary>
    public bool HasNews =>
        Run is var run
        && (run.LastSeenBonusBankReward, run.LastSeenBonusBankKeyCount) != (run.BonusBankPendingReward, run.KeysCountForBonusBank);

    // It is shut until the last gift is reached, and for who has no pass.
    bool IsOpen => Run.HasCompletedAllStages && _system.HasPremiumPass;

    BattlePassRecord Run => _system.Season;

    /// <summary>As the player has last seen it.</summary>
    public void Show()
    {
        var run = Run;
        var (coins, keys) = (run.Rules.BonusBankRewardPerStep, run.Rules.BonusBankKeysPerStep);
        // Goes by the seen reward, so the bar stays until the last step has been played.
        bool isFull = run.LastSeenBonusBankReward >= run.Rules.BonusBankMaxReward;
        _lock.Visible = !IsOpen;
        _keys.Visible = IsOpen && !isFull;
        _coins.Visible = IsOpen;
        // A bar needs a length above zero, even if the rules give 0 keys for a step.
        _keys.Most = Math.Max(1, keys);
        _keys.Value = run.LastSeenBonusBankKeyCount;
        _coins.Value = run.LastSeenBonusBankReward;
        // Being shut goes before being full: a full bank without a pass still shows the
        // description of the shut one.
        _description.KeyWord =
            !IsOpen ? BonusBankViewDescription.With(coins, keys, _target)
            : isFull ? BonusBankViewCompletedTxt
            : BonusBankViewTxt.With(_target, keys, coins);
    }

    public void ShakeLock()
    {
        if (!_lock.Visible)
            return;
        Feedbacks.Instance.PadLockShake.Play();
        // A second press can come in the middle of a swing. Stopping it and setting the angles
        // back lets the new one start from upright and not from a tilt.
        _lock.StopAll();
        _lock.Angles = default;
        _lock.PunchAngles(new(0, 0, 26), StepTime, 20);
    }

    /// <summary>Shows what has come into it, one step after the other. Each is kept when it has been seen.</summary>
    public IEnumerator<Wait> Replay()
    {
        // With 100 coins for a step, seen 100 coins and 3 keys, and now 300 coins and 4 keys, it
        // goes round three times: to 200 and 0, to 300 and 0, then to 300 and 4. After that
        // nothing is new and it ends.
        while (IsOpen && HasNews)
        {
            yield return Wait.Seconds(StepTime);
            // Decided once for the whole round, because the change below alters the values it is
            // made from, and Pour must still know afterwards.
            bool isStep = Run.LastSeenBonusBankReward < Run.BonusBankPendingReward;
            _keys.Value = isStep ? _keys.Most : Run.KeysCountForBonusBank;
            // Stored before the second wait: a player who leaves during it does not see this step
            // again.
            _system.Change(run =>
            {
                if (isStep)
                    (run.LastSeenBonusBankReward, run.LastSeenBonusBankKeyCount) = (
                        run.LastSeenBonusBankReward + run.Rules.BonusBankRewardPerStep,
                        0
                    );
                else
                    run.LastSeenBonusBankKeyCount = run.KeysCountForBonusBank;
            });
            yield return Wait.Seconds(StepTime);
            if (isStep)
                Pour();
            Show();
        }
    }

    // From the full bar into the chest.
    void Pour()
    {
        Feedbacks.Instance.EconomyCoinCollect.Play();
        _chest.PunchScale(new(0.12f), StepTime);
        // The eight coins start 0.05 seconds apart, so the last leaves after 0.35 and lands after
        // 0.85 seconds. Each one is destroyed when its tween ends.
        for (int i = 0; i < CoinsInBurst; i++)
        {
            var coin = Add(new Widget { Size = new(90), Picture = RewardTypes.Coins.Icon });
            var (from, to) = (FromCanvas(_keys), FromCanvas(_chest));
            // The top of the arc, 120, 160 or 200 in turn. 4 * way * (1 - way) is 0 at both ends
            // and 1 halfway, so a bow of 120 lifts the coin by 90 after a quarter of the way and
            // by 120 in the middle.
            float bow = 120 + 40 * (i % 3);
            // Needed at once, as the delayed tween does not place the coin until it starts.
            coin.Offset = from;
            coin.Count(
                    0,
                    1,
                    StepTime,
                    way => coin.Offset = new(float.Lerp(from.X, to.X, way), float.Lerp(from.Y, to.Y, way) + bow * 4 * way * (1 - way))
                )
                .Eased(Ease.InOutSine)
                .Delayed(0.05f * i)
                .OnKill(coin.Destroy);
        }
    }

    /// <summary>
    /// Relative to this widget's middle, since the coins are its children and not those of the
    /// card.
    /// </summary>
    System.Numerics.Vector2 FromCanvas(Widget widget) => widget.Middle - Middle;
}
