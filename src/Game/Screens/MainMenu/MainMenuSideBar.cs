/*
 * Holds one column of feature buttons at the left or right edge. Each Fill throws out the old
 * buttons, lets MainMenuFeatures add the current ones, and slides the column in from outside.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Screens;

/// <summary>One of the two columns of buttons that features bring to the menu.</summary>
sealed class MainMenuSideBar : Widget
{
    const float SlideTime = 0.3f;
    const float Outside = 300;

    readonly MainMenuSide _side;
    readonly Vector2 _place;
    readonly Column _buttons = new() { Spacing = 72 };

    public MainMenuSideBar(MainMenuSide side)
    {
        _side = side;
        Anchor = Anchor.Fill;
        _buttons.Anchor = side == MainMenuSide.Left ? Anchor.TopLeft : Anchor.TopRight;
        _buttons.Offset = _place = new(side == MainMenuSide.Left ? 40 : -40, -290);
        Add(_buttons);
    }

    public void Fill(MainMenuFeatures menu)
    {
        // Goes through a copy, as destroying a button changes the list of children.
        foreach (var button in _buttons.Children.ToArray())
            button.Destroy();
        menu.FillSide(_side, _buttons);
        _buttons.StopAll();
        // On the left the column starts at 40 - 300 = -260 and slides to 40, on the right from 260
        // to -40.
        _buttons.Offset = _place + new Vector2(_side == MainMenuSide.Left ? -Outside : Outside, 0);
        _buttons.MoveTo(new(_place, 0), SlideTime).Eased(Ease.OutBack);
    }
}
