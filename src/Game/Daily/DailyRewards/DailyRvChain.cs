/*
 * Lays out the film gifts in a row with a link between neighbours, and shows how far the player
 * has come. The progress is RvRewardCurrentIndex in the shared data; Show turns it into a state
 * for each gift and link. It runs at the start, when a gift calls back, and when ShowTime finds
 * that the index has moved.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Daily;

/// <summary>Gifts for films: each one got unlocks the next.</summary>
sealed class DailyRvChain : Card
{
    const float Width = 846;
    const float WidestStep = 194;
    const float Lower = -26;

    static readonly Picture Links = new Portrait(Treasures.Links(), Color.White, 64);

    readonly DailyRewardData _data;
    readonly Label _title;
    readonly List<DailyRvReward> _rewards = [];
    readonly List<Widget> _links = [];

    public DailyRvChain(DailyRewardData data)
    {
        _data = data;
        Size = new(Width, 346);
        Rounding = 56;
        Lip = 14;
        Shadow = 0;
        Tone = Palette.Current.Dark;
        _title = Add(
            new Label
            {
                Anchor = Anchor.Top,
                Offset = new(0, -16),
                Style = Tone.Text(46),
                MostWidth = 780,
                Wraps = false,
            }
        );
        var rewards = data.GetRvRewards();
        for (int i = 0; i < rewards.Count; i++)
            _rewards.Add(Add(new DailyRvReward(i, rewards[i], data, () => Show(isNew: true)) { Offset = new(PlaceOf(i), Lower) }));
        // Link i - 1 lies halfway between gifts i - 1 and i, so there is one link fewer than
        // gifts.
        for (int i = 1; i < rewards.Count; i++)
            _links.Add(
                Add(
                    new Widget
                    {
                        Offset = new(PlaceOf(i - 0.5f), Lower + 16),
                        Size = new(72),
                        Picture = Links,
                    }
                )
            );
        Visible = rewards.Count > 0;
        Show(isNew: false);

        // Centres the row and narrows the step when it would not fit. Four gifts stand 194 apart,
        // at -291, -97, 97 and 291; five stand 806 / 5 = 161.2 apart.
        float PlaceOf(float i) => MathF.Min(WidestStep, (Width - 40) / rewards.Count) * (i - (rewards.Count - 1) / 2f);
    }

    /// <summary>How long it takes until there is a new one; once a second.</summary>
    public void ShowTime()
    {
        int had = _data.RvRewardCurrentIndex;
        // No restart while a gift is pressed, or the index could change under the film being
        // waited for.
        if (!_rewards.Exists(reward => reward.ButtonPressed))
            _data.RestartRvRewards();
        if (had != _data.RvRewardCurrentIndex)
            Show(isNew: false);
        _title.KeyWord =
            _data.RvRewardCurrentIndex > 0
                ? DailyRewardsTimerReset.With(CustomUtilities.TimeFromSecondsDoubleLetter(Math.Max(0, _data.RvRewards.GetRemainingTime())))
                : DailyRewardDescription;
    }

    /// <summary>
    /// Reads the index afresh, so it must have moved on before a gift calls back. With an index of
    /// 2, gifts 0 and 1 are had, 2 is next and 3 is locked; if isNew, gifts 1 and 2 are animated
    /// and link 1 fades in.
    /// </summary>
    void Show(bool isNew)
    {
        int had = _data.RvRewardCurrentIndex;
        for (int i = 0; i < _rewards.Count; i++)
            _rewards[i].Show(i - had, isNew && i - had is 0 or -1);
        for (int i = 0; i < _links.Count; i++)
        {
            float alpha = i < had ? 1 : 0.45f;
            if (isNew && i == had - 1)
                _links[i].FadeTo(alpha, 0.5f);
            else
                _links[i].Alpha = alpha;
        }
    }
}
