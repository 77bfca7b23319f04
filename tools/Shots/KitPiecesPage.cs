/*
 * Lays out pieces of the kit on one Canvas: a column from the top with purse, tabs, settings, shop
 * and days, then a row of buttons at the bottom and a toast above it. The static methods build
 * these blocks from fixed sample values. Their sizes are made to fit Width, so a change there has
 * to be carried through to the card, grid and button sizes that don't refer to it.
 */
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;
using static TessaSort.LocalizeString;

namespace TessaSort.Shots;

/// <summary>Every piece of the kit that no popup needs, as on the screens of a game.</summary>
sealed class KitPiecesPage : Node
{
    /// <summary>
    /// The tab bar, the shop and the lines of the settings are measured by this. The grid of days
    /// and the bottom buttons only come out near it, at 1128.
    /// </summary>
    const float Width = 1130;

    static readonly Palette Colors = Palette.Current;

    public KitPiecesPage()
    {
        Add(new Ground());
        var canvas = Add(new Canvas());
        // TabBar takes finished strings, so Get looks them up while the page is built; pieces with
        // a KeyWord are given the keyword itself.
        canvas.Add(
            new Column
            {
                Anchor = Anchor.Top,
                Offset = new(0, -50),
                Spacing = 36,
                Children =
                [
                    Purse(),
                    new TabBar
                    {
                        Size = new(Width, 134),
                        Names = [Get(SettingsTitleText), Get(GenericReward), Get(SettingsLanguageChange)],
                    },
                    Settings(),
                    Shop(),
                    Days(),
                ],
            }
        );
        canvas.Add(Choices());
        // The buttons below reach from 50 to 194, so the toast at 240 stays clear of them. Sixty
        // seconds keep it in view while the page is looked at.
        canvas.Add(
            new Toast
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 240),
                KeyWord = NoInternetConnectionViewDescription,
                Seconds = 60,
            }
        );
    }

    /// <summary>
    /// One counter has a Plus and the other has none, so both forms are seen. The action is empty,
    /// as nothing can be bought here.
    /// </summary>
    static Row Purse() =>
        new()
        {
            Spacing = 90,
            Children =
            [
                new RoundButton { Icon = new Art("home") },
                new Counter
                {
                    Size = new(350, 104),
                    Icon = new CoinIcon(),
                    Value = 1240,
                    Plus = () => { },
                },
                new Counter
                {
                    Icon = new Art("heart") { Tint = Color.Rgb(0xF4485E) },
                    Value = 5,
                },
                new RoundButton { Icon = new Art("gear"), Children = [new Badge { Count = 1, Offset = new(-14, -14) }] },
            ],
        };

    /// <summary>
    /// One line for each kind of control: a switch, a slider, and a bar at 12 of 20.
    /// </summary>
    static Card Settings() =>
        new()
        {
            Padding = new(60, 30, 60, 30),
            Children =
            [
                new Column
                {
                    Children =
                    [
                        Line("music", SoundsText, new Switch { IsOn = true }),
                        Line("sound", SettingsSoundsToggle, new Slider { Value = 0.6f, Size = new(460, 125) }),
                        Line(
                            "gift",
                            GenericReward,
                            new ProgressBar
                            {
                                Size = new(460, 68),
                                Most = 20,
                                Value = 12,
                                HasNumber = true,
                            }
                        ),
                    ],
                },
            ],
        };

    /// <summary>
    /// The line is 120 narrower than Width because the card around it has a padding of 60 on either
    /// side: 1130 - 120 = 1010.
    /// </summary>
    static Line Line(string icon, LocalizationKeywords text, Widget control) =>
        new(new Art(icon) { Tint = Colors.Symbol }, Width - 120, control) { KeyWord = text };

    static Card Shop()
    {
        uint[] tiles = [0xF4485E, 0x43C968, 0x3D8BFF, 0xFFC62E, 0xA45CF0, 0x34D0DE];
        // Six cards of 290 with gaps of 28 take 6 * 290 + 5 * 28 = 1880, far more than the 1130 of
        // the card around them, so the list has something to scroll.
        var goods = new Row { Spacing = 28 };
        // Prices run from 50 to 300. The third button, at 150, is switched off to show that look.
        for (int i = 0; i < tiles.Length; i++)
            goods.Add(
                new Card
                {
                    Size = new(290, 344),
                    Rounding = 52,
                    Lip = 12,
                    Shadow = 0,
                    Tone = Colors.Inlay,
                    Children =
                    [
                        new Column
                        {
                            Spacing = 14,
                            Children =
                            [
                                new Widget { Size = new(150), Picture = new Hexagon(Color.Rgb(tiles[i])) },
                                new Button
                                {
                                    Size = new(250, 125),
                                    Lip = 12,
                                    Icon = new CoinIcon(),
                                    IconSize = 60,
                                    Text = $"{(i + 1) * 50}",
                                    TextSize = 50,
                                    IsEnabled = i != 2,
                                },
                            ],
                        },
                    ],
                }
            );
        // The insets leave 420 - 2 * 26 = 368 of the height for goods that are 344 high.
        return new()
        {
            Size = new(Width, 420),
            Rounding = 64,
            Children =
            [
                new ScrollList
                {
                    Anchor = Anchor.Fill,
                    Insets = new(14, 26, 14, 26),
                    IsSideways = true,
                    Margin = 26,
                    Backdrop = Color.Rgb(0xF3F6FF),
                    Content = goods,
                },
            ],
        };
    }

    static Grid Days()
    {
        var days = new Grid { Columns = 4, Spacing = 24 };
        // Days 1 and 2 are past and show a check, day 3 is the current one in yellow, and 4 to 7
        // are still to come, with a coin like day 3. Seven cards in four columns give rows of four
        // and three, 4 * 264 + 3 * 24 = 1128 wide.
        for (int day = 1; day <= 7; day++)
            days.Add(
                new Card
                {
                    Size = new(264, 206),
                    Rounding = 46,
                    Lip = 12,
                    Tone =
                        day < 3 ? Colors.Inlay
                        : day == 3 ? Colors.Yellow
                        : Colors.Card,
                    Children =
                    [
                        new Column
                        {
                            Spacing = 6,
                            Children =
                            [
                                new Label { KeyWord = GenericLevelNo.With(day), Style = (day == 3 ? Colors.Yellow : Colors.Card).Text(40) },
                                new Widget
                                {
                                    Size = new(100),
                                    Picture = day < 3 ? new Art("check") { Tint = Colors.Green.Bottom } : new CoinIcon(),
                                },
                            ],
                        },
                    ],
                }
            );
        return days;
    }

    /// <summary>
    /// Three buttons of 360 with two gaps of 24 make 1128. Only the last has an icon, which shares
    /// the same width with the text.
    /// </summary>
    static Row Choices() =>
        new()
        {
            Anchor = Anchor.Bottom,
            Offset = new(0, 50),
            Spacing = 24,
            Children =
            [
                new Button
                {
                    Size = new(360, 144),
                    TextSize = 50,
                    KeyWord = AccountDeletionClose,
                    Tone = Colors.Blue,
                },
                new Button
                {
                    Size = new(360, 144),
                    TextSize = 50,
                    KeyWord = AccountDeletionDelete,
                    Tone = Colors.Red,
                },
                new Button
                {
                    Size = new(360, 144),
                    TextSize = 50,
                    Icon = new Art("video"),
                    IconSize = 64,
                    KeyWord = GenericFree,
                    Tone = Colors.Yellow,
                },
            ],
        };
}
