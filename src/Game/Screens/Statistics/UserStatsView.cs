using System.Globalization;
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>What a player has done so far, be it the one who looks at it or another.</summary>
public sealed class UserStatsView : UIView
{
    const float Width = 846;
    const float Gap = 24;

    /// <param name="achievements">Those of the player himself; nobody looks at another one's.</param>
    public UserStatsView(PlayerCard player, AchievementSystem? achievements = null)
    {
        this.KeyWord = StatsViewLevelStatsTxt;
        TitleTone = Palette.Current.Violet;
        HasClose = ClosesOutside = true;
        Spacing = 36;
        Content =
        [
            Head(player),
            new Grid
            {
                Columns = 2,
                Spacing = Gap,
                Children =
                [
                    Figure("play", StatsViewCurrentLevelTxt, player.Level),
                    Figure("check", StatsViewWinRateTxt, player.WinRate, "%"),
                    Figure("star", StatsViewFirstWinsTxt, player.FirstTryWins),
                    Figure("stack", StatsViewPlacedTxt, player.StacksPlaced),
                    Figure("bolt", StatsViewCurrentWinStreakTxt, player.CurrentWinStreak),
                    Figure("diamond", StatsViewBestStreakTxt, player.BestWinStreak),
                    // What an event counts is there once it has counted something.
                    .. player.TowersClimbed > 0 ? [Figure("stack", StatsViewTessaBlazeTxt, player.TowersClimbed)] : Array.Empty<Node>(),
                ],
            },
            .. achievements is { IsEnabled: true }
                ? [new AchievementPanelOpenButton(achievements, "user_stats") { Size = new(Width, 180) }]
                : Array.Empty<Node>(),
        ];
    }

    static Card Head(PlayerCard player)
    {
        string joined = (player.Joined ?? ServerTime.Now).ToString("MM'/'yyyy", CultureInfo.InvariantCulture);
        string country = CustomUtilities.GetFullCountryNameFromCode(player.CountryCode);
        return new()
        {
            Size = new(Width, 226),
            Rounding = 64,
            Lip = 14,
            Shadow = 0,
            Tone = Palette.Current.Inlay,
            Children =
            [
                new Widget
                {
                    Anchor = Anchor.Left,
                    Offset = new(30, 0),
                    Size = new(180),
                    Picture = Stars.Smiling,
                },
                new Column
                {
                    Anchor = Anchor.Left,
                    Offset = new(236, 0),
                    Align = new(0, 0.5f),
                    Children =
                    [
                        new Label
                        {
                            Text = player.Name,
                            Style = Palette.Current.Card.Text(68) with { Align = Align.Left },
                            MostWidth = 570,
                            MostHeight = 110,
                        },
                        new Label
                        {
                            Text = country.Length > 0 ? $"{joined}  ·  {country}" : joined,
                            Style = new(42, Palette.Current.Heading),
                            MostWidth = 570,
                            Wraps = false,
                        },
                    ],
                },
            ],
        };
    }

    static Card Figure(string icon, LocalizationKeywords text, int value, string unit = "") =>
        new()
        {
            Size = new((Width - Gap) / 2, 236),
            Rounding = 56,
            Lip = 12,
            Shadow = 0.2f,
            Children =
            [
                new Column
                {
                    Children =
                    [
                        new Caption
                        {
                            Icon = new Art(icon) { Tint = Palette.Current.Symbol },
                            IconSize = 62,
                            Text = CustomUtilities.ShortScore(value) + unit,
                            Style = Palette.Current.Card.Text(80),
                        },
                        new Label
                        {
                            KeyWord = text,
                            Style = new(40, Palette.Current.Heading),
                            MostWidth = 360,
                            MostHeight = 96,
                        },
                    ],
                },
            ],
        };
}
