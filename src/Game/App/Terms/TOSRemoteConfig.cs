/*
 * Hands TOSSystem its message, typed as TOSRemoteData, from a JSON variable.
 */
namespace TessaSort.App;

public sealed class TOSRemoteConfig(DBString remoteJsonVariable) : FirebaseJsonRemoteConfig<TOSRemoteData>(remoteJsonVariable);
