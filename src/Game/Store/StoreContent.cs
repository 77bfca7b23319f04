using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Services;

namespace TessaSort.Store;

/// <summary>What players buy.</summary>
public sealed class StoreContent
{
    const string Category = "Store";

    readonly Device _device;
    readonly EconomyContent _economy;

    public StoreContent(Device device, RemoteContent remote, EconomyContent economy)
    {
        (_device, _economy) = (device, economy);
        var payments = remote.Outside.Payments;
        IAPStore = new(device, App, payments, economy);
        StoreSystem = new(IAPStore);
        economy.OpenStore = StoreSystem.ShowStore;
        // Where nobody else asks for money, the game asks in its own way.
        if (payments is EmbeddedPayments own)
            own.Ask = _ => PaymentSheet.Ask(IAPStore.PurchasingItem!, IAPStore.GetLocalizePrice(IAPStore.PurchasingItem!));

        var (options, failures) = (App.DebuggerOptions, remote.Outside.Settings.Failures);
        foreach (var failure in Enum.GetValues<Failure>())
            options.CreateAction($"Payments{failure}", () => failures.Payments = failure, category: Category);
        options.CreateTextOption("Payments", () => $"{failures.Payments}", Category);
        options.CreateAction("RestorePurchases", () => _ = Restore(), category: Category);
    }

    public IAPStore IAPStore { get; }

    public StoreSystem StoreSystem { get; }

    AppContent App => _economy.App;

    public void Connect(RemoteContent remote)
    {
        TessaIAPItem.ItemPurchased += item => App.ApplicationUserState.ItemPurchased(item.SKU, item.Price);
        IAPStore.Settled += remote.UserProgress.SaveAfterIAP;
        App.Splash.First.Add(new("Payments", IAPStore.Initialize));
        App.MainMenuEntry.Add(MainMenuPlace.PendingRewards, _ => IAPStore.ShowUnseen());
        _device.World.Root.Add(new IAPLoading());
    }

    async Task Restore()
    {
        if (await IAPStore.RestorePurchases())
            RestorePurchaseSuccessView.Create();
    }
}
