using System.IO.Compression;
using System.Net;
using System.Text;
using TessaSort.Board;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;

namespace TessaSort.Tests.Board;

public sealed class CatalogSystemTests : IDisposable
{
    const string Downloaded = "Catalog_18.0.0";

    readonly Player _player;
    readonly HttpListener _server = new();
    readonly string _address;
    BoardContent _board = null!;

    public CatalogSystemTests()
    {
        _player = new(device =>
        {
            Statics.Begin(device);
            _board = new(device, new(device));
            return null;
        });
        _address = $"http://localhost:{FreePort()}/";
        _server.Prefixes.Add(_address);
        _server.Start();
        _board.CatalogDownloadManifestJson.SetValue(
            Json.Write(new CatalogDownloadList { IsEnabled = true, Catalogs = [new() { Name = Downloaded, URL = _address }] })
        );
    }

    CatalogSystem Catalogs => _board.CatalogSystem;

    [Fact]
    public void The_player_gets_the_catalog_that_is_named_and_until_it_is_here_the_games_own()
    {
        Assert.Equal(CatalogConfig.DefaultCatalog, Catalogs.GetCurrentCatalog().Name);
        _board.CatalogJson.SetValue($$"""{ "CurrentCatalog": "{{Downloaded}}" }""");
        _board.CatalogConfig.FetchComplete();
        Assert.Equal(CatalogConfig.DefaultCatalog, Catalogs.GetCurrentCatalog().Name);

        string asked = Answer(Archive(("catalog", """{ "Levels": ["1"] }"""), ("1", CatalogFiles.Level("new"))));
        _player.WaitUntil(() => Sleep() && Catalogs.HasCatalogAtPersistantPath(Downloaded), atMost: 1000);
        Assert.Equal($$"""{"catalogName":"{{Downloaded}}"}""", asked);
        Assert.Equal("new", Catalogs.GetCurrentCatalog().GetLevel("").Name);

        _board.EnableTestCatalog.SetValue(true);
        _board.DevCatalog.SetValue("AILevels");
        Assert.Equal("AILevels", Catalogs.GetCurrentCatalog().Name);
    }

    public static readonly TheoryData<string, byte[], int, bool> BadReplies = new()
    {
        { "no archive", "Sorry"u8.ToArray(), 200, false },
        { "an error", Archive(("catalog", """{ "Levels": ["1"] }"""), ("1", CatalogFiles.Level("newer"))), 500, false },
        { "broken off", Archive(("catalog", """{ "Levels": ["1"] }"""), ("1", CatalogFiles.Level("newer"))), 200, true },
        { "hostile", Archive(("catalog", """{ "Levels": ["1"] }"""), ("1", CatalogFiles.Level("newer")), ("../evil", "")), 200, false },
        { "a bad level", Archive(("catalog", """{ "Levels": ["1", "2"] }"""), ("1", CatalogFiles.Level("newer")), ("2", "{")), 200, false },
        { "a missing level", Archive(("catalog", """{ "Levels": ["1", "2"] }"""), ("1", CatalogFiles.Level("newer"))), 200, false },
    };

    [Theory]
    [MemberData(nameof(BadReplies))]
    public void A_bad_download_leaves_the_old_catalog_in_use(string kind, byte[] reply, int status, bool breaksOff)
    {
        Download(Archive(("catalog", """{ "Levels": ["1"] }"""), ("1", CatalogFiles.Level("old"))));
        string[] before = Files();
        Assert.Empty(_player.Errors);

        Download(reply, status, breaksOff);

        Assert.True(_player.Errors.Count > 0, kind);
        Assert.Equal(before, Files());
        Assert.Equal("old", Catalogs.LoadFromDisk(Downloaded)!.GetLevel(1).Name);
    }

    [Fact]
    public void A_new_download_takes_the_old_ones_place()
    {
        Download(Archive(("catalog", """{ "Levels": ["1"] }"""), ("1", CatalogFiles.Level("old"))));
        _board.CatalogJson.SetValue($$"""{ "CurrentCatalog": "{{Downloaded}}" }""");
        Assert.Equal("old", Catalogs.GetCurrentCatalog().GetLevel(1).Name);
        Download(Archive(("catalog", """{ "Levels": ["2"] }"""), ("2", CatalogFiles.Level("new"))));
        Assert.Equal("new", Catalogs.GetCurrentCatalog().GetLevel(1).Name);
        Assert.Equal(["2", "catalog"], Files().Where(file => file.Contains(Downloaded)).Select(Path.GetFileName));
    }

    [Theory]
    [InlineData("../../elsewhere")]
    [InlineData("..")]
    [InlineData("/tmp")]
    [InlineData("")]
    public void A_name_that_leads_elsewhere_is_no_catalog(string name)
    {
        _board.CatalogDownloadManifest.Data.Catalogs.Add(new() { Name = name, URL = _address });
        _board.EnableTestCatalog.SetValue(true);
        _board.DevCatalog.SetValue(name);

        Assert.Equal(CatalogConfig.DefaultCatalog, Catalogs.GetCurrentCatalog().Name);
        Assert.True(Catalogs.DownloadCatalog(name).IsCompletedSuccessfully);
        Assert.NotEmpty(_player.Errors);
    }

    public void Dispose()
    {
        _server.Close();
        _player.Dispose();
    }

    static byte[] Archive(params (string Name, string Text)[] files)
    {
        using var stream = new MemoryStream();
        using (var archive = new ZipArchive(stream, ZipArchiveMode.Create))
            foreach (var (name, text) in files)
            {
                using var entry = archive.CreateEntry(name).Open();
                entry.Write(Encoding.UTF8.GetBytes(text));
            }
        return stream.ToArray();
    }

    static int FreePort()
    {
        using var listener = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    static bool Sleep()
    {
        Thread.Sleep(1);
        return true;
    }

    void Download(byte[] reply, int status = 200, bool breaksOff = false)
    {
        var download = Catalogs.DownloadCatalog(Downloaded);
        Answer(reply, status, breaksOff);
        _player.WaitUntil(() => Sleep() && download.IsCompleted, atMost: 1000);
    }

    /// <returns>What the game asked.</returns>
    string Answer(byte[] reply, int status = 200, bool breaksOff = false)
    {
        var call = _server.GetContext();
        string asked = new StreamReader(call.Request.InputStream).ReadToEnd();
        call.Response.StatusCode = status;
        call.Response.ContentLength64 = reply.Length;
        call.Response.OutputStream.Write(reply, 0, breaksOff ? reply.Length / 2 : reply.Length);
        if (breaksOff)
            call.Response.Abort();
        else
            call.Response.Close();
        return asked;
    }

    string[] Files() =>
        [
            .. Directory
                .GetFiles(_player.Device.DataFolder, "*", SearchOption.AllDirectories)
                .Where(file => !file.Contains("preferences"))
                .Order(),
        ];
}
