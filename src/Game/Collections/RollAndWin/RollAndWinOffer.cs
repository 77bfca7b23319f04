/*
 * Presents the running dice round as an offer, so that the offers system can show it, start it and
 * notify about it.
 */
using TessaSort.Offers;

namespace TessaSort.Collections;

/// <summary>The way from the main menu to the dice. It stands among the offers, and sells nothing.</summary>
sealed class RollAndWinOffer(RollAndWinSystem system) : IOfferKind, IIAPOffer
{
    bool IOfferKind.TakesNoPlace => true;

    /// <summary>
    /// Needs a round that has begun, for ExpiryTime is counted from its StartTime. Null means that
    /// there is nothing to show now.
    /// </summary>
    IAPOffer? IOfferKind.GetCurrentOffer(GameOfferData gOffer) =>
        system.IsAvailable && system.UserData.StartTime > 0
            ? new()
            {
                Id = gOffer.What.Id,
                Items = [new()],
                ExpiryTime = system.ExpiryTime,
                Listener = this,
            }
            : null;

    void IOfferKind.Start(GameOfferData gOffer) => system.Initialize();

    bool IIAPOffer.CanShowMainMenuPopup(IAPOffer offer, bool isLevelComplete) => false;

    void IIAPOffer.MainMenuPopupShown(IAPOffer offer) { }

    void IIAPOffer.MainMenuPopupOpened(IAPOffer offer) { }

    /// <summary>
    /// Notifies until MarkViewOpened has saved that the player has looked at his dice.
    /// </summary>
    bool IIAPOffer.CanShowNotification(IAPOffer offer) => !system.UserData.HasOpenedView;
}
