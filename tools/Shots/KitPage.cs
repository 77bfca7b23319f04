using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Shots;

/// <summary>Every piece of the kit that is no popup.</summary>
sealed class KitPage : Canvas
{
    static readonly Art Gear = new("gear");

    public KitPage()
    {
        Children =
        [
            new Widget
            {
                Anchor = Anchor.Fill,
                Picture = Plain.White,
                Color = Color.Rgb(0xA9B6FF),
            },
            new Column
            {
                Anchor = Anchor.Top,
                Offset = new(0, -60),
                Spacing = 40,
                Children =
                [
                    new Row
                    {
                        Spacing = 60,
                        Children = [new RoundButton { Icon = Gear }, new Counter { Icon = Gear, Value = 1240 }, new Counter { Value = 5 }],
                    },
                    new TabBar { Names = ["Daily", "Weekly", "Club"] },
                    new Row
                    {
                        Spacing = 30,
                        Children =
                        [
                            new Button { Text = "Continue", Size = new(500, 164) },
                            new Button
                            {
                                Text = "Later",
                                Size = new(500, 164),
                                Tone = Palette.Current.Blue,
                            },
                        ],
                    },
                    new Row
                    {
                        Spacing = 30,
                        Children =
                        [
                            new Button
                            {
                                Text = "Delete",
                                Size = new(340, 164),
                                Tone = Palette.Current.Red,
                            },
                            new Button
                            {
                                Text = "Free",
                                Size = new(340, 164),
                                Tone = Palette.Current.Yellow,
                            },
                            new Button
                            {
                                Text = "Off",
                                Size = new(340, 164),
                                IsEnabled = false,
                            },
                        ],
                    },
                    new Card
                    {
                        Size = new(1100, 700),
                        Children =
                        [
                            new Column
                            {
                                Spacing = 40,
                                Children =
                                [
                                    new Row { Spacing = 40, Children = [new Switch(), new Switch { IsOn = true }] },
                                    new Slider { Value = 0.6f },
                                    new ProgressBar
                                    {
                                        Most = 20,
                                        Value = 12,
                                        HasNumber = true,
                                    },
                                    new ProgressBar
                                    {
                                        Value = 0.3f,
                                        Rounding = 0,
                                        Tone = Palette.Current.Yellow,
                                    },
                                    new Pill { Text = "+120", Icon = Gear },
                                ],
                            },
                        ],
                    },
                ],
            },
        ];
    }
}
