using TessaSort.Engine.Interface;

namespace TessaSort.DevTools;

/// <summary>Several of many options. Each one that is chosen lies below as a chip, and goes with a tap on it.</summary>
public sealed class EditorCustomDropdownMultiSelect : Column
{
    const string Several = "MultiSelected";

    readonly Button _button;
    readonly Grid _chips = new() { Columns = 2, Spacing = 12 };
    readonly List<string> _selected = [];

    public EditorCustomDropdownMultiSelect()
    {
        Spacing = 14;
        _button = Add(
            new Button
            {
                Size = new(460, 104),
                Rounding = 40,
                Lip = 10,
                TextSize = 44,
                Tone = Palette.Current.Inlay,
                Clicked = Open,
            }
        );
        Add(_chips);
    }

    public IReadOnlyList<string> Options { get; set; } = [];

    /// <summary>In the order in which they were chosen.</summary>
    public IReadOnlyList<string> SelectedOptions => _selected;

    /// <summary>What the button says as long as nothing has been chosen.</summary>
    public string Text
    {
        get => _button.Text;
        set => _button.Text = value;
    }

    /// <summary>The designer has added one or taken one away.</summary>
    public Action? OnValueChanged { get; set; }

    void Open() =>
        World.Root.Add(
            new EditorOptionList(
                _button,
                Options,
                static (option, text) => option.Contains(text, StringComparison.CurrentCultureIgnoreCase),
                null,
                Select
            )
        );

    /// <summary>Chooses an option, as a click on it does.</summary>
    public void Select(string option)
    {
        if (_selected.Contains(option))
            return;
        _selected.Add(option);
        _button.Text = _selected.Count == 1 ? option : Several;
        Button chip = null!;
        chip = _chips.Add(
            new Button
            {
                Size = new(224, 84),
                Rounding = 42,
                Lip = 8,
                TextSize = 36,
                Tone = Palette.Current.Blue,
                Text = option,
                Clicked = () =>
                {
                    _selected.Remove(option);
                    chip.Destroy();
                    OnValueChanged?.Invoke();
                },
            }
        );
        OnValueChanged?.Invoke();
    }
}
