namespace TessaSort.App;

public sealed partial class Feedbacks
{
    static Feedbacks? _instance;

    /// <summary>Those of the running game.</summary>
    public static Feedbacks Instance => _instance ??= new();
}
