using TessaSort.Engine.Nodes;

namespace TessaSort.Services;

/// <summary>There is no store around this game, so nobody is asked. The log tells when he would have been.</summary>
public sealed class EmbeddedReviews(Failures failures) : IReviews
{
    public Task<object?> Request() => Task.FromResult(failures.Reports == Failure.None ? new object() : null);

    public Task Launch(object ticket)
    {
        Log.Info("Reviews", "The player is asked for his opinion.");
        return Task.CompletedTask;
    }
}
