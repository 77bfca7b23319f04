using System.Diagnostics.CodeAnalysis;
using TessaSort.App;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.DevTools;

/// <summary>
/// What the level service has answered lately, a file for each answer, so that going back and forth asks it only once. It also knows on
/// which page a designer was.
/// </summary>
public sealed class EditorAILevelsCache
{
    const int FreshSeconds = 300;
    const string PagesName = "pages";
    const string DeletedName = "deleted";

    readonly string _folder;
    readonly Dictionary<string, CacheLevels> _answers = [];
    readonly Dictionary<string, int> _pages;
    readonly List<AILevel> _deleted;

    public EditorAILevelsCache(string folder)
    {
        _folder = folder;
        Directory.CreateDirectory(folder);
        _pages = Read(PagesName, out Dictionary<string, int>? pages) ? pages : [];
        _deleted = Read(DeletedName, out List<AILevel>? deleted) ? deleted : [];
        foreach (string path in Directory.GetFiles(folder, "*.json"))
        {
            string key = Path.GetFileNameWithoutExtension(path);
            if (key is PagesName or DeletedName)
                continue;
            if (Read(key, out CacheLevels? answer) && IsFresh(answer))
                _answers[key] = answer;
            else
                File.Delete(path);
        }
    }

    public int PageOf(LevelsView view) => view.Search is null ? Math.Max(1, _pages.GetValueOrDefault($"{view.Type}")) : 1;

    public void SetPage(LevelsView view, int page)
    {
        // Those of a request or a test begin anew each time.
        if (view.Search is not null || view.Type == EditorAIViewType.SelectionWithRequestId || PageOf(view) == page)
            return;
        _pages[$"{view.Type}"] = page;
        Write(PagesName, _pages);
    }

    /// <summary>What the designer has deleted here, the last one first. The service shows it to nobody any more, but still has it.</summary>
    public IReadOnlyList<AILevel> Deleted => _deleted;

    /// <summary>An answer that is not too old to be shown.</summary>
    public CacheLevels? Find(string key) => _answers.GetValueOrDefault(key) is { } answer && IsFresh(answer) ? answer : null;

    public void AddLevelsToCache(string key, CacheLevels answer)
    {
        answer.Fetchtime = ServerTime.NowEpoch;
        _answers[key] = answer;
        Write(key, answer);
    }

    /// <summary>The service is asked anew.</summary>
    public void Forget(string key)
    {
        if (_answers.Remove(key))
            File.Delete(PathOf(key));
    }

    /// <summary>Forgets all pages of levels, since there is a new level that none of them has.</summary>
    public void ForgetLevels()
    {
        foreach (string key in _answers.Keys.Where(key => _answers[key].Levels is not null).ToArray())
            Forget(key);
    }

    /// <summary>A level has been changed: it goes to where it is found from now on.</summary>
    public void Put(AILevel level)
    {
        bool wasDeleted = _deleted.RemoveAll(known => known.Id == level.Id) > 0;
        if (level.IsDeleted == 1)
        {
            _deleted.Insert(0, level);
            RemoveLevelFromCache(level.Id);
        }
        else if (wasDeleted)
            ForgetLevels();
        if (wasDeleted || level.IsDeleted == 1)
            Write(DeletedName, _deleted);
        string favourites = new LevelsView(EditorAIViewType.Favourite).KeyOf(PageOf(new(EditorAIViewType.Favourite)));
        if (level.IsStar == 0)
            RemoveFromCacheUsingKey(favourites, level.Id);
        else if (level.IsDeleted == 0)
            AddLevelToCacheUsingKey(favourites, level);
        UpdateLevelInCache(level);
    }

    /// <summary>Puts a level in the place of what was known of it, on all pages.</summary>
    void UpdateLevelInCache(AILevel level) =>
        Edit(levels =>
            levels.Exists(known => known.Id == level.Id) ? levels.ConvertAll(known => known.Id == level.Id ? level : known) : null
        );

    void RemoveLevelFromCache(int id) => Edit(levels => Without(levels, id));

    void RemoveFromCacheUsingKey(string key, int id) => Edit(levels => Without(levels, id), key);

    /// <summary>Puts a level before all others of a page that is known.</summary>
    void AddLevelToCacheUsingKey(string key, AILevel level) =>
        Edit(levels => levels.Exists(known => known.Id == level.Id) ? null : [level, .. levels], key);

    static List<AILevel>? Without(List<AILevel> levels, int id) =>
        levels.Exists(level => level.Id == id) ? levels.FindAll(level => level.Id != id) : null;

    static bool IsFresh(CacheLevels answer) =>
        ServerTime.NowEpoch - answer.Fetchtime is >= 0 and < FreshSeconds && answer.Levels?.Levels.Any(GeneratedLevel.IsInPlay) != true;

    // The edit gives null for a page on which nothing changes.
    void Edit(Func<List<AILevel>, List<AILevel>?> edit, string? only = null)
    {
        foreach (var (key, answer) in _answers)
        {
            if ((only ?? key) != key || answer.Levels is not { } page || edit([.. page.Levels]) is not { } levels)
                continue;
            page.Total += levels.Count - page.Levels.Length;
            page.Levels = [.. levels];
            Write(key, answer);
        }
    }

    bool Read<T>(string key, [NotNullWhen(true)] out T? content)
        where T : class
    {
        content = null;
        return File.Exists(PathOf(key)) && Json.TryRead(File.ReadAllText(PathOf(key)), out content);
    }

    // Whole or not at all: nobody else knows what has been deleted.
    void Write(string key, object content)
    {
        string fresh = PathOf(key) + ".new";
        File.WriteAllText(fresh, Json.Write(content));
        File.Move(fresh, PathOf(key), overwrite: true);
    }

    string PathOf(string key) => Path.Combine(_folder, $"{key}.json");
}

/// <summary>One answer of the service, whichever kind it is of.</summary>
public sealed class CacheLevels
{
    public int Fetchtime;
    public AILevelsFetchResponse? Levels;
    public AILevelGenerateRequests? Requests;
    public AITestLevelsResponses? Tests;
}
