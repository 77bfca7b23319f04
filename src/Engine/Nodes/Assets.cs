namespace TessaSort.Engine.Nodes;

/// <summary>The files that people edit without compiling; they lie beside the program.</summary>
public static class Assets
{
    public static string Folder { get; set; } = Path.Combine(AppContext.BaseDirectory, "assets");

    public static string PathOf(string name) => Path.Combine(Folder, name);
}
