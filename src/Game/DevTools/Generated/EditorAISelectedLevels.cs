/*
 * Keeps the levels a designer has picked and sends them off as a test or as rows of a sheet.
 * Setting IsChoosing starts or ends the picking, and both ways empty the list. Toggle and
 * IsChoosing end in Show, which brings the buttons up to date and raises Changed for the owner.
 * Both uploads run through ProcessLoading and leave choosing once they have succeeded.
 */
using TessaSort.Engine.Interface;

namespace TessaSort.DevTools;

/// <summary>Lets a designer choose levels, for a test or for the sheet that he shares with others.</summary>
sealed class EditorAISelectedLevels : Row
{
    const int MAX_SELECTED_LEVELS = 10;

    readonly GeneratedLevels _service;
    readonly ProcessLoading _loading;
    readonly Button _edit;
    readonly Button _test;
    readonly Button _sheet;

    // In the order in which he chose them.
    readonly List<GeneratedLevel> _levels = [];

    /// <summary>
    /// The closing Show does not reach Changed, because init properties are set after the
    /// constructor has run.
    /// </summary>
    public EditorAISelectedLevels(GeneratedLevels service, ProcessLoading loading)
    {
        (_service, _loading, Spacing) = (service, loading, 20);
        _edit = Tool(Palette.Current.Inlay, () => IsChoosing = !IsChoosing);
        _test = Tool(Palette.Current.Green, CreateTestLevels);
        _sheet = Tool(Palette.Current.Blue, UploadToSheet);
        _sheet.Text = "To sheet";
        Show();
    }

    public bool IsChoosing
    {
        get;
        set
        {
            // Setting the same value again returns here, so it does not lose the levels already
            // chosen.
            if (field == value)
                return;
            field = value;
            _levels.Clear();
            Show();
        }
    }

    /// <summary>He chooses, or does not any more, or has chosen another one.</summary>
    public Action? Changed { get; init; }

    /// <summary>There is a new test.</summary>
    public Action? Tested { get; init; }

    /// <summary>
    /// Compares ids, so a level that was loaded anew as another object still counts as chosen.
    /// </summary>
    public bool Contains(GeneratedLevel level) => _levels.Exists(chosen => chosen.Data.Id == level.Data.Id);

    /// <summary>Adds a level, or takes it out again.</summary>
    public void Toggle(GeneratedLevel level)
    {
        // Removing nothing means that the level was not chosen yet. The limit applies to adding
        // alone, so with 10 chosen an eleventh is refused but any of the ten can be taken out.
        if (_levels.RemoveAll(chosen => chosen.Data.Id == level.Data.Id) == 0)
        {
            if (_levels.Count < MAX_SELECTED_LEVELS)
                _levels.Add(level);
            else
                _loading.Say($"{MAX_SELECTED_LEVELS} levels are enough.");
        }
        Show();
    }

    void Show()
    {
        _edit.Text = IsChoosing ? "Done" : "Choose";
        _test.Visible = _sheet.Visible = IsChoosing;
        _test.Text = $"Test of {_levels.Count}";
        _test.IsEnabled = _sheet.IsEnabled = _levels.Count > 0;
        Changed?.Invoke();
    }

    void CreateTestLevels()
    {
        // A copy, so that later changes to the choice do not reach the running upload.
        var levels = _levels.ToList();
        _loading.Run(
            "There is no new test.",
            async () =>
            {
                // One level without a config stops the whole test here, before anything is
                // uploaded.
                var configs = levels.ConvertAll(level =>
                    level.Config ?? throw new LevelServiceException($"Level {level.Data.Id} cannot be read.")
                );
                await _service.Upload(configs);
                // Names the levels by hash, so their configs are uploaded first. Hashes and ids
                // stand in the same order.
                await _service.Api.CreateTestLevels([.. configs.Select(level => level.Hash)], [.. levels.Select(level => level.Data.Id)]);
                // Reached when both calls have succeeded; after a failure the choice is still
                // there for another try.
                IsChoosing = false;
                Tested?.Invoke();
            }
        );
    }

    void UploadToSheet()
    {
        // The rows are made before the upload starts, so it does not depend on _levels, which is
        // cleared at the end.
        var rows = _levels.ConvertAll(level => new EditorAISheetRowData(level.Name, level.Data.Id, level.FailRate));
        _loading.Run(
            "The sheet has not got the levels.",
            async () =>
            {
                await _service.Sheet.AddRows(rows);
                IsChoosing = false;
            }
        );
    }

    Button Tool(Tone tone, Action clicked) =>
        Add(
            new Button
            {
                Size = new(300, 120),
                Rounding = 60,
                Lip = 12,
                TextSize = 48,
                Tone = tone,
                Clicked = clicked,
            }
        );
}
