using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.DevTools;

/// <summary>
/// A key for each thing that is done often: the first letters of the tools, 1 to 9 for a tile on the chosen cell, 0 to take the top one
/// away, plus and minus for what the cell costs. What was done is taken back as everywhere.
/// </summary>
sealed class EditorKeys(EditorMode mode) : Node
{
    // A panel lies over the board.
    bool IsAway => World.Root.Find<Popup>() is not null || World.Root.Find<EditorOptionList>() is not null;

    protected override void Enabled()
    {
        World.Of<Keyboard>().Typed += Typed;
        World.Of<Keyboard>().Undone += Undone;
    }

    protected override void Disabled()
    {
        World.Of<Keyboard>().Typed -= Typed;
        World.Of<Keyboard>().Undone -= Undone;
    }

    void Undone(bool isBack)
    {
        if (IsAway)
            return;
        if (isBack)
            mode.Redo();
        else
            mode.Undo();
    }

    void Typed(string text)
    {
        if (IsAway)
            return;
        switch (text.ToLowerInvariant())
        {
            case "c":
                mode.DrawMode = DrawMode.None;
                break;
            case "a":
                mode.DrawMode = DrawMode.Add;
                break;
            case "r":
                mode.DrawMode = DrawMode.Remove;
                break;
            case "p":
                mode.DrawMode = DrawMode.Paint;
                break;
            case "g":
                mode.IsGridOn = !mode.IsGridOn;
                break;
            case "0":
                mode.EditBlocks(cell => cell.RemoveTopBlocks(1));
                break;
            case [>= '1' and <= '9' and var digit]:
                mode.EditBlocks(cell => cell.AddBlocks(HexTypes.TypeFromInt(digit - '1'), 1));
                break;
            case "+" or "-":
                mode.Edit(values => values with { Now = values.Now.WithCost(values.Now.ShownCost + (text == "+" ? 1 : -1)) });
                break;
        }
    }
}
