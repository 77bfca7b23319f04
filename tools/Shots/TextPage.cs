using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Shots;

/// <summary>Every size of letters, texts in several scripts, and all flat pictures.</summary>
sealed class TextPage : Node
{
    static readonly Color Dark = Color.Rgb(0x3A2C77);

    readonly Canvas _canvas = new();
    float _top = -30;

    public TextPage()
    {
        Add(
            new Canvas
            {
                Order = -1,
                FillsWindow = true,
                Children =
                [
                    new Widget
                    {
                        Anchor = Anchor.Fill,
                        Picture = Plain.White,
                        Color = Color.Rgb(0xC9D2FF),
                    },
                ],
            }
        );
        Add(_canvas);

        foreach (float size in (float[])[110, 84, 64, 50, 40])
            Row(
                size * 1.2f,
                new Label
                {
                    Text = $"Heavy {size}",
                    Style = new(size, Dark),
                    Anchor = Anchor.TopLeft,
                    Offset = new(30, _top),
                },
                new Label
                {
                    Text = $"Bold {size} für jeden",
                    Style = new(size, Dark) { IsHeavy = false },
                    Anchor = Anchor.TopRight,
                    Offset = new(-30, _top),
                    MostWidth = 640,
                    Wraps = false,
                }
            );
        string[] texts =
        [
            "Clear the board before the clock runs out, and every tile pays twice!",
            "Räume das Spielfeld, bevor die Zeit abläuft: Höchstgeschwindigkeitsbonus für jeden Stapel-Sieg!",
            "Очистите поле, пока не вышло время, и каждая плитка принесёт вдвое больше!",
            "時間切れになる前に盤面をきれいにしましょう。「タイル」はすべて二倍のコインになります！",
            "Clear <color=#F4485E>10 red</color> <b>tiles</b> 1<sup>st</sup> <size=150%>BIG</size>, see <link=a>terms of use</link>.",
            "امسح اللوحة قبل 30 ثانية",
        ];
        for (int i = 0; i < texts.Length; i++)
            _canvas.Add(
                new Widget
                {
                    Anchor = Anchor.TopLeft,
                    Offset = new(30 + i % 2 * 600, _top - i / 2 * 230),
                    Size = new(580, 210),
                    Picture = Plain.White,
                    Children =
                    [
                        new Label
                        {
                            Text = texts[i],
                            Style = new(50, Dark) { IsHeavy = false },
                            Anchor = Anchor.Fill,
                            Insets = new(20, 10, 20, 10),
                        },
                    ],
                }
            );
        _top -= 700;
        _canvas.Add(
            new Widget
            {
                Picture = new Surface(170, 85, Color.Rgb(0x8BE89F), Color.Rgb(0x3CC463), Color.Rgb(0x23893F)),
                Size = new(640, 170),
                Anchor = Anchor.Top,
                Offset = new(0, _top),
                Children =
                [
                    new Label
                    {
                        Text = "Continue",
                        Style = new(84, Color.White) { Outline = Color.Rgb(0x1E7537) },
                        Offset = new(0, 7),
                    },
                ],
            }
        );
    }

    void Row(float height, params Widget[] widgets)
    {
        foreach (var widget in widgets)
            _canvas.Add(widget);
        _top -= height;
    }
}
