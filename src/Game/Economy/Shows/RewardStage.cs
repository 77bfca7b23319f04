using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Economy;

/// <summary>
/// Takes the light from everything else and gives it to rewards. They appear, can be looked at, and fly to the player's counters when he taps.
/// A tap before that only hurries things.
/// </summary>
public abstract class RewardStage : UIView, ITouchable
{
    const float Hurry = 4;
    const float RewardMoveDuration = 0.5f;

    // Whoever taps to hurry does not mean to leave.
    const float Pause = 0.3f;

    // Coins leave from the edge of the screen too, and sooner than those that nobody has seen yet.
    readonly EconomyRewardProduction _production = new()
    {
        Config = new() { Scatter = 130, CoinMoveDuration = 0.36f },
    };
    readonly Widget _rays = new()
    {
        Size = new(3600),
        Picture = new Rays(),
        Color = Palette.Current.Rays,
    };
    readonly Widget _lights;
    readonly Widget _title;
    readonly Label _tap = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 130),
        Style = new(64, Color.White),
        MostWidth = 1100,
        KeyWord = EconomyAnimationViewTxtTapToContinue,
    };
    readonly List<RewardItem> _items = [];
    Sequence? _story;
    bool _isRevealed;
    bool _isShown;
    bool _isLeaving;

    /// <param name="middle">The height from which the light comes.</param>
    protected RewardStage(CollectiveRewardsViewData data, float middle)
    {
        _rays.Offset = new(0, middle);
        _lights = Add(
            new Widget
            {
                Anchor = Anchor.Fill,
                Children = [new Glow(middle + 130, 2100, 0x8A4DFF, 0.55f), _rays, new Glow(middle + 130, 1300, 0xFF7AC8, 0.4f)],
            }
        );
        _title = Front.Add(
            data.HeaderImg is { } picture
                ? new Widget { Size = picture.Size, Picture = picture }
                : new Banner { KeyWord = data.Title ?? CollectiveRewardsHeading }
        );
        (_title.Anchor, _title.Offset) = (Anchor.Top, new(0, -230));
        Front.Add(_tap);
        BackPressed = GoOn;
    }

    /// <summary>What lies in front: the rewards, and all that is written.</summary>
    protected Canvas Front { get; } = new() { Order = 100 };

    protected IReadOnlyList<RewardItem> Items => _items;

    /// <summary>Everything up to the moment at which all can be seen.</summary>
    protected abstract void Reveal(Sequence story);

    /// <summary>What else goes when the rewards do.</summary>
    protected virtual void Leave(Sequence story) { }

    protected override void Started()
    {
        _rays.Count(0, 60, 20, angle => _rays.Angles = new(0, 0, -angle));
        Add(Front);
        Add(_production);
        Begin();
    }

    /// <summary>Tells its story, or the next one.</summary>
    protected void Begin()
    {
        (_isRevealed, _isShown, _isLeaving) = (false, false, false);
        (Darkness, _lights.Alpha) = (0.88f, 0.4f);
        _title.Scale = _tap.Scale = default;
        var story = _story = this.Sequence();
        Reveal(story);
        story.Call(Shown);
        // What was hidden on its way has been missed, and keeps nobody waiting.
        story.OnKill(() =>
        {
            if (!_isRevealed)
                Close();
        });
    }

    /// <summary>The player has taken what there was.</summary>
    protected virtual void Collected() => Close();

    /// <summary>What the ribbon says from now on.</summary>
    protected void Announce(LocalizedText title)
    {
        if (_title is Banner banner)
            banner.KeyWord = title;
    }

    protected void Show(RewardItem item, Widget? place = null) => _items.Add((place ?? Front).Add(item));

    /// <summary>Throws the rewards to their places, one after the other.</summary>
    protected void Scatter(Sequence story, float start, float delay, IReadOnlyList<Vector2> places)
    {
        foreach (var (i, (item, place)) in _items.Zip(places).Index())
        {
            float time = start + delay * i;
            story.Call(time, Feedbacks.Instance.LivesRewardCollect.Play);
            story.Insert(time, item.MoveTo(new(place, 0), RewardMoveDuration).Eased(Ease.OutBack));
            story.Insert(time, item.ScaleTo(1, RewardMoveDuration).Eased(Ease.OutBack));
            story.Call(time + 0.6f * RewardMoveDuration, () => Sparkle(place));
        }
    }

    protected void Sparkle(Vector2 place) => _production.Sparkle(place, 5);

    /// <summary>Gives the place its full light.</summary>
    protected Tween Shine(float seconds) => _lights.FadeTo(1, seconds);

    protected Tween ShowTitle() => _title.ScaleTo(1, 0.4f).Eased(Ease.OutBack);

    bool ITouchable.WaitsForTap => true;

    void ITouchable.Pressed(Touch touch) => GoOn();

    /// <summary>The player has tapped.</summary>
    protected void GoOn()
    {
        if (_isShown && !_isLeaving)
            Collect();
        else if (_story is { } story)
            story.Speed = Hurry;
    }

    void Shown()
    {
        _isRevealed = true;
        _tap.ScaleTo(1, Pause).Eased(Ease.OutBack).OnKill(() => _isShown = true);
        foreach (var item in Items)
        {
            item.Breathe(0.08f);
            item.Breathe(() => Sparkle(item.Middle));
        }
    }

    void Collect()
    {
        _isLeaving = true;
        ShowActionType = EconomyAnimationView.HeaderFor([.. Items.Select(item => item.Reward)]);
        foreach (var item in Items)
            item.StopAll();
        var story = _story = this.Sequence();
        story.Insert(0, _production.Collect(Items));
        story.Insert(0, _title.ScaleTo(0, 0.2f).Eased(Ease.InBack));
        story.Insert(0, _tap.ScaleTo(0, 0.2f).Eased(Ease.InBack));
        story.Insert(0.1f, _lights.FadeTo(0, 0.4f));
        story.Insert(0.2f, this.Count(Darkness, 0, 0.4f, dark => Darkness = dark));
        Leave(story);
        story.OnKill(() =>
        {
            _items.ForEach(static item => item.Destroy());
            _items.Clear();
            Collected();
        });
    }
}
