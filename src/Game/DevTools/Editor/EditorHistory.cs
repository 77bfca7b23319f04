using TessaSort.Engine.Storage;

namespace TessaSort.DevTools;

/// <summary>
/// The last states of the editor's board, so that nothing is lost that was on it. They outlive the game, also when a play-test is killed.
/// </summary>
sealed class EditorHistory
{
    const int Most = 60;
    const string Key = "EditorDraft";
    const string PlacesKey = "EditorDraftPlaces";

    readonly Preferences _kept;
    int _first;
    int _last;

    public EditorHistory(Preferences kept)
    {
        _kept = kept;
        (_first, Place, _last) =
            Json.TryRead<int[]>(kept.GetText(PlacesKey), out var places) && places is [var first, var now, var last]
                ? (first, now, last)
                : (0, 0, 0);
    }

    /// <summary>Where the board is now, counted from the first state that there ever was.</summary>
    public int Place { get; private set; }

    public bool HasPrevious => Place > _first;

    public bool HasNext => Place < _last;

    /// <summary>What was on the board last, if anything was.</summary>
    public EditorStep? Current => Json.TryRead<EditorStep>(_kept.GetText(KeyOf(Place)), out var step) ? step : null;

    public EditorStep? Previous() => Go(HasPrevious, -1);

    public EditorStep? Next() => Go(HasNext, 1);

    /// <summary>Puts a state in the place of the current one.</summary>
    public void Replace(EditorStep step)
    {
        _kept.SetText(KeyOf(Place), Json.Write(step));
        KeepPlaces();
    }

    /// <summary>A state follows the current one, and what had been taken back is gone.</summary>
    public void Add(EditorStep step)
    {
        if (_kept.GetText(KeyOf(Place)).Length > 0)
            Place++;
        _last = Place;
        _first = Math.Max(_first, _last - Most + 1);
        Replace(step);
    }

    // The first place is the only one that there once was.
    static string KeyOf(int place) => place % Most == 0 ? Key : $"{Key}{place % Most}";

    EditorStep? Go(bool isThere, int by)
    {
        if (!isThere)
            return null;
        Place += by;
        KeepPlaces();
        return Current;
    }

    void KeepPlaces() => _kept.SetText(PlacesKey, Json.Write(new[] { _first, Place, _last }));
}
