/*
 * Checks that preferences keep their values through restarts, kills, damaged files, a second game
 * and a place where nothing can be stored. Most tests drive them through a Player, whose Frame
 * stores the changes made so far, whose Restart keeps even those made since, and whose
 * KillAndRestart loses them. Tests that touch the file itself use a temporary folder, made for
 * each test and deleted after it. The helpers at the end damage the file from outside, as raw
 * bytes or through SQL.
 */
using Microsoft.Data.Sqlite;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;

namespace TessaSort.Engine.Tests.Storage;

public sealed class PreferencesTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("tessasort-").FullName;

    string FilePath => Path.Combine(_folder, "preferences.db");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Values_come_back_as_what_they_were_set_as()
    {
        using var player = new Player(_ => null);
        var stored = player.Device.Preferences;
        stored.SetInt("coins", int.MinValue);
        stored.SetFloat("volume", 5);
        stored.SetFloat("nothing", float.NaN);
        stored.SetText("name", "Ñandú 日本 😀");
        stored.SetText("empty", "");
        stored.SetText("absent", null);
        stored.SetInt("gone", 1);
        // Stores "gone" first, so that the deletion below has to reach the file and not just
        // cancel a pending change.
        player.Frame();
        stored.Delete("gone");
        player.Restart();

        stored = player.Device.Preferences;
        Assert.Equal(int.MinValue, stored.GetInt("coins"));
        Assert.Equal(5, stored.GetFloat("volume"));
        Assert.Equal(float.NaN, stored.GetFloat("nothing"));
        Assert.Equal("Ñandú 日本 😀", stored.GetText("name"));
        // A null text is kept as an empty one and counts as set, so the default is not used.
        Assert.Equal(("", ""), (stored.GetText("empty", "default"), stored.GetText("absent", "default")));
        // A value is not converted: asked for as another kind, it yields the default, even the 5
        // in "volume" as an int.
        Assert.Equal((-1, -1f, "default"), (stored.GetInt("volume", -1), stored.GetFloat("name", -1), stored.GetText("coins", "default")));
        Assert.False(stored.Has("gone"));

        stored.DeleteAll();
        // Set after DeleteAll and before anything is stored, this must outlive it: the order of
        // the calls counts.
        stored.SetInt("new", 1);
        player.Restart();
        Assert.Equal((false, true), (player.Device.Preferences.Has("coins"), player.Device.Preferences.Has("new")));
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void A_killed_game_loses_no_more_than_its_last_frame()
    {
        using var player = new Player(_ => null);
        for (int level = 1; level <= 100; level++)
        {
            player.Device.Preferences.SetInt("level", level);
            player.Device.Preferences.SetText($"stars of {level}", "***");
            player.Frame();
        }
        // No frame follows, so this change is the one that the kill may take.
        player.Device.Preferences.SetInt("level", 101);
        player.KillAndRestart();

        Assert.Equal(100, player.Device.Preferences.GetInt("level"));
        Assert.Equal("***", player.Device.Preferences.GetText("stars of 100"));
    }

    [Fact]
    public void A_frame_that_changes_nothing_neither_writes_nor_allocates()
    {
        using var preferences = new Preferences(FilePath);
        preferences.SetInt("level", 1000);
        preferences.Flush();
        // SQLite puts new changes into its write-ahead log, the file ending in "-wal", so an
        // unchanged time there means that nothing was written.
        var written = File.GetLastWriteTimeUtc(FilePath + "-wal");

        long garbage = Garbage.Of(() =>
        {
            preferences.SetInt("level", preferences.GetInt("level"));
            preferences.Flush();
        });

        Assert.Equal(0, garbage);
        Assert.Equal(written, File.GetLastWriteTimeUtc(FilePath + "-wal"));
    }

    /// <summary>
    /// Bytes that are no database, a file with 8192 bytes zeroed from 4096 on, which spares its
    /// start, a file that ends too early, and a sound database whose table has other columns.
    /// Cutting to 10000 bytes throws if the file is shorter, so the test has to fill it first.
    /// </summary>
    public static readonly TheoryData<string, Action<string>> Damages = new()
    {
        { "garbage", path => File.WriteAllBytes(path, [.. Enumerable.Range(0, 9000).Select(i => (byte)(i * i / 7))]) },
        { "empty pages", path => Overwrite(path, 4096, new byte[8192]) },
        { "cut off", path => File.WriteAllBytes(path, File.ReadAllBytes(path)[..10000]) },
        { "other layout", path => Run(path, "DROP TABLE preferences; CREATE TABLE preferences (id INTEGER, name TEXT)") },
    };

    [Theory]
    [MemberData(nameof(Damages), DisableDiscoveryEnumeration = true)]
    public void A_damaged_file_is_set_aside_and_replaced(string kind, Action<string> damage)
    {
        using var player = new Player(_ => null, _folder);
        // The second round shows that a new damaged file gets the next number and does not replace
        // the first one set aside.
        for (int round = 1; round <= 2; round++)
        {
            // 500 texts of 40 characters come to 20000 bytes at least, enough for each kind of
            // damage.
            for (int i = 0; i < 500; i++)
                player.Device.Preferences.SetText($"{kind} {i}", new('x', 40));
            player.Frame();
            // The game must let go of the file before it is damaged, and the damaged bytes are
            // read before the restart replaces them.
            player.Device.Kill();
            damage(FilePath);
            byte[] damaged = File.ReadAllBytes(FilePath);
            player.KillAndRestart();

            Assert.False(player.Device.Preferences.Has($"{kind} 0"));
            Assert.Equal(damaged, File.ReadAllBytes(Path.Combine(_folder, $"preferences.damaged-{round}.db")));
            Assert.Equal(round, player.Errors.Count);
        }
        player.Device.Preferences.SetInt("level", 1);
        player.Restart();
        Assert.Equal(1, player.Device.Preferences.GetInt("level"));
    }

    [Fact]
    public void Damage_that_shows_only_while_writing_costs_nothing()
    {
        using var player = new Player(_ => null, _folder);
        player.Device.Preferences.SetInt("old", 1);
        player.Frame();
        // Drops the table under the running game, so the next write fails. "old" is then no longer
        // in the table either and has to come from what the game holds in memory.
        Run(FilePath, "DROP TABLE preferences");
        player.Device.Preferences.SetInt("new", 2);
        player.Restart();

        Assert.Equal((1, 2), (player.Device.Preferences.GetInt("old"), player.Device.Preferences.GetInt("new")));
        Assert.Single(player.Errors);
    }

    [Fact]
    public void A_second_game_on_the_same_folder_knows_the_progress_but_saves_nothing()
    {
        using var first = new Player(_ => null, _folder);
        first.Device.Preferences.SetInt("level", 5);
        first.Frame();
        using (var second = new Player(_ => null, _folder))
        {
            Assert.True(second.Device.Preferences.IsTaken);
            Assert.Equal(5, second.Device.Preferences.GetInt("level"));
            // Counts in this game's memory only: it reads 6 back, while the first game still finds
            // 5 after its restart.
            second.Device.Preferences.SetInt("level", 6);
            second.Frame();
            Assert.Equal(6, second.Device.Preferences.GetInt("level"));
            Assert.Empty(second.Errors);
        }
        first.Device.Preferences.SetInt("coins", 7);
        first.Restart();

        Assert.Equal((5, 7), (first.Device.Preferences.GetInt("level"), first.Device.Preferences.GetInt("coins")));
    }

    [Fact]
    public void Where_no_file_can_be_made_the_game_runs_on_in_memory()
    {
        string file = Path.Combine(_folder, "file");
        File.WriteAllText(file, "");
        // The folder would lie inside a regular file, so it cannot be created.
        using var player = new Player(_ => null, Path.Combine(file, "data"));
        player.Device.Preferences.SetInt("level", 5);
        // Many frames pass with the change at hand, yet the failure is reported once only.
        player.Wait(1);

        Assert.Equal(5, player.Device.Preferences.GetInt("level"));
        Assert.Single(player.Errors);
    }

    static void Overwrite(string path, int from, byte[] bytes)
    {
        // OpenWrite does not cut the file, so the bytes around the given range stay as they were.
        using var file = File.OpenWrite(path);
        file.Position = from;
        file.Write(bytes);
    }

    static void Run(string path, string sql)
    {
        // With pooling, the closed connection could keep the file open, in the way of reading,
        // replacing or deleting it.
        using var connection = new SqliteConnection($"Data Source={path};Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }
}
