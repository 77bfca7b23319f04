/*
 * Asks for a name and a version, writes the level to its file and offers to upload it. The
 * constructor takes the level from the mode, and Show fills in the version and the summary from
 * the stamp on file. While the designer types, UpdateLabels and CheckVersion keep the warnings in
 * step. Save checks, asks about new doubts, writes, tells the mode and then fills the popup anew,
 * so that it can be used again. Upload takes only a level that is on file and unchanged since.
 */
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.DevTools;

/// <summary>Keeps the edited level in the project under a name, and sends it to the cloud.</summary>
sealed class EditorSave : Popup
{
    const float Width = 846;

    readonly EditorMode _mode;
    readonly LevelConfig _level;
    readonly LevelFiles _files;
    readonly LevelLibrary? _library;
    readonly TextField _name;
    readonly TextField _version = new()
    {
        Size = new(220, 120),
        Rounding = 40,
        TextSize = 50,
        MostLength = 6,
        SelectsAll = true,
        Accepts = static text => text.All(char.IsAsciiDigit),
    };
    readonly Label _nameWarning = Small(Palette.Current.Red.Bottom);
    readonly Label _versionWarning = Small(Palette.Current.Symbol);
    readonly EditorLevelInfo _summary = new(Width);
    readonly Button _save;
    /// <summary>
    /// Version on file, or that of a new stamp when the level has no file yet. It is the least that
    /// CheckVersion lets stand, and what Save writes when the version field is empty.
    /// </summary>
    int _kept;

    // What the designer has been told already.
    IReadOnlyList<string> _accepted = [];

    public EditorSave(EditorMode mode, LevelFiles files, LevelLibrary? library)
    {
        (_mode, _files, _library) = (mode, files, library);
        mode.EndTyping();
        _level = mode.LevelConfig!;
        Title = "Save level";
        HasClose = true;
        Spacing = 30;
        _name = new()
        {
            Size = new(Width, 140),
            MostLength = 40,
            Text = _level.Name,
            Changed = _ => UpdateLabels(),
            Entered = Save,
        };
        _name.Hint.Text = "Name";
        _version.FocusChanged = isWriting =>
        {
            if (!isWriting)
                CheckVersion();
        };
        _save = new() { Size = new(406, 150), Clicked = Save };
        Content =
        [
            _name,
            _nameWarning,
            new Row
            {
                Spacing = 30,
                Children = [new Label { Text = "Version", Style = new(50, Palette.Current.Card.Ink) }, _version, _versionWarning],
            },
            _summary,
            new Row
            {
                Spacing = 34,
                Children =
                [
                    _save,
                    new Button
                    {
                        Size = new(406, 150),
                        Tone = Palette.Current.Blue,
                        Text = "Upload",
                        Clicked = () => _ = Upload(),
                    },
                ],
            },
        ];
        Show();
        // Sets text and tone of _save, so it has to wait until that button is made.
        UpdateLabels();
    }

    protected override void Started()
    {
        if (_name.Text.Length == 0)
            _name.Focus();
    }

    static Label Small(Color color) =>
        new()
        {
            Style = new(40, color) { IsHeavy = false },
            MostWidth = 500,
        };

    void Show()
    {
        // A level that is in no file gets an empty stamp, so the popup works the same for a first
        // save.
        var stamp = _files.Find(_level)?.Stamp ?? new();
        _kept = stamp.Version;
        _version.Text = $"{_kept}";
        _summary.Show(new(_level, stamp));
        CheckVersion();
    }

    void UpdateLabels()
    {
        _nameWarning.MostWidth = Width;
        // Warns only when the name leads to a file that is not the level's own. With level A open
        // and B on file, typing B turns the button into a red "Overwrite"; typing A leaves it at
        // "Save".
        bool isOther = !IsOwnName && _files.Find(_name.Text) is not null;
        Warn(isOther ? $"{_name.Text} already exists, existing file will be overwritten." : "");
        (_save.Text, _save.Tone) = isOther ? ("Overwrite", Palette.Current.Red) : ("Save", Palette.Current.Green);
    }

    /// <summary>
    /// Compares the names as FixFileName returns them, so two spellings that give the same file
    /// name count as the level's own.
    /// </summary>
    bool IsOwnName => LevelFiles.FixFileName(_name.Text) == LevelFiles.FixFileName(_level.Name);

    void Warn(string text) => Say(text, Palette.Current.Red.Bottom);

    /// <summary>
    /// Warnings and good news share this one label, so each replaces the last. Empty text hides it.
    /// </summary>
    void Say(string text, Color color)
    {
        (_nameWarning.Text, _nameWarning.Visible) = (text, text.Length > 0);
        _nameWarning.Style = _nameWarning.Style with { Color = color };
    }

    // Only what is finished can be too low: 12 begins with a 1.
    void CheckVersion()
    {
        // With 3 on file, a 2 is put back to 3, while a 5 stays and is announced as new. An empty
        // field is left alone, and Save then takes _kept.
        if (_version.Text.Length > 0 && (!int.TryParse(_version.Text, out int version) || version < _kept))
            _version.Text = $"{_kept}";
        bool isNew = int.TryParse(_version.Text, out int typed) && typed > _kept;
        _versionWarning.Text =
            isNew ? $"Level version will be updated to {typed}"
            : _files.Find(_level) is null ? ""
            : "Version will be overwritten";
    }

    void Save()
    {
        // Enter is for whatever comes now.
        _mode.EndTyping();
        if (string.IsNullOrWhiteSpace(_name.Text))
        {
            Warn("A level needs a name.");
            return;
        }
        // Repeated here so that the version written below is not lower than _kept, however Save
        // was reached.
        CheckVersion();
        // Differences from the file matter only when the level goes back to its own one; faults of
        // the level are listed under any name.
        IReadOnlyList<string> doubts = [.. IsOwnName ? _files.ChangesSince(_level) : [], .. LevelFaults.Of(_level)];
        // Asks only if there is a doubt that has not been accepted yet. After a yes to A, a save
        // with A alone goes through, but one with A and B asks again and shows both.
        if (doubts.Except(_accepted).Any())
        {
            World.Root.Add(
                new EditorQuestion(
                    "Save all the same?",
                    doubts,
                    "Save",
                    () =>
                    {
                        // Has to be set before Save runs again, or the same question would come up
                        // once more.
                        _accepted = doubts;
                        Save();
                    }
                )
            );
            return;
        }
        _files.Refresh();
        var there = _files.Find(_name.Text);
        // The level about to be written over, or null when the name leads to no file or to the
        // level's own. It must be fetched before the write, after which the file holds the new
        // level.
        var lost = there == _files.Find(_level) ? null : there?.Level;
        LevelFile kept;
        try
        {
            kept = _files.Save(_level, _name.Text, int.TryParse(_version.Text, out int version) ? version : _kept);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // A failed write ends here, before the mode is told anything, so the level does not
            // pass for saved. The popup stays open for another try.
            Warn($"Not saved. {exception.Message}");
            return;
        }
        _mode.Saved(lost);
        // Reads the name back from the level instead of trusting what was typed, so that the field
        // and IsOwnName start from the name it has now.
        _name.Text = _level.Name;
        Show();
        UpdateLabels();
        string place = _files.LineOf(kept) is var (file, line)
            ? $"Players meet it from now on: line {line} of {file}. Delete that line, and they do not."
            : "Players do not meet it.";
        if (lost is not null)
            place += " Ctrl+Z brings back what was there.";
        // Comes last, because UpdateLabels writes to the same label and would wipe the message.
        Say($"{_level.Name} is updated, Click on Upload to overwrite the existing level on Retool. {place}", Palette.Current.Symbol);
    }

    async Task Upload()
    {
        // What is sent must match a file: the level needs a name, no open changes and an entry in
        // the files. Faults are looked for next, and the popup closes only if the upload arrived;
        // otherwise it stays for another try.
        if (_level.Name.Length == 0 || _mode.IsChanged || _files.Find(_level) is null)
            Warn("Save this Level Before Uploading");
        else if (EditorUploads.WhyNot([_level]) is { } reason)
            Warn(reason);
        else if (await EditorUploads.Upload([_level], _library, World))
            Close();
    }
}
