/*
 * Builds the lives popup: a breathing heart with the count, a pill with the time, and a button
 * that closes it. The constructor fills it once through Show, and each frame calls Show again.
 * Show compares what LifeSystem says with _shown and touches the nodes only when something
 * differs.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Economy;

/// <summary>How many lives there are, and when the next one comes.</summary>
public sealed class RefillLivesView : UIView, IFrame
{
    readonly LifeSystem _lives;
    readonly Label _count = new() { Style = Palette.Current.Red.Text(170) };
    readonly Widget _heart = new() { Size = new(460), Offset = new(0, -24) };
    readonly Pill _time = new()
    {
        Size = new(760, 130),
        Icon = new Art("clock") { Tint = Palette.Current.Symbol },
        IconSize = 70,
        TextSize = 54,
    };
    (int Lives, int Time, bool IsInfinite)? _shown;

    public RefillLivesView(LifeSystem lives)
    {
        _lives = lives;
        ShowActionType = GlobalViewActionType.Refill;
        PurchaseIntent = "lives_refill";
        // Chosen once, on opening: a life that comes while the view is open changes the count but
        // not this header.
        this.KeyWord = lives.HasLife ? RefillLivesHeader : RefillOutOfLives;
        HasClose = true;
        _heart.Add(_count);
        Spacing = 44;
        Content =
        [
            new Showcase(new(846, 540, Color.Rgb(0x3B2F8F), Color.Rgb(0x8C6BE8), Color.Rgb(0xB9A2FF, 0.55f)) { Stars = 26 }, 300)
            {
                Children = [_heart],
            },
            _time,
            new Button { KeyWord = GenericContinue, Clicked = Close },
        ];
        // Fills in picture and texts before the first frame; _shown is still null, so this call
        // always draws.
        Show();
    }

    protected override void Started() => _heart.Breathe(0.06f);

    void IFrame.Frame() => Show();

    void Show()
    {
        var now = (_lives.GetLivesCount(), _lives.GetRemainingTime(), _lives.IsInfiniteLivesBoosterActive);
        if (_shown == now)
            return;
        _shown = now;
        var (count, time, isInfinite) = now;
        _heart.Picture = (isInfinite ? RewardTypes.InfiniteLives : RewardTypes.WalletLives).Icon;
        _count.Text = isInfinite ? "" : $"{count}";
        // Infinite is asked first because both it and the countdown use the same time. With 90
        // seconds left, the flag alone decides between the two texts; without it, a time of 0
        // reads as full.
        _time.KeyWord =
            isInfinite ? RefillLivesInfiniteActiveForTxt.With(LivesCounter.TextOf(time))
            : time > 0 ? RefillLivesNextLife.With(LivesCounter.TextOf(time))
            : RefillLivesFull;
    }
}
