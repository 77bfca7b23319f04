namespace TessaSort.Engine.Storage;

/// <summary>In a list of such records, each stands for itself: one that cannot be read is left out, and takes no others with it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class StandsAloneAttribute : Attribute;
