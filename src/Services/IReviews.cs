namespace TessaSort.Services;

/// <summary>The store's way to ask a player what he thinks of the game, without leaving it.</summary>
public interface IReviews
{
    /// <summary>A ticket for one question, or none when the store will not ask now.</summary>
    Task<object?> Request();

    Task Launch(object ticket);
}
