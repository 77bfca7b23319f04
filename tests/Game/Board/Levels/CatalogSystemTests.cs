/*
 * Checks how catalogs are downloaded, unpacked, chosen and refused, with a simulated server in
 * place of the network. The player runs without a game: its callback only builds the board content
 * and the server and joins them. Most tests set a reply through Download, which waits until the
 * catalog system is done, and then look at the files on disk or ask for the current catalog.
 * Whenever the named catalog cannot be used, the default one has to take its place.
 */
using System.IO.Compression;
using System.Text;
using TessaSort.Board;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.Tests.Board;

public sealed class CatalogSystemTests : IDisposable
{
    const string Downloaded = "Catalog_18.0.0";

    readonly Player _player;
    readonly Failures _failures = new();
    GameServer _server = null!;
    BoardContent _board = null!;

    public CatalogSystemTests()
    {
        _player = new(device =>
        {
            Statics.Begin(device);
            _board = new(device, new(device));
            _server = new(device);
            // The failure is passed as a function, so a test can change it after construction.
            Catalogs.Server = new(_server, device.World.Clock.Source, _failures, () => _failures.Server);
            return null;
        });
        _board.CatalogDownloadManifestJson.SetValue(
            Json.Write(new CatalogDownloadList { IsEnabled = true, Catalogs = [new() { Name = Downloaded, URL = CatalogServer.Address }] })
        );
    }

    CatalogSystem Catalogs => _board.CatalogSystem;

    [Fact]
    public void The_player_gets_the_catalog_that_is_named_and_until_it_is_here_the_games_own()
    {
        string offered = Path.Combine(_player.Device.DataFolder, "offered");
        new CatalogServer(offered).AnswerAt(_server);
        _board.CatalogJson.SetValue($$"""{ "CurrentCatalog": "{{Downloaded}}" }""");
        // The first attempt fails, and the folder on the server is filled only afterwards; a
        // second FetchComplete has to start the download again.
        _failures.Server = Failure.Offline;
        _board.CatalogConfig.FetchComplete();
        _player.Wait(1);
        Assert.Equal(CatalogConfig.DefaultCatalog, Catalogs.GetCurrentCatalog().Name);

        string folder = Directory.CreateDirectory(Path.Combine(offered, Downloaded)).FullName;
        File.WriteAllText(Path.Combine(folder, "catalog"), """{ "Levels": ["1"] }""");
        File.WriteAllText(Path.Combine(folder, "1"), CatalogFiles.Level("new"));
        _failures.Server = Failure.None;
        _board.CatalogConfig.FetchComplete();
        _player.WaitForOthers(() => Catalogs.GetCurrentCatalog().Name == Downloaded);
        Assert.Equal("new", Catalogs.GetCurrentCatalog().GetLevel("").Name);

        // The test catalog goes before the one that the config names, even though that one is now
        // on disk.
        _board.EnableTestCatalog.SetValue(true);
        _board.DevCatalog.SetValue("AILevels");
        Assert.Equal("AILevels", Catalogs.GetCurrentCatalog().Name);
    }

    /// <summary>
    /// Each reply holds one fault, and the levels are called newer, so one wrongly accepted would
    /// show. The plain error carries a good archive and is refused for its status alone. The long
    /// page begins with one single character before pairs, so a cut at an even length would split a
    /// pair. The endless one packs 65 MiB of spaces into a small archive, so its size shows only on
    /// unpacking.
    /// </summary>
    public static readonly TheoryData<string, byte[], int> BadReplies = new()
    {
        { "no archive", "Sorry"u8.ToArray(), 200 },
        { "an error", Archive(("catalog", """{ "Levels": ["1"] }"""), ("1", CatalogFiles.Level("newer"))), 500 },
        { "an error with a long page", Encoding.UTF8.GetBytes("!" + string.Concat(Enumerable.Repeat("🐸", 9999))), 500 },
        { "broken off", Archive(("catalog", """{ "Levels": ["1"] }"""), ("1", CatalogFiles.Level("newer")))[..200], 200 },
        { "hostile", Archive(("catalog", """{ "Levels": ["1"] }"""), ("1", CatalogFiles.Level("newer")), ("../evil", "")), 200 },
        { "endless", Archive(("catalog", """{ "Levels": ["1"] }"""), ("1", CatalogFiles.Level("newer")), ("2", new(' ', 65 << 20))), 200 },
        { "a bad level", Archive(("catalog", """{ "Levels": ["1", "2"] }"""), ("1", CatalogFiles.Level("newer")), ("2", "{")), 200 },
        { "a missing level", Archive(("catalog", """{ "Levels": ["1", "2"] }"""), ("1", CatalogFiles.Level("newer"))), 200 },
    };

    /// <summary>
    /// A good catalog is put in place first; the bad reply must then leave the list of files as it
    /// was, and the old level readable. The log lines are measured with a strict encoder, which
    /// throws on half a surrogate pair.
    /// </summary>
    [Theory]
    [MemberData(nameof(BadReplies))]
    public void A_bad_download_leaves_the_old_catalog_in_use(string kind, byte[] reply, int status)
    {
        Download(Archive(("catalog", """{ "Levels": ["1"] }"""), ("1", CatalogFiles.Level("old"))));
        string[] before = Files();
        // No errors so far, so those counted below come from the bad reply.
        Assert.Empty(_player.Errors);

        Download(reply, status);

        Assert.True(_player.Errors.Count > 0, kind);
        // The log's file takes no half letters.
        Assert.All(_player.Errors, static line => Assert.InRange(new UTF8Encoding(false, true).GetByteCount(line.Message), 1, 999));
        Assert.Equal(before, Files());
        Assert.Equal("old", Catalogs.LoadFromDisk(Downloaded)!.GetLevel(1).Name);
    }

    [Fact]
    public void A_new_download_takes_the_old_ones_place()
    {
        Download(Archive(("catalog", """{ "Levels": ["1"] }"""), ("1", CatalogFiles.Level("old"))));
        _board.CatalogJson.SetValue($$"""{ "CurrentCatalog": "{{Downloaded}}" }""");
        // Asking here brings the old catalog into use, so the second download must also replace
        // what is already loaded, and not just the files.
        Assert.Equal("old", Catalogs.GetCurrentCatalog().GetLevel(1).Name);
        Download(Archive(("catalog", """{ "Levels": ["2"] }"""), ("2", CatalogFiles.Level("new"))));
        Assert.Equal("new", Catalogs.GetCurrentCatalog().GetLevel(1).Name);
        // The old level's file is gone: the new catalog replaces the folder and is not merged into
        // it.
        Assert.Equal(["2", "catalog"], Files().Where(file => file.Contains(Downloaded)).Select(Path.GetFileName));
    }

    [Fact]
    public void A_catalog_of_which_nothing_can_be_played_any_more_is_none()
    {
        Download(Archive(("catalog", """{ "Levels": ["1"] }"""), ("1", CatalogFiles.Level("old"))));
        // The file is spoiled after a good download, so the fault shows only on loading. It is the
        // catalog's single level, which leaves nothing to play.
        File.WriteAllText(Path.Combine(_player.Device.DataFolder, "catalogs", Downloaded, "1"), """{ "Goals": [{ "Type": 37 }] }""");
        _board.CatalogJson.SetValue($$"""{ "CurrentCatalog": "{{Downloaded}}" }""");
        Assert.Equal(CatalogConfig.DefaultCatalog, Catalogs.GetCurrentCatalog().Name);
    }

    /// <summary>
    /// Joined to the catalogs folder, these names would lead above it, to a rooted path, or to the
    /// folder itself.
    /// </summary>
    [Theory]
    [InlineData("../../elsewhere")]
    [InlineData("..")]
    [InlineData("/tmp")]
    [InlineData("")]
    public void A_name_that_leads_elsewhere_is_no_catalog(string name)
    {
        // The name is put on the download list, so it cannot be refused merely for being unknown.
        _board.CatalogDownloadManifest.Data.Catalogs.Add(new() { Name = name, URL = CatalogServer.Address });
        _board.EnableTestCatalog.SetValue(true);
        _board.DevCatalog.SetValue(name);

        Assert.Equal(CatalogConfig.DefaultCatalog, Catalogs.GetCurrentCatalog().Name);
        // The refusal comes at once: the task is complete on return and does not throw.
        Assert.True(Catalogs.DownloadCatalog(name).IsCompletedSuccessfully);
        Assert.NotEmpty(_player.Errors);
    }

    public void Dispose() => _player.Dispose();

    static byte[] Archive(params (string Name, string Text)[] files)
    {
        using var stream = new MemoryStream();
        // The archive writes its directory only when it is closed, so this inner block has to end
        // before the bytes are taken. Entries must likewise be closed one after the other.
        using (var archive = new ZipArchive(stream, ZipArchiveMode.Create))
            foreach (var (name, text) in files)
            {
                using var entry = archive.CreateEntry(name).Open();
                entry.Write(Encoding.UTF8.GetBytes(text));
            }
        return stream.ToArray();
    }

    void Download(byte[] reply, int status = 200)
    {
        _server.Answer("/catalogs", _ => new ServerReply(status, reply));
        var download = Catalogs.DownloadCatalog(Downloaded);
        _player.WaitForOthers(() => download.IsCompleted);
    }

    /// <summary>
    /// Preferences are left out because they are no part of a catalog. The paths are sorted, as the
    /// file system promises no order and two lists are compared.
    /// </summary>
    string[] Files() =>
        [
            .. Directory
                .GetFiles(_player.Device.DataFolder, "*", SearchOption.AllDirectories)
                .Where(file => !file.Contains("preferences"))
                .Order(),
        ];
}
