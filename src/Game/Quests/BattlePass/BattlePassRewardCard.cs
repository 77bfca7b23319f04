/*
 * Draws one slot of the track and passes presses on to its owner. The constructor leaves the card
 * empty; Show asks the system how the slot stands and builds everything anew, so it has to be
 * called first and again after each change. It also sets Rewards, IsReady and the widgets that
 * Gift, FadeContent and ShakeLock work with. The card claims nothing itself: what a press means is
 * up to the callback.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using TessaSort.LiveOps;
using TessaSort.Toys;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>A reward of the track. Its surface says how it stands: waiting, ready to be taken, taken, or locked.</summary>
sealed class BattlePassRewardCard : Widget
{
    const float ShakeDuration = 0.5f;
    const float Rise = 40;

    /// <summary>
    /// Stands for several rewards at once; static, so that all cards share one portrait.
    /// </summary>
    static readonly Picture Chest = new Portrait(
        new Node { Angles = new(0, 24, 0), Children = [new Chest(ChestType.Gold) { Openness = 0.4f }] },
        28
    );

    /// <summary>
    /// For rewards of the paid side that are neither ready nor taken.
    /// </summary>
    static readonly Tone Gold = new(Color.Rgb(0xFFFBEA), Color.Rgb(0xFFECB8), Color.Rgb(0xDB9A14), Color.Rgb(0x9C6500));

    readonly BattlePassSystem _system;
    readonly Action<BattlePassRewardCard> _pressed;
    /// <summary>
    /// These three belong to the latest Show. They are null before it and when the slot holds
    /// nothing, and the lock also whenever the card is not locked.
    /// </summary>
    Widget? _icon;
    Widget? _amount;
    Widget? _lock;

    public BattlePassRewardCard(BattlePassSystem system, BattlePassSlot slot, Action<BattlePassRewardCard> pressed)
    {
        (_system, Slot, _pressed) = (system, slot, pressed);
        Size = new(400, 190);
    }

    public BattlePassSlot Slot { get; }

    public IReadOnlyList<IAPReward> Rewards { get; private set; } = [];

    /// <summary>The player has seen that he can take it.</summary>
    public bool IsReady { get; private set; }

    /// <summary>What is in it, as it rises out of it.</summary>
    public BattlePassGift Gift => new(Rewards, (_icon ?? this).Middle, Middle + new Vector2(0, Rise), this);

    /// <param name="isSeen">He has seen that he has come so far.</param>
    /// <param name="isNew">It happens before his eyes.</param>
    public void Show(bool isSeen, bool isNew = false)
    {
        // Destroy has to take the child out of Children at once, or this loop would not end.
        while (Children.Count > 0)
            Children[0].Destroy();
        // Otherwise a later fade or shake would reach for widgets that are gone.
        _icon = _amount = _lock = null;
        Rewards = _system.GetRewards(Slot);
        if (Rewards.Count == 0)
            return;
        bool isTaken = _system.IsTaken(Slot);
        // A slot that could be claimed still looks as if it were waiting until the player has seen
        // his progress. A taken one is not claimable, so it cannot be ready as well.
        IsReady = isSeen && _system.IsClaimable(Slot);
        var tone =
            IsReady ? Palette.Current.Card
            : isTaken ? Palette.Current.Inlay
            : Slot.IsPaid ? Gold
            : Palette.Current.Card;
        var card = Add(
            new Button
            {
                Size = IsReady ? new(468, 212) : Size,
                Rounding = IsReady ? 60 : 52,
                Lip = 12,
                Shadow = 0.2f,
                Tone = tone,
                Clicked = () => _pressed(this),
            }
        );
        var icon = Rewards is [var only] ? only.RewardType.Icon : Chest;
        _icon = card.Add(new Toy(icon, IsReady ? 176 : 150) { Offset = new(IsReady ? -138 : -84, IsReady ? 14 : 4) });
        // A single reward shows its own icon and amount; three together show the chest and "x3".
        string amount = Rewards is [var reward] ? GameEventPrizes.AmountOf(reward) : $"x{Rewards.Count}";
        _amount = card.Add(
            new Label
            {
                Offset = IsReady ? new(-138, -62) : new(84, 0),
                Text = amount,
                Style = IsReady ? Palette.Current.Dark.Text(54) with { Outline = Palette.Current.Dark.Lip } : new(60, tone.Ink),
                MostWidth = 190,
                Wraps = false,
            }
        );
        if (IsReady)
            card.Add(MakeClaim());
        // The first case that fits wins: a taken card gets the seal, a paid one without a pass the
        // padlock, and only a card with neither pops in as a whole. A locked card therefore does
        // not pop in, even when it is new.
        if (isTaken)
        {
            var seal = card.Add(Seal.Got);
            (seal.Anchor, seal.Offset) = (Anchor.TopRight, new(-24, -24));
            if (isNew)
                PopIn(seal, 0.5f);
        }
        else if (Slot.IsPaid && !_system.HasPremiumPass)
            _lock = card.Add(
                new Widget
                {
                    Anchor = Anchor.TopRight,
                    Pivot = new(0.5f),
                    Offset = new(-24, -24),
                    Size = new(96),
                    Picture = Signs.Padlock,
                }
            );
        else if (isNew)
            PopIn(card, 0.3f);
    }

    /// <summary>While its gift is on the way, it is empty.</summary>
    public void FadeContent(float alpha, float seconds)
    {
        _icon?.FadeTo(alpha, seconds);
        _amount?.FadeTo(alpha, seconds);
    }

    /// <summary>It is locked, and says so.</summary>
    public void ShakeLock()
    {
        HapticsSystem.PlayLightHaptic();
        Feedbacks.Instance.PadLockShake.Play();
        // Stops a shake that is still running and sets the lock upright, so that quick presses do
        // not start from a tilted one.
        _lock?.StopAll();
        _lock?.Angles = default;
        _lock?.PunchAngles(new(0, 0, 26), ShakeDuration, 20);
    }

    static void PopIn(Widget widget, float seconds)
    {
        widget.Scale = default;
        widget.ScaleTo(1, seconds).Eased(Ease.OutBack);
    }

    /// <summary>
    /// It calls the same callback as the card beneath it, so a press on either counts alike.
    /// </summary>
    Button MakeClaim()
    {
        var claim = new Button
        {
            Offset = new(86, 0),
            Size = new(250, 130),
            Lip = 14,
            KeyWord = GenericClaim,
            TextSize = 56,
            Clicked = () => _pressed(this),
        };
        claim.Breathe(0.08f);
        return claim;
    }
}
