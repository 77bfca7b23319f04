/*
 * Shows the player's stars on a button with a badge for what the shop has to offer. Refresh sets
 * both text and badge; it runs when the button is built or enabled, after a tap, and whenever the
 * album raises OnSetsUpdated. The button listens to the album only between Enabled and Disabled.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Collections;

/// <summary>How many stars the player has. A tap leads on.</summary>
sealed class CollectionCardGemsButton : Button
{
    readonly CollectionsSystem _album;
    readonly CollectionShop? _shop;
    readonly Alert _news = new() { Offset = new(8, 8) };

    /// <param name="shop">Where the tap leads. Without one it tells him more.</param>
    public CollectionCardGemsButton(CollectionsSystem album, Action clicked, CollectionShop? shop = null)
    {
        (_album, _shop) = (album, shop);
        // The shop decides only the look and the badge. Where the tap really leads is up to the
        // clicked action, so the two must be passed to match.
        bool leadsToShop = shop is not null;
        Clicked = () =>
        {
            // The action goes first: opening the shop marks its deals as seen, and the badge must
            // show that at once.
            clicked();
            Refresh();
        };
        Size = new(284, 96);
        Rounding = 48;
        Lip = 10;
        Tone = Palette.Current.Dark;
        Icon = Stars.Plain;
        IconSize = 72;
        TextSize = 50;
        Add(
            new Card
            {
                Anchor = Anchor.Right,
                Offset = new(-14, 0),
                Size = new(60),
                Rounding = 30,
                Lip = 6,
                Shadow = 0,
                Tone = leadsToShop ? Palette.Current.Green : Palette.Current.Blue,
                IsTouchable = false,
                Children = [new Widget { Size = new(36), Picture = new Art(leadsToShop ? "plus" : "info") }],
            }
        );
        Add(_news);
        Refresh();
    }

    public void Refresh()
    {
        Text = Amounts.Text(_album.UserStarsCount);
        // Without a shop the count is 0 and the comparison with null is false, so there is no
        // badge. The count covers free deals alone; the unread mark also covers star chests and
        // deals for a film.
        _news.Count = _shop?.DailyDeals.CountFree() ?? 0;
        _news.IsUnread = _shop?.GetClaimableNonIAPsCount() > 0;
    }

    // The letters leave room for the way on.
    protected override void Redraw()
    {
        base.Redraw();
        Caption.Offset = new(-34, Caption.Offset.Y);
    }

    protected override void Enabled()
    {
        base.Enabled();
        _album.OnSetsUpdated += Refresh;
        // Catches up on what changed while the button was not listening.
        Refresh();
    }

    protected override void Disabled()
    {
        base.Disabled();
        _album.OnSetsUpdated -= Refresh;
    }
}
