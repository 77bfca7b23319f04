using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>What people are called who are nobody.</summary>
public static class Names
{
    static readonly Lazy<Dictionary<string, string[]>> All = new(() =>
        Json.Read<Dictionary<string, string[]>>(File.ReadAllText(Path.Combine(Assets.Folder, "names.json")))
    );

    /// <summary>All are in Latin letters: everybody meets them, and not every machine can write all scripts.</summary>
    /// <param name="country">Two letters.</param>
    public static string[] Of(string country, bool isMan)
    {
        string region = country switch
        {
            "PK" or "IN" => "Pakistani",
            "BR" or "PT" => "Brazilian",
            "TR" => "Turkish",
            "DE" or "AT" or "CH" => "German",
            "FR" or "BE" => "French",
            "ES" or "AR" or "MX" or "CO" or "CL" or "PE" => "Spanish",
            "IT" => "Italian",
            "NL" => "Dutch",
            "SE" => "Swedish",
            "RU" => "Russian",
            "JP" => "Japanese",
            "KR" => "Korean",
            _ => "English",
        };
        return All.Value[$"{region}{(isMan ? "Male" : "Female")}Names"];
    }

    /// <summary>
    /// A name as players choose them, of letters and digits. Two words in one might be read as a third, so only digits are added, and what is
    /// special stays as it is.
    /// </summary>
    internal static string Make(Chance chance, string country, bool isMan)
    {
        string[] names = Of(country, isMan);
        string name = names[chance.Pick(0, names.Length)];
        if (name.Skip(1).Any(static letter => !char.IsLower(letter)))
            return name;
        if (chance[1] < 0.2)
            name = name.ToLowerInvariant();
        return chance[2] switch
        {
            < 0.35 => name,
            < 0.5 => $"{name}{1 + chance.Pick(3, 9)}",
            < 0.85 => $"{name}{70 + chance.Pick(4, 17)}",
            _ => $"{name}{1960 + chance.Pick(5, 50)}",
        };
    }
}
