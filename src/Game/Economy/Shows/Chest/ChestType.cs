namespace TessaSort.Economy;

public enum ChestType
{
    Bronze = 0,
    Silver = 1,
    Gold = 2,
    Default = 3,

    /// <summary>For a whole album: all of gold.</summary>
    Grand = 4,
}
