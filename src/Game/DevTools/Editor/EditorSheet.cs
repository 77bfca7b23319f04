using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>The level on the editor's board, whether it has yet to be saved, and the way back to all that was there before.</summary>
sealed class EditorSheet(EditorHistory history)
{
    // Nothing has been done with the level since it was opened, so that its state is worth no step back.
    bool _isFresh;

    // Which state is in a file, if one is.
    int? _saved;

    // All that one stroke changes is one step.
    object? _stroke;

    public LevelConfig? Level { get; private set; }

    public EditorLevel? Board { get; private set; }

    /// <summary>Another one whenever a level is opened.</summary>
    public int Number { get; private set; }

    public bool IsChanged { get; private set; }

    public void Open(LevelConfig level)
    {
        (Level, Board, IsChanged, Number) = (level, new(level), false, Number + 1);
        Keep(isStep: !_isFresh);
        (_saved, _isFresh) = (history.Place, true);
    }

    /// <summary>The board has been changed, and goes into the level.</summary>
    public void Edited(string version, object? stroke)
    {
        Board!.Apply();
        (Level!.EditorVersion, IsChanged) = (version, true);
        Keep(isStep: stroke is null || stroke != _stroke);
        (_stroke, _isFresh) = (stroke, false);
        if (_saved == history.Place)
            _saved = null;
    }

    /// <summary>The level is in a file as it is now.</summary>
    public void Saved()
    {
        (IsChanged, _saved) = (false, history.Place);
        Keep(isStep: false);
    }

    /// <summary>Another level has just been written over. It lies one step back from now on.</summary>
    public void Remember(LevelConfig lost)
    {
        // Its number is another one than that of its neighbours.
        history.Replace(EditorStep.Of(lost, isChanged: true, ~Number));
        Keep(isStep: true);
        _saved = history.Place;
    }

    /// <summary>It has another name from now on.</summary>
    public void Rename(string name)
    {
        Level!.Name = name;
        Keep(isStep: false);
    }

    /// <returns>There was such a state, or a first one when nothing is here yet.</returns>
    public bool Restore() => Show(history.Current);

    /// <inheritdoc cref="Restore"/>
    public bool Undo() => Show(history.Previous());

    /// <inheritdoc cref="Restore"/>
    public bool Redo() => Show(history.Next());

    bool Show(EditorStep? step)
    {
        if (step?.Read() is not { } level)
            return false;
        if (Level is null || step.Sheet != Number)
            (IsChanged, _saved) = (step.IsChanged, step.IsChanged ? null : history.Place);
        else
            // It is still the level of the same file.
            (level.Name, level.Hash, IsChanged) = (Level.Name, Level.Hash, history.Place != _saved);
        (Level, Board, Number, _stroke, _isFresh) = (level, new(level), step.Sheet, null, false);
        Keep(isStep: false);
        return true;
    }

    void Keep(bool isStep)
    {
        var step = EditorStep.Of(Level!, IsChanged, Number);
        if (isStep)
            history.Add(step);
        else
            history.Replace(step);
    }
}
