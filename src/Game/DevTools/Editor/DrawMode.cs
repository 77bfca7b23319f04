namespace TessaSort.DevTools;

/// <summary>What a click on a cell of the editor does besides choosing it.</summary>
public enum DrawMode
{
    None = 0,
    Add = 1,
    Remove = 2,
    Paint = 3,
}
