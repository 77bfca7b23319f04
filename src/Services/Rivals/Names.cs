using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>What people are called who are nobody.</summary>
public static class Names
{
    static readonly Lazy<Dictionary<string, string[]>> All = new(() =>
        Json.Read<Dictionary<string, string[]>>(File.ReadAllText(Path.Combine(Assets.Folder, "names.json")))
    );

    /// <param name="country">Two letters.</param>
    public static string[] Of(string country, bool isMan)
    {
        string region = country switch
        {
            "PK" or "IN" => "Pakistani",
            "BR" or "AR" => "Brazilian",
            "TR" => "Turkish",
            _ => "English",
        };
        return All.Value[$"{region}{(isMan ? "Male" : "Female")}Names"];
    }
}
