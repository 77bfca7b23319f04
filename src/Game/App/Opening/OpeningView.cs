using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Sound;
using TessaSort.Engine.Tweens;
using TessaSort.Screens;

namespace TessaSort.App;

/// <summary>The first thing the player sees: the game's name over a little board that turns, and that he may play with.</summary>
public sealed class OpeningView : Node
{
    readonly Camera _camera = new() { Position = new(0, 26.33f, -10.9f), Angles = new(65, 0, 0) };

    readonly Label _title = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, -400),
        Text = "TessaSort",
        Style = new(190, Color.White) { Outline = Color.Rgb(0x4D3F9E) },
    };

    public OpeningView(Mixer mixer)
    {
        Add(new Sky());
        Add(_camera);
        Add(new ToyBoard(mixer));
        Add(new Canvas { Order = 1, Children = [_title] });
    }

    protected override void Enabled()
    {
        World.Screen.Resized += Fit;
        Fit();
    }

    protected override void Disabled() => World.Screen.Resized -= Fit;

    protected override void Started()
    {
        _title.Scale = Vector3.Zero;
        _title.ScaleTo(1, 0.5f).Eased(Ease.OutBack).Delayed(0.2f);
    }

    // The board is as wide as the canvas, however high that is.
    void Fit() => _camera.Size = 5.6f * World.Screen.Canvas.Y / World.Screen.Canvas.X;
}
