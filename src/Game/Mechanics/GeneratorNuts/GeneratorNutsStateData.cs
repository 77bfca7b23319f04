using TessaSort.Board;

namespace TessaSort.Mechanics;

sealed class GeneratorNutsStateData
{
    /// <summary>The colours of the nuts, the next one to come off first.</summary>
    public List<HexType> HexTypes = [];
}
