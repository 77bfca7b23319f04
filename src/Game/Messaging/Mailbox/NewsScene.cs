/*
 * Gives a piece of news its picture, a card of 1090 by 400. The constructor needs only the
 * category: it paints a sky in that category's colours and sets a toy before it, so there is
 * something to see at once. Show later fades a photo in over the toy, and Mark puts words on an
 * upper corner, before or after that. The order of the children decides what covers what: the toy
 * first, then the photo, then the marks.
 */
using System.Numerics;
using SkiaSharp;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.LiveOps;
using TessaSort.Toys;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Messaging;

/// <summary>The picture of a piece of news: one from afar, and until that is there, or where there is none, one of the game's own.</summary>
sealed class NewsScene : Widget
{
    const float Width = 1090;
    const float Height = 400;
    const float ToySize = 380;

    /// <summary>
    /// Shared by all scenes. A category's toy is made for the first scene that asks for it and is
    /// then kept, so a list with many pieces of news does not build the same model again.
    /// </summary>
    static readonly Dictionary<NewsCategory, Picture> Toys = [];

    public NewsScene(NewsCategory category)
    {
        Size = new(Width, Height);
        // The third colour is for the clouds, which are faded to 0.6 so that the sky shows through
        // them.
        var (top, bottom, clouds) = SkyOf(category);
        Picture = new Niche(Width, Height, top, bottom, clouds.Fade(0.6f));
        if (!Toys.TryGetValue(category, out var toy))
            Toys[category] = toy = MakeToy(category);
        Add(new Toy(toy, ToySize, foot: 0.04f) { Offset = new(0, 2) });
    }

    public void Show(Photo photo)
    {
        var shown = new Widget
        {
            Anchor = Anchor.Fill,
            Picture = new Framed(photo, new(Width, Height)),
            Alpha = 0,
        };
        // Add puts the photo last, above any marks already there. Index 1 is the place right after
        // the toy, which the constructor added first. The photo starts at alpha 0, so the toy
        // stays in sight until the fade has covered it.
        Add(shown);
        // The marks on its corners stay.
        MoveChild(shown, 1);
        shown.FadeTo(1, 0.3f);
    }

    /// <summary>A word or two on one of its upper corners.</summary>
    public void Mark(string words, Tone tone, bool isLeft)
    {
        var label = new Label { Text = words, Style = tone.Text(42) };
        Add(
            new Card
            {
                Anchor = isLeft ? Anchor.TopLeft : Anchor.TopRight,
                Offset = new(isLeft ? 22 : -22, -22),
                Rounding = 36,
                Lip = 8,
                Tone = tone,
                StopsTouches = false,
                Children = [label],
                Padding = new(26, 8, 26, 8),
            }
        );
    }

    /// <summary>
    /// A category without a line of its own gets the last colours, and MakeToy treats it likewise
    /// with the spin wheel, so a new one still has a picture. Give it a line in both methods.
    /// </summary>
    static (Color, Color, Color) SkyOf(NewsCategory category) =>
        category switch
        {
            NewsCategory.Event => (Rgb(0xB07BF0), Rgb(0xFF9CC6), Rgb(0xFFD6E8)),
            NewsCategory.GameUpdate => (Rgb(0x3B2F8F), Rgb(0x8C6BE8), Rgb(0xB9A2FF)),
            NewsCategory.Content => (Rgb(0x58B8FF), Rgb(0xB8F0F2), Rgb(0xF0FFFF)),
            NewsCategory.PromoCode => (Rgb(0xFF9E5C), Rgb(0xFFD98A), Rgb(0xFFF3D0)),
            NewsCategory.Connections => (Rgb(0x6FAEFF), Rgb(0xC3B4FF), Rgb(0xE4DCFF)),
            _ => (Rgb(0x3FC7B4), Rgb(0xB5EFC8), Rgb(0xE9FFF0)),
        };

    static Picture MakeToy(NewsCategory category) =>
        category switch
        {
            NewsCategory.Event => PinataThemesConfig.DefaultTheme.ThemeCheckPoint[0].Whole,
            NewsCategory.GameUpdate => new Portrait(new Node { Angles = new(0, 20, 0), Children = [Moons.Rocket().Stand()] }, 22),
            NewsCategory.Content => new Portrait(Harbour.Lighthouse().Stand(), 18),
            NewsCategory.PromoCode => new Portrait(new Chest(ChestType.Gold) { Openness = 0.9f, Angles = new(0, 24, 0) }, 28),
            NewsCategory.Connections => new Portrait(PromptToys.GladCloud, White, 66),
            _ => SpinWheelToy.Icon,
        };

    /// <summary>A photo that fills a window sunk into the card.</summary>
    sealed record Framed(Photo Photo, Vector2 Room) : Picture
    {
        const float Rounding = 56;

        public override Vector2 Size => Room;

        public override void Draw(SKCanvas canvas)
        {
            using var shape = new SKRoundRect(new(0, 0, Room.X, Room.Y), Rounding);
            // The clip comes before the shift and the scale, so the rounding is measured in the
            // card's units and not in the photo's.
            canvas.ClipRoundRect(shape, antialias: true);
            // The larger ratio wins, so the photo covers the whole room and what is too much is
            // cut off evenly on both sides. A photo of 1000 by 1000 gets max(1.09, 0.4) = 1.09,
            // becomes 1090 by 1090, and starts at a height of (400 - 1090) / 2 = -345.
            float scale = MathF.Max(Room.X / Photo.Size.X, Room.Y / Photo.Size.Y);
            var corner = (Room - scale * Photo.Size) / 2;
            canvas.Translate(corner.X, corner.Y);
            canvas.Scale(scale);
            Photo.Draw(canvas);
        }
    }
}
