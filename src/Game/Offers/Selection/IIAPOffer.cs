namespace TessaSort.Offers;

/// <summary>Whoever keeps the books of an offer that runs. Asking changes nothing.</summary>
public interface IIAPOffer
{
    /// <summary>It may open by itself now.</summary>
    bool CanShowMainMenuPopup(IAPOffer offer, bool isLevelComplete);

    /// <summary>It has opened by itself.</summary>
    void MainMenuPopupShown(IAPOffer offer);

    /// <summary>The player has opened it.</summary>
    void MainMenuPopupOpened(IAPOffer offer);

    /// <summary>He has never opened it.</summary>
    bool CanShowNotification(IAPOffer offer);

    /// <summary>The player has no use for it any more, though its time is not over.</summary>
    bool IsPointless => false;

    /// <summary>He has seen it in the main menu, and leaves that.</summary>
    void MainMenuClosed(IAPOffer offer) { }
}
