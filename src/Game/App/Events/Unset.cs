using System.Runtime.CompilerServices;
using TessaSort.Engine.Nodes;

namespace TessaSort;

/// <summary>
/// What a callback does until a feature has handed in its own. The game goes on without the feature, and the log says which line is
/// missing where all connect.
/// </summary>
static class Unset
{
    public static void Call([CallerMemberName] string callback = "") => Log.Error("Unset", $"Nobody has handed in {callback}.");

    public static T Answer<T>(T answer, [CallerMemberName] string callback = "")
    {
        Call(callback);
        return answer;
    }
}
