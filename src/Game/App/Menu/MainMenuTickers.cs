using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>The shelf over the way into the next level. While the player reads something else, nobody's turn ends.</summary>
sealed class MainMenuTickers : Widget, IFrame
{
    const float Turn = 4;

    readonly MainMenuFeatures _menu;
    int _index;
    float _shown;

    public MainMenuTickers(MainMenuFeatures menu)
    {
        (_menu, Anchor) = (menu, Anchor.Fill);
        foreach (var make in menu.Tray)
            make.Tell(make => Add(make()).HasTurn = false);
    }

    void IFrame.Frame()
    {
        // Before the menu has come in, nobody would see it.
        if (Children.Count == 0 || _menu.View is not { IsLeaving: false })
            return;
        var shown = At(_index);
        if (_menu.Queue.CanOpenView && !shown.IsBusy)
            _shown += World.Clock.Delta;
        if (!shown.HasSomething || _shown >= Turn)
            ShowNext();
        At(_index).HasTurn = true;
    }

    MainMenuTicker At(int index) => (MainMenuTicker)Children[index % Children.Count];

    void ShowNext()
    {
        _shown = 0;
        for (int i = 1; i < Children.Count; i++)
            if (At(_index + i).HasSomething)
            {
                At(_index).HasTurn = false;
                _index = (_index + i) % Children.Count;
                return;
            }
    }
}
