/*
 * Decides from remote JSON settings whether the player may use the web shop, and hands out the
 * addresses of the shop in force. CurrentEnv picks one set of settings through GetEnvData, and
 * IsEnabled joins the checks on that set with those on level and player. The answers are worked
 * out anew at each reading, so a change of level or environment counts at once.
 */
using TessaSort.App;
using TessaSort.Engine.Storage;

namespace TessaSort.Store;

/// <summary>Where the web shop is, and who may use it.</summary>
public sealed class WebStoreConfig(AppContent app)
    : FirebaseJsonRemoteConfig<WebStoreConfigData>(new("WebStoreConfig", DBCollection.RemoteConfig))
{
    public bool IsEnabled => Data.IsEnabled && HasLevel && HasValidUrls && IsUserTypeEnabled && IsEnvironmentOpen;

    /// <summary>Unlike elsewhere, only a highest level of 0 is none.</summary>
    public bool HasLevel => Data.HasLevel(app.Level) && Data.MaxLevel >= 0;

    /// <summary>
    /// With CurrentEnv at None the settings are fresh ones with empty addresses, so this is false
    /// and the shop stays shut.
    /// </summary>
    public bool HasValidUrls =>
        CurrentEnvData is var shop
        && !string.IsNullOrWhiteSpace(shop.WebStoreUrl)
        && !string.IsNullOrWhiteSpace(shop.WebStoreUnclaimedPurchasesUrl)
        && !string.IsNullOrWhiteSpace(shop.WebStoreUpdatePurchaseStatusUrl);

    public bool IsUserTypeEnabled => app.PremiumUser ? CurrentEnvData.IsEnabledForPremiumUsers : CurrentEnvData.IsEnabledForFreemiumUsers;

    public WebStoreEnvironment CurrentEnv => Data.CurrentEnv;

    public WebStoreEnvironmentData CurrentEnvData => GetEnvData(CurrentEnv);

    /// <summary>
    /// &amp;&amp; binds before ||, so Live is open to everyone and Test only while
    /// DebuggerValidUsers.IsValid holds.
    /// </summary>
    bool IsEnvironmentOpen =>
        CurrentEnv == WebStoreEnvironment.Live || CurrentEnv == WebStoreEnvironment.Test && app.DebuggerValidUsers.IsValid;

    public WebStoreEnvironmentData GetEnvData(WebStoreEnvironment env) =>
        env switch
        {
            WebStoreEnvironment.Test => Data.TestEnvData,
            WebStoreEnvironment.Live => Data.LiveEnvData,
            _ => new(),
        };

    /// <summary>For developers: everybody may use the web shop of a server. That holds until the next documents come.</summary>
    public void DebugEnable(WebStoreEnvironment env, string server)
    {
        var shop = new WebStoreEnvironmentData
        {
            IsEnabledForPremiumUsers = true,
            IsEnabledForFreemiumUsers = true,
            WebStoreUrl = server + "/en-us/login?userid={0}",
            WebStoreUnclaimedPurchasesUrl = server + "/api/{0}/purchases/unclaimed",
            WebStoreUpdatePurchaseStatusUrl = server + "/api/{0}/purchases/status",
        };
        var data = new WebStoreConfigData { IsEnabled = true, CurrentEnv = env };
        if (env == WebStoreEnvironment.Live)
            data.LiveEnvData = shop;
        else
            data.TestEnvData = shop;
        // The new settings must be in the variable before Init takes them up.
        RemoteJsonVariable.SetValue(Json.Write(data));
        Init();
    }
}
