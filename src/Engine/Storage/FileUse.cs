using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Storage;

public static class FileUse
{
    /// <summary>A name from outside that leads nowhere else.</summary>
    public static bool IsPlainName(string? name) =>
        name is { Length: > 0 } && name[0] != '.' && name.All(letter => char.IsLetterOrDigit(letter) || " ._-".Contains(letter));

    /// <summary>Makes a folder that nobody but the player may look into. One that is there already keeps its rights.</summary>
    public static void MakePrivateFolder(string path)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(path);
        else
            Directory.CreateDirectory(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    /// <summary>Gives a damaged database another name, beside its old one, so that a new one can take its place.</summary>
    /// <exception cref="IOException">It cannot be moved.</exception>
    /// <exception cref="UnauthorizedAccessException">It cannot be moved.</exception>
    public static string SetAside(string path)
    {
        string aside = Enumerable
            .Range(1, int.MaxValue)
            .Select(number => Path.ChangeExtension(path, $"damaged-{number}{Path.GetExtension(path)}"))
            .First(free => !File.Exists(free));
        File.Move(path, aside);
        if (File.Exists(path + "-wal"))
            File.Move(path + "-wal", aside + "-wal");
        return Path.GetFileName(aside);
    }

    /// <summary>Deletes what is there of files like <c>reports*</c>.</summary>
    public static void Delete(string folder, string files)
    {
        foreach (string path in Directory.EnumerateFiles(folder, files))
        {
            try
            {
                File.Delete(path);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Log.Error("Files", $"{Path.GetFileName(path)} cannot be deleted: {exception.Message}");
            }
        }
    }

    /// <summary>Another running game writes this file. One that merely cannot be written is nobody's.</summary>
    public static bool IsTaken(string path)
    {
        if (!File.Exists(path))
            return false;
        try
        {
            File.Open(path, FileMode.Open, FileAccess.Read, FileShare.None).Dispose();
            return false;
        }
        catch (UnauthorizedAccessException)
        {
            return false;
        }
        catch (IOException)
        {
            return true;
        }
    }
}
