using System.Reflection;
using TessaSort.Economy;
using TessaSort.Engine.Shapes;

namespace TessaSort.Toys;

/// <summary>
/// All toys that an island's recipe may name: what the classes beside this one make, each by the name of its method. A toy is made when it is
/// first asked for, and kept for as long as it is seen somewhere.
/// </summary>
static class ToyShelf
{
    // How coarse a toy may be: on an island that fills a phone, and on one among many.
    const float Near = 2;
    const float Far = 5;

    static readonly Dictionary<string, Func<Figure>> Makers = new(
        new[]
        {
            typeof(Airfield),
            typeof(Bosporus),
            typeof(Camp),
            typeof(Canals),
            typeof(Corsairs),
            typeof(Dinos),
            typeof(Fair),
            typeof(Fields),
            typeof(Fjord),
            typeof(Gardens),
            typeof(Harbour),
            typeof(Hellas),
            typeof(London),
            typeof(Moons),
            typeof(Nile),
            typeof(Orchestra),
            typeof(Paris),
            typeof(Prairie),
            typeof(Roads),
            typeof(Sands),
            typeof(Skyline),
            typeof(Snows),
            typeof(Spells),
            typeof(Surf),
            typeof(Sweets),
            typeof(Tales),
            typeof(Works),
        }
            .SelectMany(room => room.GetMethods(BindingFlags.Public | BindingFlags.Static))
            .Where(method => method.GetParameters().Length == 0)
            .Select(method => new KeyValuePair<string, Func<Figure>>(method.Name, Maker(method)))
    )
    {
        ["House"] = () => new(Sights.House) { Mouth = new(0.5f, 2.1f, 0.3f) },
        ["Fountain"] = () => new(Sights.Fountain),
        ["Cloud"] = () => new(Sights.Cloud),
        ["Tree"] = () => new(Plants.GreenTree),
        ["PinkTree"] = () => new(Plants.PinkTree),
        ["Fir"] = () => new(Plants.Fir),
        ["Bush"] = () => new(Plants.Bush),
        ["Flower"] = () => new(Plants.Flower),
    };

    static readonly Dictionary<string, WeakReference<Figure>> Made = [];

    public static bool Has(string name) => Makers.ContainsKey(name);

    public static Figure Find(string name)
    {
        if (Made.TryGetValue(name, out var known) && known.TryGetTarget(out var figure))
            return figure;
        // What the game makes only once, and shows elsewhere too, must not be made roughly.
        _ = (Plants.Bush, Sights.House, Treasures.Coin, Donut.Icings);
        figure = Shape.Roughly(Near, Makers[name]).WithSmall(Shape.Roughly(Far, Makers[name]));
        Made[name] = new(figure);
        return figure;
    }

    static Func<Figure> Maker(MethodInfo method) =>
        method.ReturnType == typeof(Figure) ? method.CreateDelegate<Func<Figure>>() : Simple(method.CreateDelegate<Func<Mesh>>());

    static Func<Figure> Simple(Func<Mesh> maker) => () => new(maker());
}
