namespace TessaSort;

/// <summary>A value that several features share: they hold the same object, and each sees what another set.</summary>
/// <param name="resetToDefaultOnPlay">False lets it start empty instead of at its default.</param>
public abstract class Variable<T>(T defaultValue, bool resetToDefaultOnPlay, T empty)
{
    public T Value { get; protected set; } = resetToDefaultOnPlay ? defaultValue : empty;

    public T DefaultValue { get; protected set; } = defaultValue;

    public bool ResetToDefaultOnPlay => resetToDefaultOnPlay;

    protected T StartValue => resetToDefaultOnPlay ? DefaultValue : empty;

    public static implicit operator T(Variable<T> variable) => variable.Value;

    public virtual T GetValue() => Value;

    /// <summary>Hears what it becomes, while it still is what it was, and may know better.</summary>
    public Func<T, T>? Changing { get; set; }

    public void SetValue(T value)
    {
        Value = Changing is null ? value : Changing(value);
        Changed();
    }

    public override string ToString() => $"{Value}";

    /// <summary>Somebody set the value, be it to what it was.</summary>
    protected virtual void Changed() { }
}
