/*
 * Writes level texts as 1.json, 2.json and so on, with a catalog file that lists them in that
 * order, and deletes the folder on Dispose. Tests overwrite single files through Write, which they
 * must do before opening the folder.
 */
using TessaSort.Board;
using TessaSort.Engine.Storage;

namespace TessaSort.Tests.Board;

/// <summary>A small catalog in a folder of its own.</summary>
sealed class CatalogFiles : IDisposable
{
    public CatalogFiles(params string[] levels)
    {
        var files = levels.Select((_, index) => $"{index + 1}.json").ToList();
        Write("catalog", Json.Write(new CatalogData { Name = "test", Levels = files }));
        for (int i = 0; i < levels.Length; i++)
            Write(files[i], levels[i]);
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("tessasort-").FullName;

    /// <summary>
    /// More is put in after the goals, so it has to begin with a comma.
    /// </summary>
    public static string Level(string name, string more = "") =>
        $$"""{ "Name": "{{name}}", "LevelData": { "Cells": [{ "Row": 1, "Col": 2 }] }, "Goals": [{ "Type": 1, "Target": 20 }] {{more}} }""";

    public void Write(string file, string text) => File.WriteAllText(Path.Combine(Folder, file), text);

    public void Dispose() => Directory.Delete(Folder, recursive: true);
}
