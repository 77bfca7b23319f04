/*
 * Fetches pictures from a PictureServer through ImageDirectory.SetImage, and checks what the
 * widget shows, what the task returns and what is kept for the next time. The constructor starts a
 * game and gives it a second before a test begins. Await lets the player run until a task is done;
 * a picture that cannot be had must come back as false, not as an exception.
 */
using SkiaSharp;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Services;

namespace TessaSort.Tests.App;

public sealed class ImageDirectoryTests : IDisposable
{
    readonly PictureServer _server = new();
    readonly Player _player;
    readonly Widget _image = new();
    Game _game = null!;

    public ImageDirectoryTests()
    {
        _player = new(device => _game = new(device));
        _player.Wait(1);
    }

    [Fact]
    public void A_face_appears_when_it_is_there_and_at_once_the_next_time()
    {
        string url = $"{_server.Address}/red/1000";
        var coming = ImageDirectory.SetImage(_image, url, null);
        Assert.Equal(0, _image.Picture!.Bake(1).GetPixel(0, 0).Alpha);
        Assert.True(Await(coming));
        // The server sent 1000 by 1000, so large pictures are made smaller before they are kept.
        Assert.Equal(new(512, 512), _image.Picture.Size);
        Assert.Equal(SKColors.Red, _image.Picture.Bake(0.1f).GetPixel(20, 20));

        // A player who sets his clock gets no new pictures, but keeps those he has.
        _game.Remote.Outside.Settings.Failures.Server = Failure.Offline;
        _player.LookAway();
        var other = new Widget();
        // The task has to be complete already when it is returned, so a kept picture costs no
        // frame of waiting.
        Assert.True(ImageDirectory.SetImage(other, url, null) is { IsCompletedSuccessfully: true, Result: true });
        Assert.Same(_image.Picture, other.Picture);
        Assert.False(Await(ImageDirectory.SetImage(other, $"{_server.Address}/red/10", null)));
        // Release drops the kept picture, so the same address now has to be fetched again, and
        // that fails.
        ImageDirectory.Release(url);
        Assert.False(Await(ImageDirectory.SetImage(other, url, null)));
        // The one request is the first; what came later was answered from memory or given up
        // before it reached the server.
        Assert.Equal(1, _server.Requests);
    }

    [Fact]
    public void What_cannot_be_had_leaves_the_stand_in_and_may_come_later()
    {
        _image.Picture = new Art("close");
        // Three answers that arrive but are refused: text, a body of 5 MiB, and a real picture
        // that is 5000 pixels wide.
        foreach (string path in new[] { "/text", "/endless", "/red/5000" })
            Assert.False(Await(ImageDirectory.SetImage(_image, _server.Address + path, Plain.White)));
        Assert.False(Await(ImageDirectory.SetImage(_image, "file:///etc/hostname", Plain.White)));
        _server.IsDown = true;
        Assert.False(Await(ImageDirectory.SetImage(_image, $"{_server.Address}/red/10", Plain.White)));
        Assert.Equal(Plain.White, _image.Picture);
        // Three paths, the file address and the server that was down make five.
        Assert.Equal(5, _player.Errors.Count(error => error.Tag == "ID"));

        _server.IsDown = false;
        // This address failed a moment ago, so a failure must not be remembered.
        Assert.True(Await(ImageDirectory.SetImage(_image, $"{_server.Address}/red/10", Plain.White)));
        Assert.IsType<Photo>(_image.Picture);
    }

    [Fact]
    public void A_row_shows_the_face_it_was_last_asked_for_and_waits_for_none_too_long()
    {
        var never = ImageDirectory.SetImage(_image, $"{_server.Address}/never", Plain.White);
        Assert.True(Await(ImageDirectory.SetImage(_image, $"{_server.Address}/red/10", Plain.White)));
        var shown = _image.Picture;
        // The server never answers that request, so SetImage has to give up on its own within
        // these 11 seconds.
        _player.Wait(11);
        Assert.False(Await(never));
        Assert.Same(shown, _image.Picture);

        // The row goes to one whose face cannot be had, while that of the player before is still on its way.
        var late = ImageDirectory.SetImage(_image, $"{_server.Address}/red/20", Plain.White);
        Assert.False(Await(ImageDirectory.SetImage(_image, "nowhere", Plain.White)));
        // True says that the picture was had, not that the widget shows it: the later call has
        // taken the widget over.
        Assert.True(Await(late));
        Assert.Equal(Plain.White, _image.Picture);
    }

    public void Dispose()
    {
        _player.Dispose();
        _server.Dispose();
    }

    /// <summary>
    /// Result is read once the task is complete, so it does not block the thread that runs the
    /// player's frames.
    /// </summary>
    bool Await(Task<bool> coming)
    {
        _player.WaitForOthers(() => coming.IsCompleted);
        return coming.Result;
    }
}
