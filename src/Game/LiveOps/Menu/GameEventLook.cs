using TessaSort.Engine.Pictures;

namespace TessaSort.LiveOps;

/// <summary>What an event is called, and looks like wherever it is met.</summary>
/// <param name="Task">What the player does in it, in one sentence.</param>
/// <param name="Toy">It looks out of the event's button. What is long shows only its head there.</param>
/// <param name="Ground">The colour behind it.</param>
public sealed record GameEventLook(LocalizedText Name, LocalizedText Task, Picture Toy, Color Ground)
{
    /// <summary>How large the toy is beside others: what is round fills its picture more than what is slender.</summary>
    public float ToySize { get; init; } = 1;

    /// <summary>The whole toy, for a stage.</summary>
    public Picture WholeToy { get; init; } = Toy;

    /// <summary>What a won level brings for it.</summary>
    public Picture Piece { get; init; } = Toy;
}
