/*
 * Lays out the album's page from three parts: a head with the town and the name, a prize bar, and
 * a grid of all sets. The constructor builds them once, and RefreshView fills in what can change.
 * It runs whenever the view is enabled, when the system reports changed sets, and when the
 * countdown to the next round ends. Resized spreads the parts over higher windows. Taps open a
 * set, the medal or a bubble with the prizes, and claims go to AlbumScreens.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>The player's album, a page of the main menu: all sets at once, and how near the grand prize is.</summary>
public sealed class CollectionView : PageView
{
    public const float Width = 1150;
    /// <summary>
    /// Four columns have three gaps, so a row as wide as the page leaves (1150 - 72) / 4 = 269.5
    /// for each set.
    /// </summary>
    public const float Gap = 24;

    static readonly Picture Prize = new Portrait(
        new Node { Angles = new(0, 24, 0), Children = [new Chest(ChestType.Grand) { Openness = 1 }] },
        30
    );

    readonly AlbumScreens _screens;
    readonly Widget _head;
    readonly Card _prize = new()
    {
        Anchor = Anchor.Top,
        Size = new(Width, 194),
        Rounding = 72,
        Tone = Palette.Current.Violet,
    };
    readonly ProgressBar _bar = new()
    {
        Offset = new(-16, -30),
        Size = new(700, 76),
        Rounding = 38,
        Tone = Palette.Current.Yellow,
        Groove = Color.Rgb(0x5A2BAE),
        HasNumber = true,
        IsGlossy = true,
    };
    readonly Label _promise = new()
    {
        Anchor = Anchor.Top,
        Offset = new(-16, -14),
        Style = Palette.Current.Violet.Text(50),
        MostWidth = 640,
        Wraps = false,
    };

    // Counts down to the moment from which he can fill the same album once more.
    readonly Countdown _next = new()
    {
        EndTime = 0,
        Visible = false,
        Offset = new(-16, -30),
        Size = new(420, 84),
        TextSize = 48,
    };
    readonly Button _again = new()
    {
        Offset = new(-16, -28),
        Size = new(560, 92),
        Lip = 10,
        KeyWord = CollectionStartedViewTxt2,
        TextSize = 48,
    };
    readonly Banner _name = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, -322),
        Size = new(640, 140),
    };
    /// <summary>
    /// Made in the constructor, because its tap needs a method of this instance, which a field
    /// initializer cannot use.
    /// </summary>
    readonly Widget _medal;
    readonly Grid _sets = new()
    {
        Anchor = Anchor.Top,
        Columns = 4,
        Spacing = Gap,
    };
    /// <summary>
    /// Only a placeholder until FillPrize puts the real chest here; ShowPrizes hangs its bubble on
    /// it.
    /// </summary>
    Widget _chest = new();
    TapBubble? _bubble;

    public CollectionView(AlbumScreens screens)
    {
        _screens = screens;
        ShowActionType = GlobalViewActionType.None;
        Darkness = 0;
        BackPressed = Close;
        _medal = new Tappable(ShowMedal)
        {
            Anchor = Anchor.Right,
            Offset = new(-4, -42),
            Size = new(120),
        };
        // MakeHead and FillPrize use the screens and the medal, so both have to be set by now.
        _head = MakeHead();
        FillPrize();
        foreach (var set in System.CurrentCollection?.Sets ?? [])
            _sets.Add(new SetSmallView(System, set, OpenSet, screens.Claim));
        Stage.Add(new Glow(760, 1500, 0xFFF6E8, 0.5f));
        Stage.Add(_head);
        Stage.Add(_prize);
        Stage.Add(_sets);
    }

    CollectionsSystem System => _screens.System;

    /// <summary>
    /// Refreshes at once as well, since changes made while the view was disabled did not reach it.
    /// </summary>
    protected override void Enabled()
    {
        base.Enabled();
        System.OnSetsUpdated += RefreshView;
        RefreshView();
    }

    /// <summary>
    /// Undoes what Enabled did, so that the system does not keep calling a page that is gone, and a
    /// page enabled again is not called twice.
    /// </summary>
    protected override void Disabled()
    {
        base.Disabled();
        System.OnSetsUpdated -= RefreshView;
    }

    /// <summary>
    /// Lets the sets pop up one after the other: the first starts at once, the sixth after 0.02 * 5
    /// = 0.1 seconds.
    /// </summary>
    protected override void Started()
    {
        foreach (var (index, set) in _sets.Children.Index())
        {
            set.Scale = new(0.8f);
            set.ScaleTo(1, 0.3f).Eased(Ease.OutBack).Delayed(0.02f * index);
        }
        // Whoever sees his album for the first time hears how it works.
        if (System.CollectionFtueShown)
            return;
        // Noted before the view opens, so the explanation does not come up again even if he leaves
        // it early.
        System.CollectionFtueShown.SetValue(true);
        Open(() => new CollectionInfoView(_screens));
    }

    // A higher window gives every part a little more air.
    protected override void Resized()
    {
        base.Resized();
        // With 200 more than the least height the head moves down by 20, the prize to -484 and the
        // sets to -734, and each set gets 38 more.
        float more = Stage.Size.Y - Screen.LeastHeight;
        _head.Offset = new(0, -0.1f * more);
        _prize.Offset = new(0, -464 - 0.1f * more);
        _sets.Offset = new(0, -700 - 0.17f * more);
        foreach (var set in _sets.Children.OfType<SetSmallView>())
            set.More = 0.19f * more;
    }

    /// <summary>
    /// Whether the album ends in time is read once here. If it does, the gems button goes below the
    /// countdown, at 48 + 84 and a gap of 20, which is 152; otherwise it takes the countdown's
    /// place at 48.
    /// </summary>
    Widget MakeHead()
    {
        var town = AlbumToys.Town();
        town.Anchor = Anchor.Top;
        return new()
        {
            Anchor = Anchor.Top,
            Size = new(Width, 470),
            Children =
            [
                town,
                _name,
                new Countdown
                {
                    EndTime = System.EndTime,
                    Visible = System.EndsInTime,
                    Anchor = Anchor.TopLeft,
                    Offset = new(0, -48),
                    Size = new(270, 84),
                },
                new CollectionCardGemsButton(System, _screens.Shop.Open, _screens.Shop)
                {
                    Anchor = Anchor.TopLeft,
                    Offset = new(0, System.EndsInTime ? -152 : -48),
                },
                new CornerButton("info", () => Open(() => new CollectionInfoView(_screens))) { Offset = new(0, -48) },
            ],
        };
    }

    void FillPrize()
    {
        _prize.Add(new Toy(RewardTypes.SixCardsPack.Icon, 170) { Anchor = Anchor.Left, Offset = new(32, 2) });
        _prize.Add(_promise);
        // At least 1, so that the bar has a length even without an album.
        _bar.Most = Math.Max(1, System.CurrentCollection?.TotalCards ?? 0);
        // Starts from what he saw last time, stored as a fraction: 0.4 of 45 cards gives 18.
        // RefreshView then moves it to the present count.
        _bar.Value = MathF.Round(System.CollectionLastSeenProgress * _bar.Most);
        _prize.Add(_bar);
        // When the time is up, the refresh puts the button or the bar in the countdown's place.
        _next.Ended = RefreshView;
        _prize.Add(_next);
        _prize.Add(_again);
        _again.Clicked = () => Open(() => new CollectionStartedView(_screens));
        _chest = _prize.Add(
            new Tappable(ShowPrizes)
            {
                Anchor = Anchor.Right,
                Offset = new(-20, 32),
                Size = new(262),
                Children = [new Toy(Prize, 262)],
            }
        );
        _prize.Add(_medal);
    }

    /// <summary>
    /// Safe to repeat, because it only sets values and adds no widgets.
    /// </summary>
    void RefreshView()
    {
        foreach (var set in _sets.Children.OfType<SetSmallView>())
            set.RefreshView();
        _bar.Value = System.TotalUniqueCardsInInventory;
        // Overwrites the progress he last saw, so FillPrize must have read the old one before the
        // first refresh.
        System.CollectionLastSeenProgress.SetValue(System.CollectionProgress);
        // It may begin anew while it is open.
        _name.KeyWord = System.GetCurrentCollectionName();
        // Without a badge the picture is null, and ShowMedal ignores the tap.
        _medal.Picture = System.GetCurrentBadgeInfo()?.ImageSprite;
        _again.Visible = System.IsCollectionCompleted && System.CanInvite;
        _next.EndTime = System.NextStartTime;
        // The countdown needs both a full album and a start that is still to come.
        _next.Visible = System.IsCollectionCompleted && _next.EndTime > ServerTime.NowEpoch;
        // The promise and the bar depend on the visibility set just above, so these lines have to
        // come last. The bar shows only when neither the button nor the countdown does.
        _promise.KeyWord = _next.Visible ? CollectionViewTimer : CollectionRewardBar;
        _bar.Visible = !_again.Visible && !_next.Visible;
    }

    void OpenSet(SetData set) => Open(() => new SetScrollView(_screens, set));

    void ShowMedal()
    {
        if (System.GetCurrentBadgeInfo() is { } badge)
            Open(() => new EquipBadgeView(_screens, badge));
    }

    /// <summary>
    /// The prizes are asked for at each tap, so they fit the album of that moment.
    /// </summary>
    void ShowPrizes() => TapBubble.Toggle(ref _bubble, Page, _chest, TapBubble.Of(System.GetCompletionGift().Rewards));
}
