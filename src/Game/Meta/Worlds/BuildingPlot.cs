/*
 * Marks a building place with a two-coloured hexagon on the ground and a price tag before it. It
 * starts hidden; Show places it, sizes it and writes the cost, or hides it on null. HasPrice
 * switches the tag alone, so the hexagon can stay while the tag is gone.
 */
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Meta;

/// <summary>Lies under the next thing that can be begun, and says what it costs.</summary>
sealed class BuildingPlot : Node
{
    /// <summary>
    /// Both layers of the lawn share this mesh of size 1, so the scale set in Show directly gives
    /// its size.
    /// </summary>
    static readonly Mesh Plot = Shape.Extrude(0.05f, 0.02f, 0.14f, Outline.Polygon(6, 1));
    static readonly Picture Tile = new Portrait(Pieces.Tile, Paints.Gold, 50, 14);

    readonly Sprite _cost = new()
    {
        FacesCamera = true,
        Order = 3,
        Ahead = 8.1f,
        Position = new(0.25f, 0, 0),
    };

    readonly Node _price;
    readonly Node _lawn = new() { Angles = new(0, 30, 0) };

    public BuildingPlot()
    {
        Visible = false;
        _lawn.Add(new Model { Mesh = Plot, Color = Paints.Gold });
        // Raised by 0.02 so that the gold does not cover it, and narrower, which leaves a gold rim
        // of 0.14.
        _lawn.Add(
            new Model
            {
                Mesh = Plot,
                Color = Rgb(0xFFF6D8),
                Position = new(0, 0.02f, 0),
                Scale = new(0.86f, 1, 0.86f),
            }
        );
        Add(_lawn);
        _price = Add(
            new Node
            {
                Children =
                [
                    new Sprite
                    {
                        Picture = new Plaque(Palette.Current.Dark, Points: false),
                        FacesCamera = true,
                        Order = 2,
                        Ahead = 8,
                        Scale = new(0.8f),
                    },
                    new Sprite
                    {
                        Picture = Tile,
                        Size = new(0.42f),
                        FacesCamera = true,
                        Order = 3,
                        Ahead = 8.1f,
                        Position = new(-0.48f, 0.02f, 0),
                    },
                    _cost,
                ],
            }
        );
    }

    /// <summary>Not while tiles fly: the thing that they build may stand before it.</summary>
    public bool HasPrice
    {
        // Show does not touch this, so a hidden price stays hidden when the plot moves on.
        set => _price.Visible = value;
    }

    /// <summary>Moves under a thing; null takes it away.</summary>
    public void Show(MetaObject? item)
    {
        Visible = item is not null;
        if (item is null)
            return;
        // Only X and Z come from the thing; the height is 0.5 + 0.04 = 0.54, even for one whose
        // foot is higher.
        Position = item.Foot with { Y = IslandGround.Top + 0.04f };
        // Scales the lawn alone, so the price keeps its size under broad things.
        _lawn.Scale = new(item.Breadth, 1, item.Breadth);
        // Towards the viewer, 0.1 past the lawn's size: a breadth of 1 gives -1.1.
        _price.Position = new(0, 0.05f, -item.Breadth - 0.1f);
        // From four digits on the letters shrink to fit the plaque: 999 is written at 44, 1000 at
        // 36.
        _cost.Picture = new Lettering($"{item.Cost}", new(item.Cost < 1000 ? 44 : 36, White));
    }
}
