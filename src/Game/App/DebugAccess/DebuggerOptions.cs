using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>A line of the developers' panel: a value that can be read and perhaps changed, or something to be done.</summary>
/// <param name="Kind">The type of the value, or that of an action.</param>
public sealed record DebuggerOption(string Category, string Name, Type Kind, Func<object>? Get, Action<object>? Set, Action? Run)
{
    /// <summary>It leads to something over which the panel would lie.</summary>
    public bool LeadsAway { get; init; }
}

/// <summary>
/// What developers may see, change and start on their panel. Each feature brings its own lines where its system is created, under its own
/// heading, so that nobody has to play for days to see its last one. Tests use them by name.
/// </summary>
public sealed class DebuggerOptions(Bool hasCheated)
{
    public const string DEFAULT_CATEGORY = "0Default";

    readonly List<DebuggerOption> _options = [];

    public IReadOnlyList<DebuggerOption> Options => _options;

    /// <param name="isCheating">Whoever does it has what no player could have.</param>
    /// <param name="leadsAway"><inheritdoc cref="DebuggerOption.LeadsAway" path="/summary"/></param>
    public void CreateAction(
        string optionName,
        Action action,
        bool isCheating = false,
        string category = DEFAULT_CATEGORY,
        bool leadsAway = false
    ) =>
        _options.Add(new(category, optionName, typeof(Action), null, null, isCheating ? Cheat + action : action) { LeadsAway = leadsAway });

    public void CreateBoolOption(string optionName, Variable<bool> property, string category = DEFAULT_CATEGORY) =>
        CreateBoolOption(optionName, property.GetValue, property.SetValue, category);

    public void CreateBoolOption(string optionName, Func<bool> get, Action<bool> set, string category = DEFAULT_CATEGORY) =>
        Create(optionName, get, set, isCheating: false, category);

    /// <inheritdoc cref="CreateAction"/>
    public void CreateIntOption(string optionName, Variable<int> property, bool isCheating = false, string category = DEFAULT_CATEGORY) =>
        Create(optionName, property.GetValue, property.SetValue, isCheating, category);

    /// <inheritdoc cref="CreateAction"/>
    public void CreateIntOption(
        string optionName,
        Func<int> get,
        Action<int> set,
        bool isCheating = false,
        string category = DEFAULT_CATEGORY
    ) => Create(optionName, get, set, isCheating, category);

    /// <inheritdoc cref="CreateAction"/>
    public void CreateFloatOption(
        string optionName,
        Variable<float> property,
        bool isCheating = false,
        string category = DEFAULT_CATEGORY
    ) => Create(optionName, property.GetValue, property.SetValue, isCheating, category);

    /// <summary>A text that can only be read, and written into the log.</summary>
    public void CreateTextOption(string optionName, Func<string> text, string category = DEFAULT_CATEGORY) =>
        _options.Add(new(category, optionName, typeof(string), text, null, () => Log.Info("DEBUG", $"{optionName}: {text()}")));

    /// <summary>Does what the first line of this name says.</summary>
    public void Run(string optionName) => Find(optionName).Run!();

    /// <inheritdoc cref="Run"/>
    public void Set(string optionName, object value) => Find(optionName).Set!(value);

    DebuggerOption Find(string name) => _options.First(option => option.Name == name);

    void Create<T>(string optionName, Func<T> get, Action<T> set, bool isCheating, string category)
        where T : notnull =>
        _options.Add(
            new(
                category,
                optionName,
                typeof(T),
                () => get(),
                value =>
                {
                    if (isCheating)
                        Cheat();
                    set((T)value);
                },
                null
            )
        );

    void Cheat() => hasCheated.SetValue(true);
}
