using System.IO.Compression;

namespace TessaSort.Board;

/// <summary>Unpacks a downloaded catalog into its folder. An older one stays in use until the new one is known to be whole.</summary>
static class CatalogArchive
{
    // Ten times what the largest catalogs need.
    const long MostBytes = 64 << 20;

    /// <exception cref="Exception">The archive is no catalog, or not for this game; nothing has changed.</exception>
    public static void Install(byte[] archive, string folder)
    {
        // No catalog's own name begins with a dot.
        string fresh = Beside(folder, "new");
        string old = Beside(folder, "old");
        Delete(fresh);
        Delete(old);
        try
        {
            Unpack(archive, fresh);
            var levels = new LevelFolder(fresh);
            if (levels.All.Count() < levels.Count)
                throw new InvalidDataException("Some of its levels cannot be played.");
            if (Directory.Exists(folder))
                Directory.Move(folder, old);
            try
            {
                Directory.Move(fresh, folder);
            }
            catch when (Directory.Exists(old))
            {
                Directory.Move(old, folder);
                throw;
            }
        }
        finally
        {
            Delete(fresh);
            Delete(old);
        }
    }

    static void Unpack(byte[] archive, string folder)
    {
        using var files = new ZipArchive(new MemoryStream(archive));
        // Of each file no more is unpacked than is announced here.
        if (files.Entries.Sum(file => file.Length) > MostBytes)
            throw new InvalidDataException("It unpacks to more than a catalog can have.");
        files.ExtractToDirectory(folder);
    }

    static string Beside(string folder, string what) => Path.Combine(Path.GetDirectoryName(folder)!, $".{Path.GetFileName(folder)}.{what}");

    static void Delete(string folder)
    {
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
    }
}
