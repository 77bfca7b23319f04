/*
 * Signs the player out once he has confirmed it, by filling in the Do and Begin steps of
 * AccountQuestionView and passing the outcome to its ShowStatus.
 */
using TessaSort.App;
using TessaSort.Engine;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>Asks whether this device shall not be signed in any more.</summary>
public sealed class AccountConnectLogoutView : AccountQuestionView
{
    readonly AccountConnectSystem _system;

    public AccountConnectLogoutView(Device device, AccountConnectSystem system)
        : base(device, AccountConnectLogoutViewTxt, AccountConnectLogoutViewYesTxt, PaymentCancel)
    {
        _system = system;
        this.KeyWord = AccountConnectLogoutViewHeader;
    }

    public override void Do()
    {
        // Without a connection the question stays as it is and can be answered again.
        if (Connectivity.CheckInternet())
            base.Do();
    }

    /// <summary>
    /// fetchRequired goes before status: it picks the restart text and makes the game quit when the
    /// popup closes.
    /// </summary>
    protected override void Begin() =>
        _system.Logout(
            (status, fetchRequired) =>
                ShowStatus(
                    status,
                    fetchRequired ? AccountConnectLogoutRestartTxt
                        : status ? AccountConnectSuccessLogoutTxt
                        : AccountConnectFailPopupTxt,
                    fetchRequired
                )
        );
}
