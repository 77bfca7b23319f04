using TessaSort.Board;
using TessaSort.Engine.Nodes;

namespace TessaSort.DevTools;

/// <summary>
/// Watches over a level that is tried out: playing must not change what was drawn. If it does, the log says so and the board holds still.
/// </summary>
public sealed class LevelConfigTester(LevelGoalTracker levelGoalTracker)
{
    string _json = "";

    public void Init(LevelConfig levelConfig)
    {
        Quit();
        _json = levelConfig.GetJson();
        Cell.HexPlaced += HexPlaced;
        Cell.Merged += Merged;
        Cell.PowerUpApplied += PowerUpApplied;
    }

    public void Quit()
    {
        Cell.HexPlaced -= HexPlaced;
        Cell.Merged -= Merged;
        Cell.PowerUpApplied -= PowerUpApplied;
        TessaSortMerge.PauseSorting(this, false);
    }

    void HexPlaced(Cell cell) => CheckConfig();

    void Merged(Cell? cell, HexType type, int count) => CheckConfig();

    void PowerUpApplied(Cell cell) => CheckConfig();

    void CheckConfig()
    {
        if (levelGoalTracker.LevelConfig?.GetJson() == _json)
            return;
        Log.Error("LevelConfigTester", "Main Level Config File Changed");
        TessaSortMerge.PauseSorting(this, true);
    }
}
