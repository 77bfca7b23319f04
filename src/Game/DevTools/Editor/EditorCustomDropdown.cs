using TessaSort.Engine.Interface;

namespace TessaSort.DevTools;

/// <summary>One of many options. A click opens them all, and what is written then keeps those that begin so.</summary>
public sealed class EditorCustomDropdown : Button
{
    public EditorCustomDropdown()
    {
        Size = new(460, 104);
        Rounding = 40;
        Lip = 10;
        TextSize = 44;
        Tone = Palette.Current.Inlay;
        Clicked = Open;
    }

    /// <summary>All there is to choose from.</summary>
    public IReadOnlyList<string> Options { get; set; } = [];

    /// <summary>An option is found by its beginning only, and not by any part of it.</summary>
    public bool StartingLetterOnly { get; set; } = true;

    /// <summary>What an option is about, for who rests on it.</summary>
    public Func<string, string>? Describe { get; set; }

    /// <summary>The designer has chosen the option at this place of <see cref="Options"/>.</summary>
    public Action<int>? OnValueChanged { get; set; }

    /// <summary>The place of the option that is shown; -1 for none.</summary>
    public int Index
    {
        get => Options.ToList().IndexOf(Text);
        set => Text = Options.ElementAtOrDefault(value) ?? "";
    }

    /// <summary>Offers the members of an enum by their names, the lowest first.</summary>
    public static EditorCustomDropdown Of<T>()
        where T : struct, Enum => new() { Options = [.. EditorNames.Choices<T>().Select(EditorNames.Of)] };

    public T GetValue<T>()
        where T : struct, Enum => EditorNames.Parse<T>(Text);

    /// <summary>Shows a value. Nobody hears of it.</summary>
    public void SetValue<T>(T value)
        where T : struct, Enum => Text = EditorNames.Of(value);

    void Open()
    {
        var list = World.Root.Add(new EditorOptionList(this, Options, Fits, Describe, Choose));
        if (Index is > 0 and var index)
            list.ScrollTo(index);
    }

    bool Fits(string option, string text) =>
        StartingLetterOnly
            ? option.StartsWith(text, StringComparison.CurrentCultureIgnoreCase)
            : option.Contains(text, StringComparison.CurrentCultureIgnoreCase);

    void Choose(string option)
    {
        Text = option;
        OnValueChanged?.Invoke(Index);
    }
}
