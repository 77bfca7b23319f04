namespace TessaSort.Economy;

public enum ChestType
{
    Bronze = 0,
    Silver = 1,
    Gold = 2,
    Default = 3,
}
