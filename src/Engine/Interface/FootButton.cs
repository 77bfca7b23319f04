namespace TessaSort.Engine.Interface;

/// <summary>What a whole screen is about, at its foot.</summary>
public sealed class FootButton : Button
{
    public FootButton()
    {
        Anchor = Anchor.Bottom;
        Offset = new(0, 90);
        Size = new(700, 212);
        Rounding = 106;
        Lip = 22;
        TextSize = 104;
    }
}
