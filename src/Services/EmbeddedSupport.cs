using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// Nobody sits at the other end. What is often asked is answered by <c>assets/support</c>, and letters lie in the folder <c>letters</c> of the
/// player's data, from where he can send them to whoever helps him.
/// </summary>
public sealed class EmbeddedSupport(string dataFolder, TimeProvider time, Failures failures) : ISupport
{
    const string English = "English";

    readonly string _folder = Path.Combine(dataFolder, "letters");

    public IReadOnlyList<SupportAnswer> GetAnswers(string language)
    {
        string path = Assets.PathOf($"support/{language}.json");
        return Json.Read<List<SupportAnswer>>(File.ReadAllText(File.Exists(path) ? path : Assets.PathOf($"support/{English}.json")));
    }

    public async Task Send(string letter, IReadOnlyDictionary<string, object> about)
    {
        await Task.Yield();
        if (failures.Support != Failure.None)
            throw new IOException("Nobody takes the letter.");
        var now = time.GetUtcNow();
        string path = Path.Combine(_folder, $"{now:yyyy-MM-dd HH.mm.ss.fff}.json");
        try
        {
            Directory.CreateDirectory(_folder);
            // No letter lies there half written.
            File.WriteAllText($"{path}~", Json.Write(new Letter(letter, $"{now:O}", about), indented: true));
            File.Move($"{path}~", path);
        }
        catch (UnauthorizedAccessException exception)
        {
            throw new IOException(exception.Message, exception);
        }
    }

    public Task<int> GetUnreadCount() => Task.FromResult(0);

    public void Forget()
    {
        if (Directory.Exists(_folder))
            FileUse.Delete(_folder, "*");
    }

    sealed record Letter(string Text, string Time, IReadOnlyDictionary<string, object> About);
}
