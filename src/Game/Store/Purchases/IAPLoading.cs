using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Services;

namespace TessaSort.Store;

/// <summary>Holds the game's buttons while the player is asked for money, and tells him if it came to nothing.</summary>
public sealed class IAPLoading : Canvas, IFrame
{
    const int Tiles = 6;
    const float Radius = 120;
    const float TurnsASecond = 0.4f;

    // Whoever has his answer at once sees nothing of this.
    const float Delay = 0.35f;

    static readonly Color[] Colors =
    [
        Color.Rgb(0xF4485E),
        Color.Rgb(0xFFC62E),
        Color.Rgb(0x43C968),
        Color.Rgb(0x34D0DE),
        Color.Rgb(0x3D8BFF),
        Color.Rgb(0xA45CF0),
    ];

    readonly Dimmer _dimmer = new();
    readonly Widget _ring = new();

    public IAPLoading()
    {
        Order = 955;
        FillsWindow = true;
        BackPressed = () => { };
        Add(_dimmer);
        Add(_ring);
        foreach (var color in Colors)
            _ring.Add(new Widget { Size = new(100), Picture = new Hexagon(color) });
        Visible = false;
        IAPStore.PurchaseStarted += Show;
        IAPStore.PurchaseSucceed += Hide;
        IAPStore.PurchaseFailed += Fail;
        UIView.OnViewStateUpdated += ViewStateUpdated;
    }

    void IFrame.Frame()
    {
        if (!Visible || !_ring.Visible)
            return;
        float turn = MathF.Tau * TurnsASecond * (float)World.Clock.Now;
        for (int i = 0; i < Tiles; i++)
        {
            var (sin, cos) = MathF.SinCos(turn + MathF.Tau * i / Tiles);
            ((Widget)_ring.Children[i]).Offset = Radius * new Vector2(sin, cos);
        }
    }

    protected override void Destroyed()
    {
        IAPStore.PurchaseStarted -= Show;
        IAPStore.PurchaseSucceed -= Hide;
        IAPStore.PurchaseFailed -= Fail;
        UIView.OnViewStateUpdated -= ViewStateUpdated;
    }

    public void Show()
    {
        StopAll();
        (Visible, IsTouchable, Alpha) = (true, true, 0);
        this.FadeTo(1, 0.2f);
        ShowRing(true);
    }

    void Hide()
    {
        IsTouchable = false;
        this.FadeTo(0, 0.2f).OnComplete(() => Visible = false);
    }

    // Nothing turns behind the sheet.
    void ViewStateUpdated(UIView view, bool shown)
    {
        if (view is PaymentSheet)
            ShowRing(!shown);
    }

    void ShowRing(bool isShown)
    {
        (_ring.Visible, _ring.Alpha) = (isShown, 0);
        if (isShown && Visible)
            _ring.FadeTo(1, 0.2f).Delayed(Delay);
    }

    void Fail(PaymentFailure reason)
    {
        Hide();
        PurchaseFailView.Create(reason);
    }
}
