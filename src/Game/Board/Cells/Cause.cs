namespace TessaSort.Board;

/// <summary>
/// What a clear or a hit goes back to: tiles that met, or something that the player did. All that follows from it has the same one, so that
/// machines which set each other off know where to stop, and never take the player's own hammer for one of their echoes.
/// </summary>
public sealed class Cause;
