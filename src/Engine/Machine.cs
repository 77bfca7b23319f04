namespace TessaSort.Engine;

/// <summary>What the player's computer is, as its system tells. What that does not know is empty, or 0.</summary>
public sealed record Machine(string Model = "", string Processor = "", string Graphics = "", int MemoryMegabytes = 0);
