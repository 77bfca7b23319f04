/*
 * Draws one still page for checking letters, icons and flat pictures by eye. The constructor lays
 * down the ground and a canvas, then four methods fill the canvas from top to bottom. They place
 * things through Put with fixed coordinates, and no layout keeps the groups apart: whoever makes
 * one taller must move those below it.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Shots;

/// <summary>Every size of letters, texts in several scripts, the icons, and what else is drawn flat.</summary>
sealed class TextPage : Node
{
    static readonly Color Dark = Color.Rgb(0x3A2C77);

    /// <summary>
    /// Six texts fill the two columns and three rows of AddTexts. They differ in what they ask of
    /// the label: a very long German word, Japanese without spaces to break at, Arabic from right
    /// to left with a number inside, and nested markup.
    /// </summary>
    static readonly string[] Texts =
    [
        "Clear the board before the clock runs out, and every tile pays twice!",
        "Räume das Feld, bevor die Zeit abläuft: Höchstgeschwindigkeitsbonus für jeden Stapel-Sieg!",
        "Очистите поле, пока не вышло время, и каждая плитка принесёт вдвое больше!",
        "時間切れになる前に盤面をきれいにしましょう。「タイル」はすべて二倍のコインになります！",
        "Clear <color=#F4485E>10 red</color> <b>tiles</b>, be 1<sup>st</sup>, win <size=150%>BIG</size>: <link=rules>the rules</link>.",
        "امسح اللوحة قبل 30 ثانية",
    ];

    /// <summary>
    /// The 22 names fill two rows of eight and six places of the third. AddIcons puts a tinted
    /// heart and star into the last two places, so a further name would land on the heart.
    /// </summary>
    static readonly string[] Icons =
    [
        .. "gear close check plus play pause home restart".Split(' '),
        .. "back hammer swap shuffle stack heart star lock".Split(' '),
        .. "clock gift sound music info video".Split(' '),
    ];

    readonly Canvas _canvas = new();

    public TextPage()
    {
        Add(new Ground());
        Add(_canvas);
        AddSizes();
        AddTexts();
        AddIcons();
        AddPictures();
    }

    void AddSizes()
    {
        float top = 10;
        foreach (float size in (float[])[110, 84, 64, 50, 40])
        {
            Put(30, top, new Label { Text = $"Heavy {size}", Style = new(size, Dark) });
            Put(
                660,
                top,
                new Label
                {
                    Text = $"Bold {size}",
                    Style = new(size, Dark) { IsHeavy = false },
                }
            );
            // Each line takes 1.2 times its letter size. From 10 the tops run 142, 242.8, 319.6
            // and 379.6, and the last line ends at 427.6, just above the cards at 436.
            top += size * 1.2f;
        }
    }

    void AddTexts()
    {
        var card = new Surface(200, 40, Color.White, Color.Rgb(0xE6ECFF), Color.Rgb(0xB9C4F2));
        for (int i = 0; i < Texts.Length; i++)
        {
            var label = new Label
            {
                Text = Texts[i],
                Style = new(50, Dark) { IsHeavy = false },
                Anchor = Anchor.Fill,
                Insets = new(24, 6, 24, 20),
            };
            // Even indexes go left and odd ones right, and each pair moves one row down. The last
            // text, index 5, comes to 630 and 436 + 2 * 212 = 860, so its card ends at 1060,
            // before the icons at 1080.
            Put(
                30 + i % 2 * 600,
                436 + i / 2 * 212,
                new Widget
                {
                    Size = new(582, 200),
                    Picture = card,
                    Children = [label],
                }
            );
        }
    }

    void AddIcons()
    {
        for (int i = 0; i < Icons.Length; i++)
            Put(15 + i % 8 * 152, 1080 + i / 8 * 160, new Widget { Size = new(150), Picture = new Art(Icons[i]) });
        Put(
            15 + 6 * 152,
            1400,
            new Widget
            {
                Size = new(150),
                Picture = new Art("heart") { Tint = Color.Rgb(0xF4485E) },
            }
        );
        Put(
            15 + 7 * 152,
            1400,
            new Widget
            {
                Size = new(150),
                Picture = new Art("star") { Tint = Color.Rgb(0xFFC62E) },
            }
        );
    }

    void AddPictures()
    {
        // Added first because it spans 820 units each way, and the ribbon and the buttons placed
        // after it share that area.
        Put(340, 1480, new Widget { Size = new(820), Picture = new Rays() });
        var red = new Surface(200, 46, Color.Rgb(0xFF8297), Color.Rgb(0xF4485E), Color.Rgb(0xB92B45)) { Lip = 16 };
        Put(170, 1580, Button(900, new Ribbon(red), "Level Complete!", 0x8E1F38, 92, new(0, 8)));
        var green = new Surface(164, 82, Color.Rgb(0x8BE89F), Color.Rgb(0x3CC463), Color.Rgb(0x23893F)) { Lip = 20 };
        Put(40, 1850, Button(640, green, "Continue", 0x1E7537, 84, new(0, 10)));
        // The copy made by with leaves the green surface of the other button unchanged. The text
        // goes from 10 to -4, which is 14 lower and matches Sunk, so it moves down together with
        // the face.
        Put(720, 1850, Button(480, green with { Sunk = 14 }, "Pressed", 0x1E7537, 84, new(0, -4)));
        var pill = new Surface(104, 52, Color.Rgb(0x4D3F9E), Color.Rgb(0x5B4BB5), Color.Rgb(0x382C80)) { Lip = 10 };
        Put(60, 2060, Button(260, pill, "1,240", null, 54, new(24, 5)));
        // Lies over the left end of the pill, from 26 to 138, which is why the number in the pill
        // is shifted 24 to the right.
        Put(26, 2054, new Widget { Size = new(112), Picture = new CoinIcon() });
        uint[] tiles = [0xF4485E, 0x43C968, 0x3D8BFF, 0xFFC62E, 0xF4F0FF];
        for (int i = 0; i < tiles.Length; i++)
            Put(350 + i * 120, 2055, new Widget { Size = new(110), Picture = new Hexagon(Color.Rgb(tiles[i])) });
        Put(
            970,
            2060,
            new Widget
            {
                Size = new(100),
                Picture = new Disc(),
                Color = Dark,
            }
        );
        Put(970, 2060, new Widget { Size = new(100), Picture = new Disc(0.84f) });
        Put(970, 2060, new Widget { Size = new(100), Children = [new Label { Text = "3", Style = new(54, Color.White) }] });
        Put(
            1100,
            2060,
            new Widget
            {
                Size = new(100),
                Picture = new Disc(0.7f),
                Color = Dark,
            }
        );
    }

    /// <summary>
    /// Takes the width from the caller but the height from the picture, so the two cannot disagree.
    /// A null outline means none, while 0 would be a black one.
    /// </summary>
    static Widget Button(float width, Picture picture, string text, uint? outline, float size, Vector2 offset) =>
        new()
        {
            Size = new(width, picture.Size.Y),
            Picture = picture,
            Children =
            [
                new Label
                {
                    Text = text,
                    Style = new(size, Color.White) { Outline = outline is { } rgb ? Color.Rgb(rgb) : null },
                    Offset = offset,
                },
            ],
        };

    void Put(float left, float top, Widget widget)
    {
        widget.Anchor = Anchor.TopLeft;
        // Offsets count upwards, so the distance from the top is negated: a top of 436 becomes
        // -436.
        widget.Offset = new Vector2(left, -top);
        _canvas.Add(widget);
    }
}
