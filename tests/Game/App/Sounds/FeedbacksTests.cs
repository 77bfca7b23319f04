/*
 * Checks that the feedbacks have clips of a sensible length, that repeated sounds climb in pitch,
 * and that a button gives sound and vibration without any handler of its own. The last test
 * listens through HeardGame, which adds the ButtonSounds that make this work.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;

namespace TessaSort.Tests.App;

public sealed class FeedbacksTests
{
    /// <summary>
    /// Read by reflection, so a FeedbackPlayer property added to Feedbacks is tested without a
    /// change here.
    /// </summary>
    public static TheoryData<string> Names =>
        [
            .. typeof(Feedbacks)
                .GetProperties()
                .Where(property => property.PropertyType == typeof(FeedbackPlayer))
                .Select(property => property.Name),
        ];

    [Theory, MemberData(nameof(Names))]
    public void Every_moment_can_be_heard(string name)
    {
        var clip = ((FeedbackPlayer)typeof(Feedbacks).GetProperty(name)!.GetValue(new Feedbacks())!).Clip;
        Assert.InRange(clip.Length, 0.05f, 20);
    }

    [Fact]
    public void A_sound_climbs_in_tune_while_it_is_played_again_and_again()
    {
        var controller = new FeedbackPitchController(0, 7, 12) { Back = 2 };
        float[] pitches = [.. Enumerable.Range(0, 6).Select(i => controller.Pitch(i * 0.5))];
        // The steps are semitones: 7 gives 2^(7/12) = 1.498 and 12 gives 2. After the last step it
        // goes back by two, so the order is 0, 7, 12, 7, 12, 7.
        Assert.Equal([1, 1.498f, 2, 1.498f, 2, 1.498f], pitches, (one, other) => MathF.Abs(one - other) < 0.001f);
        // The last sound was at 2.5. A gap of 0.5 went on climbing, but 0.6 begins again at the
        // first pitch.
        Assert.Equal(1, controller.Pitch(3.1));
    }

    [Fact]
    public void Every_button_is_heard_and_felt_by_itself()
    {
        using var game = new HeardGame();
        Feedbacks.Instance.ButtonClick.Clip.Render();
        int felt = 0;
        game.Player.Device.Vibrated += _ => felt++;
        var button = new Button { Text = "Play" };
        game.Player.World.Root.Add(new Canvas { Children = [button] });
        game.Player.Tap(button);
        Assert.True(game.Hear(10).Max() > 0.01f);
        Assert.Equal(1, felt);

        HapticsSystem.ToggleHaptics();
        game.Player.Tap(button);
        Assert.Equal(1, felt);
    }
}
