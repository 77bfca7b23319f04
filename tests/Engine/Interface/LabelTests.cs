/*
 * Checks how a label turns its text into a picture, fits it to a box and finds a tapped link. The
 * first two tests change a label's properties and read its picture straight away, with no frame in
 * between. The link test finds its targets in the drawn pixels through LetterOf, so it does not
 * rely on the label's own idea of where the words are.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;

namespace TessaSort.Engine.Tests.Interface;

public sealed class LabelTests
{
    [Fact]
    public void A_label_is_as_large_as_its_letters_and_keeps_its_picture_while_they_stay()
    {
        var label = new Label { Text = "9", Style = new(50, Color.White) };
        var (picture, size) = (label.Picture, label.Size);
        label.Text = "9";
        // An equal style made anew must not cause a new picture; Assert.Same compares the
        // reference.
        label.Style = new(50, Color.White);
        Assert.Same(picture, label.Picture);
        label.Text = "10";
        Assert.True(label.Size.X > size.X);
        Assert.Equal(size.Y, label.Size.Y);
        // Tags without letters between them leave nothing to draw, so there is no picture at all.
        label.Text = "<b></b>";
        Assert.Null(label.Picture);
    }

    [Fact]
    public void A_text_wraps_and_shrinks_to_stay_in_its_box()
    {
        var label = new Label { Text = "Every tile pays twice", Anchor = Anchor.Fill };
        var box = new Widget { Size = new(2000, 200), Children = [label] };
        using var player = new Player(device =>
        {
            device.World.Root.Add(new Canvas { Children = [box] });
            return null;
        });
        var open = label.Picture!.Size;
        Assert.Equal(60, open.Y, 0.01f);

        // One line is 60 high. At 0.6 of its width the text breaks into two lines, 120 in all.
        box.Size = new(open.X * 0.6f, 200);
        Assert.Equal(120, label.Picture.Size.Y, 0.01f);

        // Two full lines no longer fit, so the letters shrink. The lower bound is two lines at
        // size 36, each 1.2 times as high: 86.4.
        box.Size = new(open.X * 0.6f, 100);
        Assert.InRange(label.Picture.Size.Y, 2 * 36 * 1.2f, 100);

        label.Wraps = false;
        label.LeastSize = 20;
        Assert.InRange(label.Picture.Size.X, open.X * 0.5f, open.X * 0.6f);
        // Fitting on one line would need 0.6 of the full size 50, that is 30, but the letters stop
        // at 45, so the text is 0.9 of its open width and sticks out.
        label.LeastSize = 45;
        Assert.Equal(open.X * 0.9f, label.Picture.Size.X, 0.1f);

        // Shrinking starts from the style's size each time, so a wide box brings the full size
        // back.
        box.Size = new(2000, 200);
        Assert.Equal(open, label.Picture.Size);
    }

    [Fact]
    public void A_link_is_tapped_where_its_words_are_drawn()
    {
        var tapped = new List<string>();
        var label = new Label
        {
            Text = "Before you play, read <color=#FF0000><link=rules>the rules</link></color> of the house, please",
            Style = new(50, Color.Black),
            MostWidth = 420,
            Anchor = Anchor.TopLeft,
            Offset = new(150, -200),
            Scale = new(0.8f),
        };
        label.LinkTapped += tapped.Add;
        var below = new Below { Anchor = Anchor.Fill };
        using var player = new Player(device =>
        {
            device.World.Root.Add(new Canvas { Children = [below, label] });
            return null;
        });

        // A black letter is no link, so the tap falls through to the widget below. A red one is
        // taken by the label, and the count below stays at 1.
        player.Tap(LetterOf(label, isRed: false));
        Assert.Equal((0, 1), (tapped.Count, below.Taps));
        player.Tap(LetterOf(label, isRed: true));
        Assert.Equal(["rules"], tapped);
        Assert.Equal(1, below.Taps);
    }

    // Where on the canvas a letter is seen that is red, or not.
    static Vector2 LetterOf(Label label, bool isRed)
    {
        var picture = label.Picture!;
        using var pixels = picture.Bake(1);
        for (int y = 0; y < pixels.Height; y++)
        for (int x = 0; x < pixels.Width; x++)
        {
            // Takes only fully covered pixels, since the soft edge of a letter mixes its colour.
            // The link's red is 255 and the other text's is 0, so 200 parts them.
            if (pixels.GetPixel(x, y) is not { Alpha: 255 } pixel || pixel.Red > 200 != isRed)
                continue;
            // Pixels count down from the top while the label's y goes up, hence the minus. The
            // picture is larger than the box by Bleed on each side, so the pixel at (Bleed, Bleed)
            // is the box's top left corner. ToWorld then adds the scale and offset.
            var point = label.ToWorld(new(label.Box.Left + x - picture.Bleed, label.Box.Top - y + picture.Bleed, 0));
            return new(point.X, point.Y);
        }
        throw new InvalidOperationException("No such letter is drawn.");
    }

    sealed class Below : Widget, ITouchable
    {
        public int Taps { get; private set; }

        public void Tapped(Touch touch) => Taps++;
    }
}
