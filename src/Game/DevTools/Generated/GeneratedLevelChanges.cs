using TessaSort.Services;

namespace TessaSort.DevTools;

/// <summary>Changes levels at the service, one after the other: each change begins with what the one before has made of its level.</summary>
sealed class GeneratedLevelChanges(EditorAILevelGenerationAPI api)
{
    readonly SemaphoreSlim _turn = new(1);

    // Its line may be gone when the next change has its turn.
    AILevel? _last;

    /// <param name="find">The level as it is known then.</param>
    /// <param name="done">The service has agreed.</param>
    public async Task Change(AILevel level, Func<int, AILevel?> find, Action<AILevel> change, Action<AILevel> done)
    {
        await _turn.WaitAsync();
        try
        {
            var changed = (find(level.Id) ?? (_last?.Id == level.Id ? _last : level)).Copy();
            change(changed);
            await api.UpdateLevels(changed);
            _last = changed;
            done(changed);
        }
        finally
        {
            _turn.Release();
        }
    }
}
