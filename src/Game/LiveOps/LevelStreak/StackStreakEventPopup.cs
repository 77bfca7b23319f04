using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.LiveOps;

public sealed class StackStreakEventPopup : UIView
{
    public StackStreakEventPopup(LevelStreakSystem system)
    {
        Darkness = 1;
        Add(new Widget { Anchor = Anchor.Fill, Picture = new NightFall() });
        int rank = system.UserData.StreakCount;
        var tower = new StackStreakTower(100) { Turn = rank, Focus = rank - 5 };
        foreach (var tile in tower.Tiles)
            tile.IsWon = tile.StreakCountNumber <= rank;
        Add(tower);
    }
}
