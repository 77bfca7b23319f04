namespace TessaSort.Engine.Interface;

/// <summary>What a popup is about, in one word.</summary>
public sealed class GreatButton : Button
{
    public GreatButton()
    {
        Size = new(700, 196);
        Rounding = 98;
        Lip = 20;
        TextSize = 92;
    }
}
