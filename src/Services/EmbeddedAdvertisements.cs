namespace TessaSort.Services;

/// <summary>Nobody advertises in this game: it shows something of its own in the place of a film.</summary>
public sealed class EmbeddedAdvertisements(TimeProvider time, Failures failures) : IAdvertisements
{
    public bool IsReady { get; private set; }

    /// <summary>What the game shows. It calls back when the player has seen enough of it.</summary>
    public Func<Action, Task>? Film { get; set; }

    public async Task<bool> Load()
    {
        await Task.Yield();
        if (failures.Advertisements == Failure.Slow)
            await failures.Delay(time);
        return IsReady = !failures.IsOffline && failures.Advertisements is Failure.None or Failure.Slow or Failure.WrongTypes;
    }

    public Task Show(string placement, Action earned)
    {
        IsReady = false;
        return failures.Advertisements != Failure.WrongTypes && Film is { } film
            ? film(earned)
            : throw new IOException("This film is in no known format.");
    }
}
