/*
 * Checks the flights of tiles and items towards the goal icons of the display.
 * `BlockMergeParticle` and `HexCollectionAnimation` start a flight that can stand in a sequence
 * like any other step, and `GameHudScorePositions` says where it ends. The tests run the level
 * frame by frame and note the order of events or the last place where a tile was seen.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;
using TessaSort.Level;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Board.Effects;

public sealed class FlightsTests
{
    [Fact]
    public void Flights_in_a_sequence_follow_each_other_and_it_goes_on_when_they_have_landed()
    {
        using var level = new PlayedLevel(["0 . 1"]);
        var item = level.Loop.Add(new Model());
        var heard = new List<string>();
        var all = level
            .Loop.Sequence()
            .Append(BlockMergeParticle.Create(default, HexType.Red).OnComplete(() => heard.Add("tile")))
            .Append(
                HexCollectionAnimation
                    .Play(item, LevelGoalType.AnyColor)
                    .OnStart(() => heard.Add("item leaves"))
                    .OnComplete(() => heard.Add("item"))
            )
            .Call(() => heard.Add("on"));
        // The sequence is over after its last call, so the list is complete by then.
        level.Player.WaitUntil(() => all.IsOver);
        // `item leaves` has to come after `tile`: a flight that is created early still waits for
        // its turn.
        Assert.Equal(["tile", "item leaves", "item", "on"], heard);
        Assert.True(item.IsGone);
    }

    [Fact]
    public void A_flight_lands_on_its_icon_wherever_the_display_has_moved_meanwhile()
    {
        using var level = new PlayedLevel(["0 . 1"]);
        var hud = level.Player.Find<GameHud>();
        // The display is hidden when the flight begins and shown while it is under way, so the
        // icon's place changes during the flight.
        hud.Hide();
        level.Player.Wait(0.5f);
        var flight = BlockMergeParticle.Create(default, HexType.Red);
        level.Player.Wait(0.6f);
        hud.Show();
        Vector2 last = default;
        while (!flight.IsOver)
        {
            // Keeps the last place in which the tile was active, since there is nothing left to
            // measure after the landing.
            if (level.Player.World.Root.FindAll<BlockMergeParticle>().FirstOrDefault(particle => particle.IsActive) is { } flying)
                last = flying.Offset;
            level.Player.Frame();
        }
        // It was seen a frame before it landed.
        Assert.InRange(Vector2.Distance(GameHudScorePositions.GetPosition(LevelGoalType.AnyColor)!.Value, last), 0, 100);
    }

    [Fact]
    public void Tiles_fly_to_their_colour_or_to_any_and_what_no_goal_asks_for_flies_nowhere()
    {
        using var level = new PlayedLevel(["0 . 1"]);
        // Different offsets give the icons different middles, so a mix-up would be noticed.
        var (any, blue, wood) = (new Widget { Offset = new(1, 0) }, new Widget { Offset = new(2, 0) }, new Widget { Offset = new(3, 0) });
        foreach (var icon in new[] { any, blue, wood })
            level.Player.Find<GameHud>().Add(icon);
        var icons = new Dictionary<LevelGoalType, Widget> { [LevelGoalType.Wood] = wood, [LevelGoalType.Blue] = blue };
        GameHudScorePositions.SetHitPositions(icons);
        Assert.Equal(blue.Middle, GameHudScorePositions.GetPosition(LevelGoalType.Blue));
        // Red has no icon of its own and there is none for any colour yet, so there is no place to
        // fly to.
        Assert.Null(GameHudScorePositions.GetPosition(LevelGoalType.Red));
        // Added to the dictionary after it was handed over; the lookup must see it without a
        // second `SetHitPositions`.
        icons[LevelGoalType.AnyColor] = any;
        Assert.Equal(any.Middle, GameHudScorePositions.GetPosition(LevelGoalType.Red));
        // Ice is no colour, so the icon for any colour does not stand in for it.
        Assert.Null(GameHudScorePositions.GetPosition(LevelGoalType.Ice));
    }
}
