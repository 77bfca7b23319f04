/*
 * A plain scene node whose Init takes two numbers and changes nothing.
 */
using TessaSort.Engine.Nodes;

namespace TessaSort.Board;

sealed class FridgeHex : Node
{
    public void Init(int totalCost, int achieved) { }
}
