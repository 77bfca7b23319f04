namespace TessaSort.Services;

/// <summary>People who help players.</summary>
public interface ISupport
{
    /// <param name="language">Its English name.</param>
    IReadOnlyList<SupportAnswer> GetAnswers(string language);

    /// <summary>Hands over a letter of the player, with whatever helps to help him.</summary>
    /// <exception cref="IOException">It has not arrived.</exception>
    Task Send(string letter, IReadOnlyDictionary<string, object> about);

    /// <summary>How many answers he has yet to read.</summary>
    Task<int> GetUnreadCount();

    /// <summary>Deletes what the player has written.</summary>
    void Forget();
}
