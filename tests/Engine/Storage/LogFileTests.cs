/*
 * Checks the log file that lives as long as a LogFile object: while one is open, lines sent to the
 * static Log land in game.log of its folder, and after Dispose they no longer do. The tests cover
 * the step from one run to the next, two games on one folder, a folder that cannot be used, the
 * rights of folders and a listener that throws. Errors are counted through a Player, which has to
 * exist before they happen.
 */
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;

namespace TessaSort.Engine.Tests.Storage;

public sealed class LogFileTests
{
    [Fact]
    public void The_log_of_this_run_and_of_the_one_before_are_kept()
    {
        string folder = Directory.CreateTempSubdirectory("tessasort-").FullName;
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        foreach (string run in new[] { "first", "second", "third" })
        {
            using (new LogFile(folder))
                Log.Info("Test", $"{run} run in {Path.Combine(home, "games")}");
            Log.Info("Test", "too late");
        }

        // After three runs game.log holds the third and game.old.log the second; the first is
        // gone. The home folder is written as "~".
        string now = File.ReadAllText(Path.Combine(folder, "game.log"));
        string before = File.ReadAllText(Path.Combine(folder, "game.old.log"));
        Assert.Contains($"[INFO][Test] third run in {Path.Combine("~", "games")}", now);
        Assert.Contains("[INFO][Test] second run", before);
        Assert.DoesNotContain("second", now);
        Assert.DoesNotContain("too late", before);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_second_game_on_the_same_folder_leaves_the_log_of_the_first_alone()
    {
        string folder = Directory.CreateTempSubdirectory("tessasort-").FullName;
        using (new LogFile(folder))
        {
            Log.Info("Test", "first game");
            // Opened and closed while the first log is still open. If either moved the logs along
            // as a new run does, "first game" would no longer be in game.log.
            new LogFile(folder).Dispose();
            new LogFile(folder).Dispose();
        }

        Assert.Contains("first game", File.ReadAllText(Path.Combine(folder, "game.log")));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_folder_that_takes_no_log_stops_nobody()
    {
        // A path that is already a file cannot become a folder, so opening the log fails; this
        // must end in one reported error and no exception.
        string file = Path.GetTempFileName();
        using var player = new Player(_ => null);
        using (new LogFile(file))
            Log.Info("Test", "anyway");
        File.Delete(file);

        Assert.Single(player.Errors);
    }

    [Fact]
    public void A_folder_made_for_the_player_is_his_alone_and_any_other_keeps_its_rights()
    {
        if (OperatingSystem.IsWindows())
            return;
        const UnixFileMode all = (UnixFileMode)0b111_101_101;
        string folder = Directory.CreateTempSubdirectory("tessasort-").FullName;
        // A new temporary folder is open to its owner only. Widening it to rwxr-xr-x makes it
        // differ from the rwx------ expected of a folder that LogFile creates, so a change of
        // rights would show.
        File.SetUnixFileMode(folder, all);
        string own = Path.Combine(folder, "own");
        new LogFile(own).Dispose();
        new LogFile(folder).Dispose();

        Assert.Equal((UnixFileMode)0b111_000_000, File.GetUnixFileMode(own));
        Assert.Equal(all, File.GetUnixFileMode(folder));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Who_cannot_write_a_line_down_keeps_it_from_nobody()
    {
        Action<LogLine> broken = _ => throw new IOException("The disk is full.");
        // Written is static, so the handler would go on throwing in other tests if it were not
        // removed below.
        Log.Written += broken;
        using var player = new Player(_ => null);
        Log.Error("Test", "It broke.");
        Log.Written -= broken;

        Assert.Single(player.Errors);
    }
}
