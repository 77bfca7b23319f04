/*
 * Shows the unlocked worlds as cards in a scrolling list, and one of them at full size in place of
 * the list. The constructor builds both halves with the clouds added last, over them, and Started
 * scrolls to the world that is being built. While the list moves, Frame picks the card that counts
 * and blends the sky towards its colours. A tap or an arrow goes through OnMetaWorldPressed, which
 * loads the world if need be and lets the clouds call ShowMetaWorld. GoBack undoes one step at a
 * time. They share _index, the card that the list's sky belongs to.
 */
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.Social;
using static TessaSort.Meta.MetaScrollViewAnimationConfig;

namespace TessaSort.Meta;

/// <summary>
/// All worlds in their order, below a sky that takes the colours of those that are seen. A tap shows one as large as the one that is
/// being built; clouds hide how they change places.
/// </summary>
public sealed class MetaScrollView : UIView, IView, IFrame
{
    const float Header = 220;
    const float Gap = 28;
    const float FadeTime = 0.2f;

    // From a button to the edge of the window.
    const float Edge = 48;

    readonly MetaContent _meta;
    readonly IMetaHudListener _metaHud;
    readonly Widget _container = new() { Anchor = Anchor.Fill, StopsTouches = true };
    /// <summary>
    /// The sky is two layers: this one is flat and carries the lower colour, and _skyTop lies on it
    /// with the upper colour, thinning out downwards. Together they make the gradient, so both have
    /// to be tinted in step, as Paint does.
    /// </summary>
    readonly Widget _sky = new() { Anchor = Anchor.Fill, Picture = Fade(1, 1) };
    readonly Widget _skyTop = new() { Anchor = Anchor.Fill, Picture = Fade(1, 0) };
    readonly Widget _header = new() { Anchor = Anchor.FillTop, Picture = Fade(1, 1) };
    readonly Widget _topFeather = new()
    {
        Anchor = Anchor.FillTop,
        Size = new(0, 80),
        Picture = Fade(1, 0),
    };
    readonly Widget _bottomFeather = new()
    {
        Anchor = Anchor.FillBottom,
        Size = new(0, 120),
        Picture = Fade(0, 1),
    };
    readonly ScrollList _scroll = new() { Anchor = Anchor.Fill, Margin = 40 };
    readonly Grid _cards = new()
    {
        Columns = 0,
        Spacing = Gap,
        Align = new(0.5f, 1),
    };
    readonly Label _title = new()
    {
        Anchor = Anchor.Top,
        KeyWord = LocalizationKeywords.MetaDownloadHistoryViewHeaderText,
        Style = Palette.Current.Blue.Text(96),
    };
    readonly RoundButton _closeButton = new() { Icon = new Art("close"), Anchor = Anchor.TopRight };
    /// <summary>
    /// Either this or _container is visible, not both. ShowMetaWorld and GoBack swap them in one
    /// assignment, and GoBack reads _container.Visible to know which half the player is in.
    /// </summary>
    readonly Widget _metaView = new() { Anchor = Anchor.Fill, Visible = false };
    readonly Banner _metaWorldName = new()
    {
        Anchor = Anchor.Top,
        Size = new(730, 160),
        Margin = 40,
    };
    readonly ProgressBar _progress = new() { Anchor = Anchor.Top, Size = new(600, 72) };
    readonly RoundButton _backButton = new() { Icon = new Art("back"), Anchor = Anchor.TopLeft };
    readonly RoundButton _homeButton = new() { Icon = new Art("home"), Anchor = Anchor.TopRight };
    readonly RoundButton _leftArrow = MakeArrow(-1);
    readonly RoundButton _rightArrow = MakeArrow(1);
    readonly MetaCloudAnimation _clouds = new();
    Tween? _background;
    int _index;
    /// <summary>
    /// The scroll position that Frame has last dealt with. As long as it is unchanged, no card is
    /// measured.
    /// </summary>
    float _place;

    public MetaScrollView(MetaContent meta, IMetaHudListener metaHud)
    {
        (_meta, _metaHud) = (meta, metaHud);
        IsFullScreenView = true;
        ShowActionType = GlobalViewActionType.HideCoinAndLife;
        Darkness = 0;
        BackPressed = GoBack;
        _scroll.Content = _cards;
        foreach (var part in (Widget[])[_sky, _skyTop, _scroll, _header, _topFeather, _bottomFeather, _title, _closeButton])
            _container.Add(part);
        foreach (var part in (Widget[])[_metaWorldName, _progress, _backButton, _homeButton, _leftArrow, _rightArrow])
            _metaView.Add(part);
        Add(_metaView);
        Add(_container);
        Add(_clouds);
        _closeButton.Clicked = _homeButton.Clicked = Close;
        _backButton.Clicked = GoBack;
        _index = Worlds.GetCurrentWorldIndex();
        // Cards are added in the order of the row, so a card's Index is also its position in
        // Cards. ElementAt(_index) and the arrows rely on that. The card for worlds to come is of
        // another type, and Cards leaves it out.
        for (int i = 0; i < Worlds.UnlockedWorldsCount; i++)
            _cards.Add(MakeCard(i));
        _cards.Add(new MetaComingSoonCard());
    }

    // Nothing is seen beside the list.
    bool IView.HidesAll => _container.Visible && _container.Alpha * Alpha >= 1;

    MetaWorldsSystem Worlds => _meta.MetaWorldsSystem;

    IEnumerable<MetaScrollViewItem> Cards => _cards.Children.OfType<MetaScrollViewItem>();

    protected override void Enabled()
    {
        base.Enabled();
        _container.Alpha = 0;
        _container.FadeTo(1, FadeTime);
        _metaHud.ScrollViewOpened();
    }

    /// <summary>
    /// Puts the current card's middle at half the visible height: with a middle 2000 below the
    /// start and 1600 visible, the list is scrolled to 1200. _place is set along with it, so that
    /// Frame does not take this for a movement and choose another card near an end of the list.
    /// </summary>
    protected override void Started()
    {
        base.Started();
        this.Run(ShowIslands());
        UpdateBackground(_index, 0);
        // The world that he builds stands in the middle, or as near to it as the ends let it.
        _place = _scroll.Place = Math.Clamp(HeightOf(Cards.ElementAt(_index)) - _scroll.ActualSize.Y / 2, 0, _scroll.End);
    }

    /// <summary>
    /// Fades both halves, whichever is seen. The listener gets false here because the whole view
    /// goes; GoBack passes true when the list returns.
    /// </summary>
    protected override void Leaving()
    {
        base.Leaving();
        _container.FadeTo(0, FadeTime);
        _metaView.FadeTo(0, FadeTime);
        // What they were to hide does not happen any more.
        _clouds.StopAll();
        _clouds.FadeTo(0, FadeTime);
        _metaHud.MetaWorldClosed(false);
    }

    protected override void Resized()
    {
        // Everything along the top moves down by the screen's margin. With a margin of 60 the
        // header is 280 high, its feather begins at -280 and the buttons sit at -114.
        float beyond = World.Screen.Margin.Y;
        _scroll.Insets = new(36, Header + beyond, 36, 0);
        _header.Size = new(0, Header + beyond);
        _topFeather.Offset = new(0, -Header - beyond);
        _title.Offset = new(0, -70 - beyond);
        _metaWorldName.Offset = new(0, -54 - beyond);
        _progress.Offset = new(0, -250 - beyond);
        _closeButton.Offset = _homeButton.Offset = new(-Edge, -54 - beyond);
        _backButton.Offset = new(Edge, -54 - beyond);
    }

    /// <summary>
    /// Compares the cards with a line that wanders down the window as the list is scrolled. With an
    /// end of 3000, 1600 visible and a place of 1500, the share is 0.5 and the line lies at 1500 +
    /// 800 = 2300. The lower bound of 1 avoids a division by zero when there is nothing to scroll.
    /// Within a row, where the distances are equal, MinBy takes the first card.
    /// </summary>
    void IFrame.Frame()
    {
        if (_place == _scroll.Place)
            return;
        _place = _scroll.Place;
        // At the start of the list it is the first row that counts, at its end the last.
        float share = Math.Clamp(_place / MathF.Max(1, _scroll.End), 0, 1);
        var shown = Cards.MinBy(card => MathF.Abs(HeightOf(card) - _place - share * _scroll.ActualSize.Y))!;
        if (shown.Index == _index)
            return;
        _index = shown.Index;
        UpdateBackground(_index, BGChangeDuration);
    }

    // How far below the start of the list its middle lies.
    float HeightOf(MetaScrollViewItem card) => _cards.Box.Top - _cards.FromWorld(new(card.Middle, 0)).Y;

    // Those that are seen come first.
    IEnumerator<Wait> ShowIslands()
    {
        // One island is made at a time, and only for a card in sight; while no such card lacks
        // one, this looks again in the next frame. An island that was begun is finished even if
        // its card is scrolled away.
        while (Cards.Any(card => !card.HasIsland))
            if (Cards.FirstOrDefault(card => !card.HasIsland && _scroll.GetVerticalStateOfElement(card, card.Size.Y) == 0) is { } next)
                yield return Wait.For(next.ShowIsland());
            else
                yield return Wait.Frame;
    }

    MetaScrollViewItem MakeCard(int index)
    {
        var card = new MetaScrollViewItem(Worlds, _meta.AddressableSystem.AddressableMeta, index);
        if (index == Worlds.GetCurrentWorldIndex() && _meta.UserProfileAvatars is { } avatars)
            card.Add(
                new AvatarCard(avatars)
                {
                    Anchor = Anchor.TopLeft,
                    Offset = new(20, -20),
                    Size = new(150),
                }.Init()
            );
        card.Clicked = () => OnMetaWorldPressed(card);
        return card;
    }

    void OnMetaWorldPressed(MetaScrollViewItem card)
    {
        HapticsSystem.PlayLightHaptic();
        if (card.IsLocked)
        {
            card.ShakeLock();
            return;
        }
        LogUIInteraction($"meta_world_tapped_{card.Index}", UIViewAction.button_press, GetUIName(), "popup");
        // _index is left alone on purpose: it still names the list's own card, so Stay and GoBack
        // can bring back its sky.
        UpdateBackground(card.Index, BGChangeDuration);
        var bundles = _meta.AddressableSystem.AddressableMeta;
        if (bundles.HasCurrentWorld(card.Index))
            _clouds.Play(() => ShowMetaWorld(card), Stay);
        else if (Connectivity.HasInternet && ServerTime.IsAvailable)
            _clouds.DownloadMeta(bundles.LoadAssetAsync(card.Index, true), () => ShowMetaWorld(card), Stay);
        else
            Open(() => new NoInternetConnectionAddressables(LastAddressanleMetaDownloadType.NoInternet));
    }

    void Stay() => UpdateBackground(_index, BGChangeDuration);

    // Leads to the world beside the one that is seen, if the player has come that far.
    void ShowArrow(RoundButton arrow, int index)
    {
        // Null before the first card and after the last: world 0 asks for -1, and its left arrow
        // is hidden. The handler may therefore take next as present, since only a visible arrow is
        // tapped.
        var next = Cards.ElementAtOrDefault(index);
        arrow.Visible = next is { IsLocked: false };
        arrow.Clicked = () => OnMetaWorldPressed(next!);
    }

    /// <summary>
    /// Handed to the clouds, so that the swap happens behind them. It also runs when an arrow leads
    /// from one island to the next, which is why arrows, banner and bar are all set anew.
    /// </summary>
    void ShowMetaWorld(MetaScrollViewItem card)
    {
        ShowArrow(_leftArrow, card.Index - 1);
        ShowArrow(_rightArrow, card.Index + 1);
        (_container.Visible, _metaView.Visible) = (false, true);
        _metaWorldName.Tone = card.Banner;
        _metaWorldName.Text = card.Name;
        _progress.Visible = card.IsBegun;
        _progress.Value = card.Progress;
        _metaHud.MetaWorldOpened(card.Index, BackToScrollView);
    }

    void BackToScrollView(bool goBackToScrollView)
    {
        if (goBackToScrollView)
            GoBack();
    }

    void GoBack()
    {
        // The clouds are asked first, and if they take the step themselves nothing else may
        // happen. Otherwise the list closes the view, and an island gives way to the list.
        if (_clouds.GoBack())
            return;
        if (_container.Visible)
        {
            Close();
            return;
        }
        _clouds.Play(() =>
        {
            (_container.Visible, _metaView.Visible) = (true, false);
            // The tap that led to the island has changed the sky to that world's, so it is set
            // back to that of the list's card, without a visible blend.
            UpdateBackground(_index, 0);
            _metaHud.MetaWorldClosed(true);
        });
    }

    // From what is seen now, also when that is on its way.
    void UpdateBackground(int index, float duration)
    {
        var (top, bottom) = Cards.ElementAt(index).Sky;
        var (oldTop, oldBottom) = (_skyTop.Color, _sky.Color);
        // Two blends at once would both write the same colours in every frame. The cubic ease
        // starts slowly: after half of the time the new colours have a share of 0.5 cubed, 0.125.
        _background?.Stop();
        _background = this.Count(0, 1, duration, share => Paint(Color.Mix(oldTop, top, share), Color.Mix(oldBottom, bottom, share)))
            .Eased(Ease.InCubic);
    }

    void Paint(Color top, Color bottom)
    {
        (_skyTop.Color, _sky.Color) = (top, bottom);
        _header.Color = _topFeather.Color = top.Fade(FeatherAlpha);
        _bottomFeather.Color = bottom.Fade(FeatherAlpha);
    }

    // Where islands narrow, and also in a wide window near them.
    static RoundButton MakeArrow(int way) =>
        new()
        {
            Offset = new(way * 505, -330),
            // The one that leads back looks alike, and is white.
            Tone = Palette.Current.Blue,
            Children =
            [
                new Widget
                {
                    Size = new(84),
                    Picture = new Art("back"),
                    Angles = new(0, 0, way < 0 ? 0 : 180),
                },
            ],
        };

    /// <summary>
    /// Three stops with the middle one halfway: Fade(1, 0) gives 1, 0.5 and 0, and Fade(1, 1) is
    /// flat. They are white so that a widget's Color alone decides the tint.
    /// </summary>
    static Gradient Fade(float top, float bottom) =>
        new(Color.White.Fade(top), Color.White.Fade((top + bottom) / 2), Color.White.Fade(bottom));
}
