/*
 * Builds its content from the title, picture and description of one pop-up, then hides the hud and
 * stops dragging from the tray for as long as it is open.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Level;

/// <summary>Lays a card over the level, which waits until the player has read it.</summary>
sealed class InGamePopUpOverlay : UIView
{
    readonly GameHud _hud;
    readonly Tray _tray;

    public InGamePopUpOverlay(InGamePopUp popUp, GameHud hud, Tray tray)
    {
        (_hud, _tray) = (hud, tray);
        Title = popUp.Title;
        HasClose = true;
        Content =
        [
            new Showcase(Niche.Day(560), 640) { Children = [new Toy(popUp.Icon, 420)] },
            new Label { Text = popUp.Description, Style = Palette.Current.Card.Text(56) },
        ];
    }

    protected override void Started()
    {
        base.Started();
        _hud.Hide();
        // Leaving must undo both steps, and passes this same overlay to EnableDrag, or the level
        // would stay without hud and tray.
        _tray.DisableDrag(this);
    }

    protected override void Leaving()
    {
        base.Leaving();
        _hud.Show();
        _tray.EnableDrag(this);
    }
}
