/*
 * Checks how SfxPlayer plays, loops, fades and mutes sounds by listening to their samples. A bare
 * subclass asks for the sounds, AudioFactory tells whether a driver still belongs to an ID, and
 * the children of the AudioContainer node show how many drivers exist.
 */
using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.Tests.App;

public sealed class SfxPlayerTests : IDisposable
{
    const string Sound = nameof(Sounds.GrassClear1);

    readonly HeardGame _game = new();
    readonly Effects _effects = new();

    /// <summary>
    /// The clip is rendered up front because the tests expect to hear it within a few frames.
    /// </summary>
    public SfxPlayerTests() => Sounds.Find(Sound)!.Render();

    int Drivers => _game.Player.Find<Node>("AudioContainer").Children.Count;

    [Fact]
    public void Sounds_pile_up_neither_on_themselves_nor_on_their_drivers()
    {
        _effects.PlaySound(Sound);
        float once = _game.Hear(60).Max();
        for (int i = 0; i < 20; i++)
        {
            _effects.PlaySound("Missing");
            _effects.PlaySound(Sound);
        }
        // Twenty requests within one frame must be no louder than one, and the unknown name
        // between them must neither throw nor record an error.
        Assert.Equal(once, _game.Hear(60).Max(), 0.001f);
        Assert.Null(AudioFactory.GetAudioDriverFromID(Sound));

        _effects.PlaySound(Sound);
        _effects.PlaySound(nameof(Sounds.GrassClear2));
        // Two different sounds need two drivers. The earlier requests must not have left more
        // behind.
        Assert.Equal(2, Drivers);
    }

    [Fact]
    public void A_looping_sound_comes_again_until_it_is_stopped()
    {
        _effects.PlaySound(new SoundReference($"{Sound}.wav"), 2, isLooping: true, 0, 0, 0, startWait: 0.5f);
        // A start wait of 0.5 seconds is 30 frames, so the first 25 are silent. The file ending in
        // the reference does not keep the sound from being found.
        Assert.Equal(0, _game.Hear(25).Max());
        Assert.True(_game.Hear(60).Max() > 0.01f);
        _game.Hear(600);
        Assert.True(_game.Hear(120).Max() > 0.01f);

        // Wanted again while it fades, it goes on.
        _effects.StopSound(Sound);
        _game.Hear(6);
        // Only 6 frames after the stop the fade is still under way. This request must win over it,
        // or the loop would end.
        _effects.PlaySound(Sound, 2, isLooping: true, 0, 0, 0);
        _game.Hear(600);
        Assert.True(_game.Hear(120).Max() > 0.01f);

        _effects.StopSound(Sound);
        _game.Hear(20);
        Assert.Equal(0, _game.Hear(300).Max());
        Assert.Null(AudioFactory.GetAudioDriverFromID(Sound));
    }

    [Fact]
    public void A_player_who_wants_no_sound_hears_none()
    {
        bool? told = null;
        SoundSettings.SoundToggled += isOn => told = isOn;
        _effects.PlaySound(Sound);
        Assert.True(_game.Hear(10).Max() > 0.01f);
        SoundSettings.ToggleSound();
        _game.Hear(3);
        Assert.InRange(_game.Hear(10).Max(), 0, 0.0001f);
        _effects.PlaySound(Sound);
        Feedbacks.Instance.ChestOpen.Play();
        // Exactly zero, since sounds asked for while muted do not start at all. The running one
        // above only had to fade below a small limit.
        Assert.Equal(0, _game.Hear(60).Max());
        Assert.False(told);

        SoundSettings.ToggleSound();
        _effects.PlaySound(Sound, 0.5f);
        Assert.True(_game.Hear(60).Max() > 0.01f);
    }

    public void Dispose() => _game.Dispose();

    sealed class Effects : SfxPlayer;
}
