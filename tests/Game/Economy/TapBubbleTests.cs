/*
 * Taps two buttons in turn and checks after each tap which of them has an open bubble. Both share
 * the variable last, through which Toggle can find the bubble opened before.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.Economy;

public sealed class TapBubbleTests
{
    [Fact]
    public void Each_tap_on_a_thing_opens_or_closes_what_is_told_of_it_however_fast_they_come()
    {
        TapBubble? last = null;
        using var player = new Player(
            device =>
            {
                Statics.Begin(device);
                var page = device.World.Root.Add(new Canvas());
                foreach (float x in new[] { -300, 300 })
                {
                    var thing = page.Add(new Button { Offset = new(x, 0), Size = new(200) });
                    thing.Clicked = () => TapBubble.Toggle(ref last, page, thing, new Widget { Size = new(100) });
                }
                return null;
            },
            keepsData: false
        );
        var things = player.World.Root.FindAll<Button>().ToArray();
        // The second tap on a thing closes its bubble, the third opens it again, and a tap on the
        // other moves it there.
        foreach (var (thing, isTold) in new[] { (0, true), (0, false), (0, true), (1, true), (1, false) })
        {
            player.Tap(things[thing]);
            // A bubble that is leaving may still be in the tree, so it is not counted.
            var told = player
                .World.Root.FindAll<TapBubble>()
                .Where(static bubble => !bubble.IsLeaving)
                .Select(static bubble => bubble.Owner);
            Assert.Equal(isTold ? [things[thing]] : [], told);
        }
        Assert.Empty(player.Errors);
    }
}
