using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.Offers;

/// <summary>Shows a piggy above the interface, where a widget is, and as large as that is at the moment.</summary>
sealed class PiggyStand : Node, IFrameEnd
{
    const int PiggyLayer = 25;
    const float Tilt = 24;
    const float Depth = 50;

    readonly SolidLayer _solid = new(PiggyLayer, Tilt) { Order = 100 };
    readonly Node _stand = new();
    readonly Widget _place;

    /// <param name="size">How many hundred units of the canvas one of its own takes.</param>
    public PiggyStand(Widget place, float size, bool isSuper)
    {
        (_place, Size) = (place, size);
        Piggy = new(isSuper);
        _stand.Angles = _solid.Upright;
        _stand.Add(Piggy);
        _solid.Add(_stand);
        Add(_solid);
    }

    public Piggy Piggy { get; }

    public float Size { get; }

    public Vector2 Place => _place.Middle;

    /// <summary>Its camera, for what else happens beside it.</summary>
    public Node Ground => _stand;

    void IFrameEnd.FrameEnd()
    {
        _stand.Position = SolidLayer.Place(_place.Middle, Depth);
        _stand.Scale = new(Size * _place.Transform.M22);
    }
}
