namespace TessaSort.App;

/// <summary>A variable that the analytics know of each player.</summary>
public sealed record UserProperty(string Key, IDBVariable Variable);
