namespace TessaSort.Services;

/// <summary>Something that happened in the game.</summary>
/// <param name="To">Which of the services it is for, as in "publisher".</param>
/// <param name="Event">What happened, as in "level_start".</param>
public readonly record struct Report(string To, string Event, IEnumerable<KeyValuePair<string, object?>> Values);
