using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>All that a designer sets for a cell but its tiles. It is also his brush, which puts the same on many cells.</summary>
public readonly record struct CellTempRecord(CellContent Now, CellContent Next)
{
    // As high as it grows.
    const int MostGrass = 3;

    public static readonly CellTempRecord Nothing = new(CellContent.Nothing, CellContent.Nothing);

    /// <summary>What the player deals with once nothing covers it any more.</summary>
    public CellContent Effective => Now.IsTopState ? Next : Now;

    public bool CanHaveBlocks => Effective.CanHaveBlocks;

    /// <summary>Some things stand on grass, and leave it behind.</summary>
    public bool CanStandOnGrass => Now.State is CellState.Gem or CellState.Doll or CellState.Popcorn;

    public int GrassBelow => CanStandOnGrass && Next.State == CellState.Grass ? Next.Cost : 0;

    public string Label => Now.IsTopState ? $"{Now.Label}\nBelow it\n{Next.Label}" : Now.Label;

    /// <summary>What covers nothing has nothing to come, either.</summary>
    public CellTempRecord Choose(CellState state)
    {
        var now = Now.Choose(state);
        return new(now, now.IsTopState ? Next : CellContent.Nothing);
    }

    /// <summary>A cover cannot lie below another one, and is refused.</summary>
    public CellTempRecord ChooseNext(CellState state) =>
        Next.Choose(state) is { IsTopState: false } next ? this with { Next = next } : this;

    public CellTempRecord WithGrassBelow(int layers) =>
        this with
        {
            Next = layers < 1 ? CellContent.Nothing : CellContent.Nothing.Choose(CellState.Grass).WithCost(Math.Min(layers, MostGrass)),
        };
}
