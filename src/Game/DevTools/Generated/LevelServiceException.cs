namespace TessaSort.DevTools;

/// <summary>An outside service has not done what a designer asked for; the message says why.</summary>
public sealed class LevelServiceException(string message) : Exception(message);
