using TessaSort.Engine.Interface;

namespace TessaSort.Quests;

/// <summary>A season's scene with its toys. It is as wide as its place.</summary>
public sealed class SeasonStage : Widget
{
    // How far to the side something stands that is seen again beyond.
    const float Edge = 400;

    readonly SeasonScene _scene;

    public SeasonStage(BattlePassTheme theme)
    {
        _scene = theme.Scene;
        Anchor = Anchor.FillTop;
        Size = new(0, _scene.Height);
        foreach (var toy in theme.Toys.Reverse())
        {
            float side = MathF.Sign(toy.X);
            foreach (float aside in MathF.Abs(toy.X) > Edge ? [0, side * 500, side * -1740] : new float[] { 0 })
                Add(new Toy(toy.Picture, toy.Size, toy.Foot) { Anchor = Anchor.Bottom, Offset = new(toy.X + aside, toy.Y) });
        }
    }

    protected override void Resized()
    {
        if (ActualSize.X is > 0 and var width && (Picture as SeasonScene)?.Width != width)
            Picture = _scene with { Width = width };
    }
}
