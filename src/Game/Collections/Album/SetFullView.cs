/*
 * Lays out the page of one set: a banner, a violet card with progress and rewards, and the set's
 * cards in a grid. The constructor reads the user's data once, and the page does not follow later
 * changes. Only a claim alters it, when the button gives way to the bar and the seal and
 * AlbumScreens gets the set. SetScrollView makes a page when it comes into sight and destroys it
 * when it has left, so a page seen again is built from fresh data.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>The page of a set: its name, what it brings, and its cards on a leaf of the album.</summary>
sealed class SetFullView : Widget
{
    const float Width = CollectionView.Width;

    readonly AlbumScreens _screens;

    public SetFullView(AlbumScreens screens, SetData set, Action<CardSmallView> tapped)
    {
        (_screens, SetData) = (screens, set);
        var user = screens.System.UserData;
        // Each card counts once, however many copies he has, so the count runs from 0 to the
        // number of cards and the bar cannot overflow.
        int count = set.Cards.Count(user.Has);
        // All of it hangs together, whatever the window's height.
        Size = new(Width, 1900);
        Add(
            new Banner
            {
                Anchor = Anchor.Top,
                Size = new(640, 140),
                KeyWord = set.NameKeyword,
            }
        );
        Add(Prize(count));
        var grid = new Grid { Columns = 3, Spacing = 24 };
        Add(
            new Widget
            {
                Anchor = Anchor.Top,
                Offset = new(0, -406),
                Size = new(Width, 1476),
                // Other leaves look out below it.
                Children = [Paper(24, 0xA99BE8, 0xA99BE8, 0.3f), Paper(12, 0xC4B8F4, 0xC4B8F4, 0), Paper(0, 0xF3EEFF, 0xDDD3FF, 0), grid],
            }
        );
        // A card he lacks gets null for its user data. SetScrollView.CardTapped asks for that null
        // to choose between the way to find the card and the card in full.
        foreach (var card in set.Cards)
            grid.Add(new CardSmallView(card, user.Has(card) ? user.Find(card) : null, tapped));
    }

    public SetData SetData { get; }

    Card Prize(int count)
    {
        var system = _screens.System;
        // Whole is not the same as claimed: it changes the words at once, while the seal also
        // waits for the claim.
        bool isWhole = count == SetData.Cards.Count;
        var progress = new Widget
        {
            Anchor = Anchor.Fill,
            Children =
            [
                new Label
                {
                    Anchor = Anchor.TopLeft,
                    Offset = new(56, -22),
                    KeyWord = isWhole ? SetFullViewTxt2 : SetFullViewTxt1,
                    Style = Palette.Current.Violet.Text(50),
                    MostWidth = 620,
                    Wraps = false,
                },
                new ProgressBar
                {
                    Anchor = Anchor.BottomLeft,
                    Offset = new(48, 24),
                    Size = new(620, 72),
                    Rounding = 36,
                    Tone = Palette.Current.Yellow,
                    Groove = Color.Rgb(0x5A2BAE),
                    Most = SetData.Cards.Count,
                    HasNumber = true,
                    IsGlossy = true,
                    Value = count,
                },
            ],
        };
        // Made even when it is hidden, because Claim needs it to show it later.
        var got = Seal.Got;
        (got.Anchor, got.Offset, got.Visible) = (Anchor.Right, new Vector2(-50, -50), isWhole && system.IsSetClaimed(SetData));
        var rewards = new Row
        {
            Anchor = Anchor.Right,
            Offset = new(-64, 26),
            Spacing = 20,
            IsTouchable = false,
        };
        foreach (var reward in system.GetSetGift(SetData).Rewards)
            rewards.Add(new RewardItem(reward, 140));
        var card = new Card
        {
            Anchor = Anchor.Top,
            Offset = new(0, -180),
            Size = new(Width, 194),
            Rounding = 72,
            Tone = Palette.Current.Violet,
            Children = [progress, rewards, got],
        };
        // Comes after the card is built, as Claim hides the progress that is already in it and
        // puts a button of the same width there.
        if (system.GetClaimableSets().Contains(SetData))
            card.Add(Claim(progress, got));
        return card;
    }

    // In the place of the bar, until it is pressed.
    Button Claim(Widget progress, Widget got)
    {
        var claim = new Button
        {
            Anchor = Anchor.Left,
            Offset = new(48, 0),
            Size = new(620, 132),
            Lip = 14,
            KeyWord = GenericClaim,
        };
        progress.Visible = false;
        // The page is not built anew after a claim, so the button has to bring back the bar and
        // show the seal itself. It does so before it hands the set on.
        claim.Clicked = () =>
        {
            claim.Visible = false;
            progress.Visible = got.Visible = true;
            _screens.Claim(SetData);
        };
        return claim;
    }

    /// <summary>
    /// A leaf with a larger lower is narrower and hangs further down: 24 takes 24 from either side
    /// and lets as much look out below, and 0 fills the place exactly.
    /// </summary>
    static Card Paper(float lower, uint top, uint bottom, float shadow) =>
        new()
        {
            Anchor = Anchor.Fill,
            Insets = new(lower, lower, lower, -lower),
            Rounding = 76,
            Lip = 10,
            Shadow = shadow,
            Tone = new(Color.Rgb(top), Color.Rgb(bottom), Color.Rgb(0x9C8BE0), Color.White),
            StopsTouches = false,
        };
}
