using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Screens;

/// <summary>Shows the player the way to a page that is new to him: all is dark but the bar, and a hand points at it. He may tap anywhere.</summary>
sealed class MainMenuBarFtue : UIView
{
    readonly MainMenuBarItem _item;
    readonly Widget _hand = new()
    {
        Anchor = Anchor.Top,
        Pivot = new(0.5f, 0),
        Offset = new(0, 50),
        Size = new(250),
        Picture = new Portrait(Tools.Hand(), Color.White, 66, 180),
        IsTouchable = false,
    };

    public MainMenuBarFtue(MainMenuBarItem item)
    {
        _item = item;
        Order = MainMenuBar.SortingOrder - 1;
        ClosesOutside = true;
    }

    protected override void Enabled()
    {
        base.Enabled();
        _item.Add(_hand);
        _hand.Scale = default;
        _hand.ScaleTo(1, 0.4f).Eased(Ease.OutBack);
        _hand.Breathe(() => _hand.PunchPosition(new(0, -50, 0), 0.5f, vibrato: 4));
    }

    protected override void Leaving()
    {
        base.Leaving();
        _hand.Destroy();
    }
}
