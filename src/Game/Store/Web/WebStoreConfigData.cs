/*
 * Carries the web shop's remote settings; CurrentEnv tells which of the two shops counts.
 */
using TessaSort.App;

namespace TessaSort.Store;

public sealed class WebStoreConfigData : FirebaseJsonData
{
    public WebStoreEnvironment CurrentEnv;
    public WebStoreEnvironmentData TestEnvData = new();
    public WebStoreEnvironmentData LiveEnvData = new();
}
