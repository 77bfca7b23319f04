using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>
/// The way to a full piggy bank, in as many equal parts as it has tiers. At the end of each hangs what the tier is worth, until the player has
/// reached it; then that jumps onto the button.
/// </summary>
sealed class PiggyTiers : Widget
{
    const float Width = 790;
    const float Height = 84;
    const float TagSize = 142;

    readonly List<IAPOfferData> _tiers;
    readonly List<int> _ends;
    readonly List<ValueTag> _tags = [];
    readonly List<Seal> _checks = [];
    readonly int _coins;
    readonly ProgressBar _bar = new()
    {
        Anchor = Anchor.Left,
        Size = new(Width, Height),
        Rounding = Height / 2,
        Tone = Palette.Current.Yellow,
        IsGlossy = true,
        Seconds = 0,
    };

    public PiggyTiers(PiggyBankIAPOffer offer)
    {
        Size = new(846, 264);
        _coins = offer.Coins;
        var tiers = _tiers = offer.Items.FindAll(PiggyBankIAPOffer.IsTier);
        _ends = [.. tiers.Select(PiggyBankIAPOffer.CapacityOf)];
        Add(_bar);
        float part = Width / tiers.Count;
        // Where many stand side by side, the numbers say it.
        bool hasIcons = tiers.Count < 4;
        for (int i = 0; i < tiers.Count; i++)
        {
            float end = part * (i + 1);
            if (i < tiers.Count - 1)
                Add(
                    new Widget
                    {
                        Anchor = Anchor.Left,
                        Pivot = new(0.5f),
                        Offset = new(end, 0),
                        Size = new(8, 72),
                        Picture = Plain.White,
                        Color = Color.White.Fade(0.7f),
                    }
                );
            Add(
                new Caption
                {
                    Anchor = Anchor.BottomLeft,
                    Pivot = new(0.5f, 0),
                    Offset = new(end - (hasIcons && i == tiers.Count - 1 ? 30 : 0), 0),
                    Icon = hasIcons ? RewardTypes.Coins.Icon : null,
                    IconSize = 44,
                    Spacing = 8,
                    Text = CardRewards.TextOf(tiers[i].IAPItem!.Rewards[0]),
                    Style = Palette.Current.Card.Text(44),
                    Room = new(part - 12, 60),
                }
            );
            var check = Seal.Got;
            (check.Anchor, check.Offset, check.Scale) = (Anchor.Left, new(end, 0), default);
            _checks.Add(Add(check));
            _tags.Add(
                Add(
                    new ValueTag(MathF.Min(TagSize, part))
                    {
                        Anchor = Anchor.TopLeft,
                        Offset = new(end, -46),
                        Visible = tiers[i].ExtraValueTag > 0,
                        KeyWord = PiggyBankViewUnlockedTiersCounterDiscountTxt.With(tiers[i].ExtraValueTag),
                    }
                )
            );
        }
    }

    /// <summary>Fills up to so many coins. Of two tiers on the way, the lower one is ticked off at once.</summary>
    public void Show(int coins)
    {
        // The shortest fill is a whole round end.
        float end = Width * CalculateFillPercentage(coins, _ends);
        _bar.Value = coins > 0 ? Math.Clamp((end - Height) / (Width - Height), 0.001f, 1) : 0;
        for (int i = 0; i < _ends.Count - 1; i++)
            if (coins >= _ends[i] && _coins >= _ends[i + 1])
                TickOff(i);
    }

    /// <summary>All coins have been counted. What the highest new tier is worth jumps onto the button.</summary>
    /// <param name="seen">What was there before.</param>
    public void Reach(int seen, PiggyPrice price, Widget above)
    {
        int before = _ends.FindLastIndex(end => end <= seen);
        int after = _ends.FindLastIndex(end => end <= _coins);
        for (int i = 0; i <= before; i++)
            TickOff(i);
        if (after <= before)
            return;
        var tag = _tags[after];
        if (!tag.Visible)
        {
            TickOff(after);
            return;
        }
        var target = price.Tag;
        var start = tag.Transform;
        above.Add(tag).Transform = start;
        float scale = target.Size.X / tag.Size.X;
        var jump = this.Sequence();
        jump.Insert(0, target.ScaleTo(0, 0.4f));
        jump.Insert(0, tag.WorldJumpTo(new(target.Middle, 0), 190, 1, 0.6f).Eased(Ease.InOutQuad));
        jump.Insert(0, tag.ScaleTo(1.35f * scale, 0.3f).Eased(Ease.OutBack));
        jump.Insert(0.3f, tag.ScaleTo(scale, 0.3f).Eased(Ease.InQuad));
        jump.Insert(0, tag.RotateTo(new(0, 0, -16), 0.3f));
        jump.Insert(0.3f, tag.RotateTo(target.Angles, 0.3f));
        jump.OnStart(Feedbacks.Instance.PiggyBankUnlockedTiersOfferPopSound.Play);
        jump.OnKill(Land);

        void Land()
        {
            target.Scale = Vector3.One;
            price.ShowValue(_tiers[after]);
            tag.Destroy();
            TickOff(after);
            if (target.IsActive)
                target.PunchScale(new(0.3f), 0.4f, 5);
        }
    }

    /// <summary>Each tier has the same part of the bar, however many coins it takes.</summary>
    internal static float CalculateFillPercentage(int coins, IReadOnlyList<int> ends)
    {
        for (int i = 0; i < ends.Count; i++)
        {
            int start = i == 0 ? 0 : ends[i - 1];
            if (coins < ends[i])
                return (i + Math.Max(0, coins - start) / (float)(ends[i] - start)) / ends.Count;
        }
        return ends.Count == 0 ? 0 : 1;
    }

    void TickOff(int tier)
    {
        if (_checks[tier].Scale != default)
            return;
        // Being larger than nothing, it shows that its tick has been given already.
        _checks[tier].Scale = new(0.01f);
        _checks[tier].ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        if (!_tags[tier].IsGone)
            _tags[tier].ScaleTo(0, 0.3f);
    }
}
