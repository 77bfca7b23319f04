namespace TessaSort.Board;

public sealed class SpawningAlgorithm(Random random)
{
    public bool SpawnEasyOverride { get; set; }

    public bool SpawnMediumOverride { get; set; }

    public void Init(LevelConfig level) { }

    public void SetupEasyTray(bool easyMode, bool easyModeTemp, int easyModeTempTrayCount) { }

    public List<HexType[]> GetNext(bool startSpawn, int count, int emptyCells, List<HexType> emptyCellNeighTypes)
    {
        var list = new List<HexType[]>();
        for (int i = 0; i < count; i++)
        {
            var a = HexTypes.TypeFromInt(random.Next(4));
            var b = HexTypes.TypeFromInt(random.Next(4));
            list.Add([.. Enumerable.Repeat(a, random.Next(1, 3)), .. Enumerable.Repeat(b, random.Next(1, 4))]);
        }
        return list;
    }
}
