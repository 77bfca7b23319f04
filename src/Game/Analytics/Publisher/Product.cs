namespace TessaSort.Analytics;

/// <summary>What was given for something, or what came of it.</summary>
public sealed class Product
{
    public List<Item> items = [];
    public RealCurrency? realCurrency;
    public List<VirtualCurrency> virtualCurrencies = [];
}
