using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Screens;

/// <summary>One of the two columns of buttons that features bring to the menu.</summary>
sealed class MainMenuSideBar : Widget
{
    readonly MainMenuSide _side;
    readonly Column _buttons = new() { Spacing = 72 };

    public MainMenuSideBar(MainMenuSide side)
    {
        _side = side;
        Anchor = Anchor.Fill;
        _buttons.Anchor = side == MainMenuSide.Left ? Anchor.TopLeft : Anchor.TopRight;
        _buttons.Offset = new(side == MainMenuSide.Left ? 40 : -40, -290);
        Add(_buttons);
    }

    public void Fill(MainMenuFeatures menu)
    {
        foreach (var button in _buttons.Children.ToArray())
            button.Destroy();
        menu.FillSide(_side, _buttons);
        foreach (var button in _buttons.Children)
        {
            button.Scale = Vector3.Zero;
            button.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        }
    }
}
