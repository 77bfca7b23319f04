using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Meta;

/// <summary>The event's island in the window of its popups, as far as it is built.</summary>
sealed class SpecialMetaIsland : Widget
{
    readonly MetaWorldData _world;
    readonly int _spent;
    readonly Widget _island = new() { Scale = default, Offset = new(0, 4) };

    public SpecialMetaIsland(MetaWorldData world, int spent, Niche sky)
    {
        (_world, _spent, Size) = (world, spent, sky.Size);
        Add(new Showcase(sky, 0));
        _island.Size = new(1.12f * sky.Height);
        Add(_island);
    }

    // It takes a moment to make.
    protected override void Started() =>
        this.Run(MetaPortraits.Make(World.Clock, IslandRecipe.Find(_world.MetaWorldName) ?? new(), _world, _spent, Show));

    void Show(Picture portrait)
    {
        _island.Picture = portrait;
        _island.ScaleTo(1, 0.35f).Eased(Ease.OutBack);
    }
}
