/*
 * Builds one still scene in its constructor: ShapesPage at the back, over it a Canvas with a
 * level's display, and a Popup added last so that it lies in front. The static helpers make the
 * repeated pieces, with a new widget for each call. The buttons here are given no action.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Shots;

/// <summary>A popup of the kit in front of a level with its display.</summary>
sealed class KitPage : Node
{
    /// <summary>
    /// Read once, when the class is first used; a palette chosen later does not reach this page.
    /// </summary>
    static readonly Palette Colors = Palette.Current;

    /// <summary>
    /// The number 42 stands in both the display and the popup's title, and the red and yellow of
    /// the goals come back in the popup's tiles, so change them together.
    /// </summary>
    public KitPage()
    {
        Add(new ShapesPage());
        Add(
            new Canvas
            {
                Children =
                [
                    new RoundButton
                    {
                        Anchor = Anchor.TopLeft,
                        Offset = new(54, -72),
                        Size = new(146, 156),
                        Rounding = 46,
                        Icon = new Art("gear"),
                        IconSize = 96,
                    },
                    new Card
                    {
                        Anchor = Anchor.Top,
                        Offset = new(0, -64),
                        Padding = new(70, 16, 70, 20),
                        Rounding = 64,
                        Children =
                        [
                            new Column
                            {
                                Children =
                                [
                                    new Label { KeyWord = GenericLevelNo.With(42), Style = new(50, Colors.Heading) },
                                    new Row { Spacing = 36, Children = [Goal(0xF4485E, "28"), Goal(0xFFC62E, "15")] },
                                ],
                            },
                        ],
                    },
                    new Counter
                    {
                        Anchor = Anchor.TopRight,
                        Offset = new(-48, -92),
                        Icon = new CoinIcon(),
                        Value = 1240,
                    },
                    new Row
                    {
                        Anchor = Anchor.Bottom,
                        Offset = new(0, 76),
                        Spacing = 64,
                        Children =
                        [
                            Booster(Colors.Red, "hammer", 3),
                            Booster(Colors.Green, "swap", 2),
                            Booster(Colors.Blue, "shuffle", 5),
                            Booster(Colors.Yellow, "stack", 1),
                        ],
                    },
                ],
            }
        );
        // The pill's text is written out and stays the same in each language, unlike the texts
        // given as keywords. The button's rounding, 98, is half its height of 196, so its ends are
        // half circles.
        Add(
            new Popup
            {
                KeyWord = LevelCompleteTitle.With(42),
                HasRays = true,
                HasClose = true,
                Content =
                [
                    new Widget { Size = new(250, 342), Children = [Tile(0xFFC62E, -54), Tile(0x3D8BFF, -8), Tile(0xF4485E, 38)] },
                    new Label
                    {
                        KeyWord = LevelReviveSpaceKeepPlayingTxt,
                        Style = new(50, Colors.Heading) { IsHeavy = false },
                    },
                    new Pill { Icon = new CoinIcon(), Text = "+120" },
                    new Button
                    {
                        KeyWord = GenericContinue,
                        Size = new(780, 196),
                        Rounding = 98,
                        TextSize = 84,
                        Price = 900,
                    },
                ],
            }
        );
    }

    /// <summary>
    /// The popup stacks three of these at heights -54, -8 and 38, which are 46 apart. Together they
    /// reach over 250 + 2 * 46 = 342, the height of the widget that holds them; if one changes, the
    /// other has to follow.
    /// </summary>
    static Widget Tile(uint color, float height) =>
        new()
        {
            Size = new(250),
            Offset = new(0, height),
            Picture = new Hexagon(Color.Rgb(color)),
        };

    /// <summary>
    /// Icon and count stand in the ink of a card because the display lies on one.
    /// </summary>
    static Caption Goal(uint color, string count) =>
        new()
        {
            Icon = new Hexagon(Color.Rgb(color)),
            IconSize = 96,
            Text = count,
            Style = new(64, Colors.Card.Ink),
            Spacing = 8,
        };

    /// <summary>
    /// The count is a Badge among the button's children, so it moves with the button and takes no
    /// place of its own in the row.
    /// </summary>
    static Button Booster(Tone tone, string icon, int count) =>
        new()
        {
            Tone = tone,
            Size = new(192, 194),
            Rounding = 52,
            Icon = new Art(icon),
            IconSize = 124,
            Children = [new Badge { Count = count }],
        };
}
