namespace TessaSort.Engine.Interface;

/// <summary>What a popup has to sell.</summary>
public sealed class BuyButton : Button
{
    public BuyButton()
    {
        Size = new(780, 196);
        Rounding = 98;
        Lip = 20;
        TextSize = 80;
    }
}
