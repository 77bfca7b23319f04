namespace TessaSort.Services;

/// <param name="Title">None when the message carries no notification, but only data.</param>
/// <param name="WasOpened">The player came by tapping it.</param>
public sealed record PushMessage(string From, string? Title, string? Body, IReadOnlyDictionary<string, string> Data, bool WasOpened);
