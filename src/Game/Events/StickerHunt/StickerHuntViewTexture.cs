using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>A sky without end, which goes by with the cards.</summary>
sealed class StickerHuntViewTexture : Widget
{
    // One leaves, and the other comes in.
    readonly Widget _clouds = new() { Anchor = Anchor.Fill, Children = [new FaintHexagons(), new FaintHexagons()] };

    public StickerHuntViewTexture()
    {
        Anchor = Anchor.Fill;
        Picture = new Gradient(Color.Rgb(0x7FB8FF), Color.Rgb(0xA9B6FF), Color.Rgb(0xD3B4FF));
        Add(_clouds);
    }

    public void AnimateTexture(float seconds)
    {
        float way = ActualSize.X;
        _clouds.Children[1].Position = new(way, 0, 0);
        _clouds.MoveTo(new(-way, 0, 0), seconds).Eased(Ease.InOutCubic).OnKill(() => _clouds.Position = default);
    }
}
