/*
 * Checks that Preferences survives the death of its process in the middle of writing. The test
 * starts its own assembly as a second process, with the file's path in an environment variable;
 * there the module initializer finds the variable and writes frames without end, printing the
 * number of each once it is flushed. The test reads these numbers, kills the writer and compares
 * the last one with what the file holds.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using TessaSort.Engine.Storage;

namespace TessaSort.Engine.Tests.Storage;

public sealed class KillTests
{
    const string WriterFile = "TESSASORT_TEST_WRITER_FILE";

    [Fact]
    public void A_process_killed_while_it_writes_leaves_its_last_whole_frame()
    {
        string folder = Directory.CreateTempSubdirectory("tessasort-").FullName;
        string path = Path.Combine(folder, "preferences.db");
        int last = 0;
        for (int round = 0; round < 3; round++)
        {
            using var writer = Process.Start(
                new ProcessStartInfo("dotnet", ["exec", typeof(KillTests).Assembly.Location])
                {
                    Environment = { [WriterFile] = path },
                    RedirectStandardOutput = true,
                }
            )!;
            for (int frame = 0; frame < 200 + round; frame++)
                last = int.Parse(writer.StandardOutput.ReadLine()!);
            writer.Kill();
            // Takes up what was printed between the last read and the kill. What follows the last
            // line break is empty or a line cut short, so it is dropped.
            foreach (string line in writer.StandardOutput.ReadToEnd().Split('\n')[..^1])
                last = int.Parse(line);
            // The writer must be gone before the file is opened here.
            writer.WaitForExit();

            using var preferences = new Preferences(path);
            // A printed frame was flushed before, so it must be there; the next one may have been
            // flushed but not yet printed. With 215 as the last number, 215 and 216 are both
            // right.
            Assert.InRange(preferences.GetInt("frame 0"), last, last + 1);
            // One frame sets all 20 keys to the same number, so a difference would mean half a
            // frame was stored.
            for (int i = 0; i < 20; i++)
                Assert.Equal(preferences.GetInt("frame 0"), preferences.GetInt($"frame {i}"));
        }
        Assert.Equal(["preferences.db", "preferences.db.lock"], Directory.GetFiles(folder).Select(Path.GetFileName).Order());
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>In the process that will be killed, writes frame after frame instead of running tests.</summary>
    [ModuleInitializer]
    internal static void WriteIfAsked()
    {
        if (Environment.GetEnvironmentVariable(WriterFile) is not { } path)
            return;
        using var preferences = new Preferences(path);
        // Goes on from the stored frame, so the numbers keep rising over the three rounds.
        for (int frame = preferences.GetInt("frame 0") + 1; ; frame++)
        {
            for (int i = 0; i < 20; i++)
                preferences.SetInt($"frame {i}", frame);
            preferences.Flush();
            Console.WriteLine(frame);
        }
    }
}
