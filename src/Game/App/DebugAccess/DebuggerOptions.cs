namespace TessaSort.App;

/// <summary>A line of the developers' panel: a value that can be read and perhaps changed, or something to be done.</summary>
/// <param name="Kind">The type of the value, or that of an action.</param>
public sealed record DebuggerOption(string Category, string Name, Type Kind, Func<object>? Get, Action<object>? Set, Action? Run);

/// <summary>
/// What developers may see, change and start on their panel. Each feature brings its own lines where its system is created, under its own
/// heading, so that nobody has to play for days to see its last one.
/// </summary>
public sealed class DebuggerOptions(Bool hasCheated)
{
    public const string DEFAULT_CATEGORY = "0Default";

    readonly List<DebuggerOption> _options = [];

    public IReadOnlyList<DebuggerOption> Options => _options;

    public DebuggerOption this[string name] => _options.Find(option => option.Name == name) ?? throw new KeyNotFoundException(name);

    /// <param name="isCheating">Whoever does it has what no player could have.</param>
    public void CreateAction(string optionName, Action action, string category = DEFAULT_CATEGORY, bool isCheating = false) =>
        _options.Add(new(category, optionName, typeof(Action), null, null, isCheating ? Cheat + action : action));

    public void CreateBoolOption(string optionName, Variable<bool> property, string category = DEFAULT_CATEGORY) =>
        Create(optionName, property, isCheating: false, category);

    /// <inheritdoc cref="CreateAction"/>
    public void CreateIntOption(string optionName, Variable<int> property, bool isCheating = false, string category = DEFAULT_CATEGORY) =>
        Create(optionName, property, isCheating, category);

    /// <inheritdoc cref="CreateAction"/>
    public void CreateFloatOption(
        string optionName,
        Variable<float> property,
        bool isCheating = false,
        string category = DEFAULT_CATEGORY
    ) => Create(optionName, property, isCheating, category);

    /// <summary>A text that can only be read.</summary>
    public void CreateTextOption(string optionName, Func<string> text, string category = DEFAULT_CATEGORY) =>
        _options.Add(new(category, optionName, typeof(string), text, null, null));

    void Create<T>(string optionName, Variable<T> property, bool isCheating, string category)
        where T : notnull =>
        _options.Add(
            new(
                category,
                optionName,
                typeof(T),
                () => property.GetValue(),
                value =>
                {
                    if (isCheating)
                        Cheat();
                    property.SetValue((T)value);
                },
                null
            )
        );

    void Cheat() => hasCheated.SetValue(true);
}
