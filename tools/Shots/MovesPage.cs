/*
 * Lays out a grid of island toys, a row for each move in Ways and a column for each moment, over a
 * plain background. The constructor builds the background, the camera and the toys, and keeps each
 * toy with its move and time. Started then poses the toys from that list.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Meta;

namespace TessaSort.Shots;

/// <summary>All ways in which the things of an island spring out when they are finished, each in eight moments.</summary>
sealed class MovesPage : Node
{
    /// <summary>
    /// Must be at least 2, because the times are divided by Moments - 1.
    /// </summary>
    const int Moments = 8;
    const float Across = 2.65f;
    const float Down = 3.2f;

    static readonly (ToyMove Move, string Toy)[] Ways =
    [
        (ToyMove.Swell, "MushroomHouse"),
        (ToyMove.Sway, "Palm"),
        (ToyMove.Bob, "SailBoat"),
        (ToyMove.Hop, "Penguin"),
        (ToyMove.Flip, "Whale"),
        (ToyMove.Twirl, "Guard"),
        (ToyMove.Ring, "PhoneBox"),
        (ToyMove.Rev, "Tractor"),
        (ToyMove.Drop, "HayBales"),
        (ToyMove.Rise, "SkullRock"),
        (ToyMove.Unfold, "Tent"),
        (ToyMove.Fly, "Helicopter"),
    ];

    readonly List<(IslandToy Toy, ToyMove Move, float Time)> _toys = [];

    public MovesPage()
    {
        Add(
            new Canvas
            {
                Order = -1,
                FillsWindow = true,
                Children =
                [
                    new Widget
                    {
                        Anchor = Anchor.Fill,
                        Picture = new Plain(),
                        Color = Color.Rgb(0xCDE6FF),
                    },
                ],
            }
        );
        var camera = Add(new Camera { Angles = new(38, 0, 0), Size = Down * Ways.Length / 2 });
        // Camera and toys are turned by the same rotation, so the grid faces the camera squarely
        // in spite of the tilt. The middle of the grid is at x = 2.65 * 7 / 2 = 9.275 and y = -3.2
        // * 11 / 2 = -17.6, here raised by 0.6.
        camera.Position = Vector3.Transform(new(Across * (Moments - 1) / 2, -Down * (Ways.Length - 1) / 2 + 0.6f, -60), camera.Rotation);
        var ground = new IslandGround(new());
        for (int way = 0; way < Ways.Length; way++)
        for (int moment = 0; moment < Moments; moment++)
        {
            var toy = Add(new IslandToy(new() { Toy = Ways[way].Toy, Scale = 0.62f }, ground, new()));
            toy.Position = Vector3.Transform(new(Across * moment, -Down * way, 0), camera.Rotation);
            // The cast comes before the division, so the times run evenly from 0 over 1/7 and 2/7
            // to 1.
            _toys.Add((toy, Ways[way].Move, (float)moment / (Moments - 1)));
        }
    }

    protected override void Started() => _toys.ForEach(item => item.Toy.Stand(item.Move, item.Time, 1));
}
