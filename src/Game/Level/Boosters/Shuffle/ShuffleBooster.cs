using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Level;

/// <summary>Gives the player new and easy stacks for those in his tray.</summary>
sealed class ShuffleBooster(BoosterPlay play, Booster booster) : BoosterAction(play, booster)
{
    public override bool NeedsTarget => false;

    public override IEnumerator<Wait> Execute(Cell? cell)
    {
        var tray = Play.Tray;
        var animation = tray.Add(new ShuffleAnimation(tray.TrayItems));
        tray.RefreshTray();
        Used();
        animation.Bring(tray.TrayItems);
        yield return Wait.Seconds(ShuffleAnimation.Cleared);
    }
}
