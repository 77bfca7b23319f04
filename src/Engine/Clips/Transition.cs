namespace TessaSort.Engine.Clips;

/// <summary>
/// Leads a <see cref="ClipPlayer"/> from one state, or from any if none is named, to another. It happens as soon as all that it asks
/// for is given; one that asks for nothing happens when the clip is done.
/// </summary>
public sealed record Transition(string? From, string To)
{
    /// <summary>The trigger that sets it off and is used up by it.</summary>
    public string? Trigger { get; init; }

    public Func<ClipPlayer, bool>? When { get; init; }
}
