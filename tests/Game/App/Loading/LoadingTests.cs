/*
 * Drives the loading overlay by calling Loading.Init and setting SceneProgress and SdkProgress,
 * and checks when the LoadingView shows and lifts. Loading is static, so the tests share its
 * state: Statics.Begin prepares it in the Player's callback and Statics.Forget drops it in
 * Dispose. The list _heard keeps the order of LoadingStarted and LoadingCompleted. Dispose also
 * fails a test that left errors behind.
 */
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.Screens;

namespace TessaSort.Tests.App;

public sealed class LoadingTests : IDisposable
{
    readonly Player _player;
    readonly List<string> _heard = [];
    LoadingView _view = null!;

    public LoadingTests()
    {
        _player = new(device =>
        {
            Statics.Begin(device);
            // A factory, not a scene: loading number 1 again makes a second scene beside the
            // first.
            device.World.Scenes.Add(1, () => new Scene { Name = "Level" });
            _view = new(new(new(new("Season", DBCollection.Local))), new(), new("UserId", DBCollection.Local));
            device.World.Root.Add(new Loading(_view));
            return null;
        });
        Loading.LoadingStarted += () => _heard.Add("started");
        Loading.LoadingCompleted += () => _heard.Add("completed");
    }

    [Fact]
    public void The_overlay_lifts_once_when_both_the_scene_and_the_services_are_ready()
    {
        // Services stuck at half must hold the overlay for all five seconds, although the scene is
        // loaded long before.
        Loading.SdkProgress = 0.5f;
        Loading.Init();
        _player.World.Root.Run(SceneLoader.Load(1));
        _player.Wait(5);
        Assert.Equal(["started"], _heard);
        Assert.Equal(1, _view.Alpha);
        Assert.NotNull(_player.Find<GameLogo>());

        Loading.SdkProgress = 1;
        _player.Wait(1);
        Assert.Equal(["started", "completed"], _heard);
        Assert.False(_view.IsActive);

        // Later only a scene that takes long brings it back, without the game's name.
        Loading.Init();
        // Not yet shown after 0.2 seconds, but fully after 0.5, so a quick change of scene never
        // flashes the overlay.
        _player.Wait(0.2f);
        Assert.False(_view.IsActive);
        _player.Wait(0.3f);
        Assert.Equal(1, _view.Alpha);
        // Find throws when there is nothing to find, which here proves that the logo is absent.
        Assert.Throws<InvalidOperationException>(() => _player.Find<GameLogo>());
        // SdkProgress is still 1 from before, so the scene is all that is missing.
        Loading.SceneProgress = 1;
        _player.Wait(1);
        Assert.Equal(["started", "completed", "started", "completed"], _heard);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void The_overlay_takes_as_long_to_lift_at_every_frame_rate(int framesPerSecond)
    {
        Loading.SceneProgress = Loading.SdkProgress = 1;
        int frames = 0;
        // Both are ready from the outset, so the first thing heard is "completed". The limit of
        // 200 ends the loop if it never comes; at 144 frames a second, 0.55 seconds are about 79
        // frames.
        for (; _heard.Count == 0 && frames < 200; frames++)
        {
            // Time is moved by hand, because the length of a frame is what differs between the
            // cases.
            _player.Time.Advance(TimeSpan.FromSeconds(1.0 / framesPerSecond));
            _player.Device.Frame();
        }
        Assert.InRange((double)frames / framesPerSecond, 0.4, 0.55);
    }

    [Fact]
    public void A_scene_that_is_ready_soon_comes_softly_and_once_in_the_place_of_the_one_before()
    {
        Loading.SceneProgress = Loading.SdkProgress = 1;
        _player.Wait(2);
        Loading.Init();
        _player.World.Root.Run(SceneLoader.Load(1));
        var before = _player.Find<Afterimage>();
        float last = 1;
        for (int frame = 0; frame < 20; frame++, last = before.Alpha)
        {
            _player.Frame();
            // The afterimage may only fade, and by no more than a tenth in a frame; a jump would
            // be seen as a cut.
            Assert.InRange(last - before.Alpha, 0, 0.1f);
            Assert.False(_view.IsActive);
        }
        Assert.Equal(["completed", "started", "completed"], _heard);
        var first = _player.World.Scenes.Active!;

        _player.World.Root.Run(SceneLoader.Load(1));
        _player.Wait(0.3f);
        // No Init came before this load, so the new scene must not take the place of the active
        // one.
        Assert.Same(first, _player.World.Scenes.Active);

        // A level that begins anew: its successor is there before it goes.
        Loading.Init();
        _player.World.Root.Run(SceneLoader.Load(1));
        _player.Wait(0.3f);
        // Two scenes have the number 1 by now, and the older one has to go.
        SceneLoader.UnloadScene(1);
        Assert.False(first.IsThere());
        Assert.True(_player.World.Scenes.Active!.IsActive);
    }

    [Fact]
    public void A_popup_that_leads_to_another_scene_is_not_seen_twice_on_its_way_out()
    {
        Loading.SceneProgress = Loading.SdkProgress = 1;
        _player.Wait(2);
        var popup = _player.World.Root.Add(new Popup { Title = "Won", Closed = Loading.Init });
        _player.Wait(1);
        popup.Close();
        // No frame passes after Close: the afterimage must already stand in for the popup, and the
        // popup itself be gone, or both would be drawn.
        Assert.True(_player.Find<Afterimage>().IsActive);
        Assert.False(popup.IsThere());
    }

    public void Dispose()
    {
        _player.Dispose();
        Statics.Forget();
        // Checked last, so that a failure here does not leave the player or the statics behind for
        // the next test.
        Assert.Empty(_player.Errors);
    }
}
