using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Social;

namespace TessaSort.Shots;

/// <summary>What is seen of the leagues.</summary>
static class LeaguePages
{
    /// <summary>What is fought for in each of them.</summary>
    public static Node Trophies()
    {
        var grid = new Grid { Columns = 3, Spacing = 40 };
        for (int i = 0; i < 7; i++)
            grid.Add(new Widget { Size = new(360), Picture = LeagueTrophies.Of(i) });
        return new Canvas
        {
            Children =
            [
                new Widget { Anchor = Anchor.Fill, Picture = new Gradient(Color.Rgb(0x7FB8FF), Color.Rgb(0xA9B6FF), Color.Rgb(0xD3B4FF)) },
                grid,
            ],
        };
    }
}
