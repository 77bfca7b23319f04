using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Services;

namespace TessaSort.Store;

/// <summary>Holds the game's buttons while the player is asked for money, and tells him if it came to nothing.</summary>
public sealed class IAPLoading : Canvas
{
    // Whoever has his answer at once sees nothing of this.
    const float Delay = 0.35f;

    readonly Dimmer _dimmer = new();
    readonly WaitingRing _ring = new();

    public IAPLoading()
    {
        Order = 955;
        FillsWindow = true;
        BackPressed = () => { };
        Add(_dimmer);
        Add(_ring);
        Visible = false;
        IAPStore.PurchaseStarted += Show;
        IAPStore.PurchaseSucceed += Hide;
        IAPStore.PurchaseFailed += Fail;
        UIView.OnViewStateUpdated += ViewStateUpdated;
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
