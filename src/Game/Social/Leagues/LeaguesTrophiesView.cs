/*
 * Builds the whole road once, in the constructor, with one card for each league, and leaves it as
 * it was built. Cell compares a league's position with the player's current one, and that alone
 * decides the card's look. Leagues below it get a tick, the current one is larger and coloured,
 * and those above have a pale trophy. A chest on the card leads back to the screens, which show
 * the rewards. A view that is open while the league changes keeps the old picture, so a new one
 * has to be made.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>The road of trophies: all leagues, the highest on top, how far the player is, and what waits for him on the way.</summary>
sealed class LeaguesTrophiesView : UIView
{
    const float RowHeight = 196;

    static readonly Palette Colors = Palette.Current;

    readonly LeagueScreens _screens;

    /// <summary>
    /// The screens must be kept before the loop, since Cell reads the current league and the names
    /// from them. Counting down puts the last league first in the column: with seven leagues it
    /// runs from 6 to 0.
    /// </summary>
    public LeaguesTrophiesView(LeagueScreens screens)
    {
        _screens = screens;
        ShowActionType = GlobalViewActionType.None;
        this.KeyWord = MainMenuTabLeagues;
        TitleTone = Colors.Violet;
        HasClose = ClosesOutside = true;
        var road = new Column { Spacing = 16 };
        for (int league = screens.Leagues.Leagues.Count - 1; league >= 0; league--)
            road.Add(Cell(league));
        Content = [road];
    }

    Card Cell(int league)
    {
        int current = _screens.CurrentLeague;
        bool isCurrent = league == current;
        var cell = new Card
        {
            Size = new(846, RowHeight),
            Rounding = 56,
            Lip = isCurrent ? 14 : 10,
            Shadow = isCurrent ? 0.3f : 0,
            Tone = isCurrent ? Colors.Blue : Colors.Inlay,
        };
        // The pivot is in the trophy's middle, so both sizes share one centre line at 116. The
        // larger one ends at 116 + 102 = 218, short of the words at 232.
        var trophy = LeagueTrophies.Of(league);
        cell.Add(
            new Widget
            {
                Anchor = Anchor.Left,
                Pivot = new(0.5f),
                Offset = new(116, isCurrent ? 14 : 2),
                Size = new(isCurrent ? 204 : 164),
                Picture = league > current ? trophy.Pale : trophy,
            }
        );
        var words = cell.Add(
            new Column
            {
                Anchor = Anchor.Left,
                Offset = new(232, 0),
                Align = new(0, 0.5f),
                Spacing = 4,
                Children =
                [
                    new Label
                    {
                        Text = _screens.NameOf(league),
                        Style = (isCurrent ? cell.Tone.Text(52) : new(46, Colors.Heading)) with { Align = Align.Left },
                        MostWidth = 410,
                        Wraps = false,
                    },
                ],
            }
        );
        // Its prize is smaller, since nobody has to leave.
        if (league == _screens.Leagues.Leagues.Count - 1)
            words.Add(
                new Label
                {
                    KeyWord = LeagueHighestPrize.With(LeagueZone.CountPromoted(_screens.Leagues.Leagues[league].TotalPlayers)),
                    Style = (isCurrent ? cell.Tone.Text(36) : new(36, Colors.Card.Ink)) with { Align = Align.Left },
                    MostWidth = 430,
                }
            );
        // With the player in league 2 of 0 to 4, leagues 0 and 1 get the tick, 2 gets neither, and
        // 3 and 4 get a chest, unless their rewards are null or empty.
        if (league < current)
        {
            var tick = cell.Add(Seal.Got);
            (tick.Anchor, tick.Offset, tick.Scale) = (Anchor.Right, new(-64, 0), new(1.2f));
        }
        // Who is at the top goes on winning what is there.
        else if (
            (league > current || isCurrent && _screens.IsInHighest)
            && _screens.Leagues.GetPromotionRewards(league) is { Count: > 0 } rewards
        )
        {
            // Made before the button, because the same chest is both its child and what the click
            // hands to ShowRewards.
            var chest = new Toy(LeagueMedals.PromotionChest, 130);
            cell.Add(
                new Tappable(() => _screens.ShowRewards(chest, rewards))
                {
                    Anchor = Anchor.Right,
                    Offset = new(-30, 2),
                    Size = new(150),
                    Children = [chest],
                }
            );
        }
        return cell;
    }
}
