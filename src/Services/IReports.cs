namespace TessaSort.Services;

/// <summary>Hears what happens in the game, for those who make it better.</summary>
public interface IReports
{
    /// <summary>Somebody wants to know. Nobody builds a report for no one.</summary>
    bool IsReceiving { get; }

    /// <summary>Tells and forgets: nobody waits for it, and it never fails.</summary>
    void Send(Report report);

    /// <inheritdoc cref="IAchievements.Forget"/>
    void Forget();
}
