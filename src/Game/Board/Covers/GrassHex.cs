using TessaSort.Engine.Nodes;

namespace TessaSort.Board;

sealed class GrassHex : Node
{
    public void GenerateGrass(IReadOnlyList<Block> blocks, int cost, Cell cell) { }

    public void SetState(Cell cell) { }

    public void OnBlocksUpdated(IReadOnlyList<Block> blocks, float delay) { }

    public void SetGrassHighlightState(bool isOn) { }

    public void Animate(int blockCount) => Destroy();
}
