/*
 * Tries LinkBox, which passes links from one program to another as files in a folder: Put writes
 * one and returns its path, Take returns the links and removes their files. Each test has a
 * temporary folder of its own, and boxes made on it have nothing but that folder in common.
 */
using TessaSort.Services;

namespace TessaSort.Tests.App;

public sealed class LinkBoxTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("tessasort-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public async Task Each_link_waits_for_a_game_that_lives_and_reaches_it_once()
    {
        var programs = Enumerable.Range(0, 4).Select(program => Task.Run(() => Start(program))).ToArray();
        List<Uri> taken = [];
        // Takes while the four are still writing, so a file caught half written must be neither
        // lost nor misread.
        while (!Task.WhenAll(programs).IsCompleted)
            taken.AddRange(new LinkBox(_folder).Take());
        // The loop asked only whether they had ended; awaiting them brings out an assertion that
        // failed inside.
        await Task.WhenAll(programs);
        // Those that came when the game had ended.
        taken.AddRange(new LinkBox(_folder).Take());
        // Four times 50 links: 200 different ones mean that none was lost, and 200 in all that
        // none came twice.
        Assert.Equal(200, taken.Distinct().Count());
        Assert.Equal(200, taken.Count);
        Assert.Empty(Directory.GetFiles(_folder));

        void Start(int program)
        {
            for (int i = 0; i < 50; i++)
                Assert.NotNull(new LinkBox(_folder).Put(new($"tessasort://deeplinkoffer?offertype={program}-{i}")));
        }
    }

    [Fact]
    public void They_come_in_their_order_and_one_that_cannot_be_read_keeps_none_back()
    {
        var box = new LinkBox(_folder);
        Uri[] links = [.. Enumerable.Range(0, 9).Select(number => new Uri($"tessasort://promocode?{number}"))];
        string[] paths = [.. links.Select(link => box.Put(link)!)];
        // The lock keeps Take from reading the first file. The other eight must still come in
        // order, and the first stays for the next call.
        using (File.Open(paths[0], FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.Equal(links[1..], box.Take());
        Assert.Equal(links[..1], box.Take());
    }

    [Theory]
    [InlineData("")]
    [InlineData("--data")]
    [InlineData("file:///etc/passwd")]
    [InlineData("https://tessasort.example/?deep_link=tessasort://promocode")]
    [InlineData("javascript:tessasort://promocode")]
    [InlineData("tessasort")]
    [InlineData("tessasort://promocode?", 3000)]
    public void What_is_no_link_to_the_game_is_not_followed(string text, int more = 0)
    {
        // The last case would be a good link but for its length.
        text += new string('x', more);
        Assert.Null(LinkBox.Read(text));
        // Written without Put, so Take has to refuse it by itself, and to remove it as well.
        File.WriteAllText(Path.Combine(_folder, "1.link"), text);
        Assert.Empty(new LinkBox(_folder).Take());
        Assert.Empty(Directory.GetFiles(_folder));
    }
}
