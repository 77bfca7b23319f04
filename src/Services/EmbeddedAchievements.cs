using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// Knows the player as his computer does, and so signs him in without a question. What has arrived is in the file <c>achievements.json</c> in
/// his data, apart from what the game believes.
/// </summary>
public sealed class EmbeddedAchievements(string dataFolder, TimeProvider time, Failures failures) : IAchievements
{
    const string Tag = "Achievements";

    readonly string _path = Path.Combine(dataFolder, "achievements.json");
    bool _isOver;

    /// <summary>How many steps each achievement takes, by its id.</summary>
    public IReadOnlyDictionary<string, int> Goals { get; set; } = new Dictionary<string, int>();

    /// <summary>How the player is told that he has reached one, by its id. Nobody else tells him.</summary>
    public Action<string>? Announce { get; set; }

    bool IsThere => !_isOver && !failures.IsOffline && failures.Achievements is Failure.None or Failure.Slow;

    public async Task<IReadOnlyDictionary<string, int>?> SignIn()
    {
        await Answer();
        return IsThere ? Read() : null;
    }

    public async Task<bool> Report(IReadOnlyDictionary<string, int> steps)
    {
        await Task.Yield();
        bool hasArrived = IsThere && Keep(steps);
        await Answer();
        return hasArrived;
    }

    public void Forget()
    {
        _isOver = true;
        FileUse.Delete(dataFolder, "achievements*");
    }

    async Task Answer()
    {
        await Task.Yield();
        if (failures.Achievements == Failure.Silent)
            await Task.Delay(Timeout.Infinite);
        if (failures.Achievements == Failure.Slow)
            await failures.Delay(time);
    }

    bool Keep(IReadOnlyDictionary<string, int> steps)
    {
        if (Read() is not { } known)
            return false;
        List<string> reached = [];
        foreach (var (id, count) in steps)
        {
            int before = known.GetValueOrDefault(id);
            known[id] = Math.Max(count, before);
            if (Goals.TryGetValue(id, out int goal) && before < goal && count >= goal)
                reached.Add(id);
        }
        try
        {
            // Half a file would be none.
            File.WriteAllText(_path + ".new", Json.Write(known, indented: true));
            File.Move(_path + ".new", _path, overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error(Tag, $"Nothing arrives at the moment: {exception.Message}");
            return false;
        }
        reached.ForEach(id => Announce?.Invoke(id));
        return true;
    }

    // Null while the file is there and cannot be opened: it must not be written over.
    Dictionary<string, int>? Read()
    {
        try
        {
            if (!File.Exists(_path))
                return [];
            if (Json.TryRead<Dictionary<string, int>>(File.ReadAllText(_path), out var known))
                return known;
            Log.Error(Tag, $"The achievements begin anew; the old ones were set aside as {FileUse.SetAside(_path)}.");
            return [];
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error(Tag, $"What has arrived cannot be read: {exception.Message}");
            return null;
        }
    }
}
