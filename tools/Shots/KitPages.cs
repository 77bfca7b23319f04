/*
 * Registers pages that each add a single node to the root of the world. The node is made inside
 * the lambda, so nothing is built until its page is opened.
 */
using TessaSort.Bench;

namespace TessaSort.Shots;

/// <summary>What all screens are made of.</summary>
static class KitPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["board300"] = device => device.World.Root.Add(new FullBoard());
        pages["kit"] = device => device.World.Root.Add(new KitPage());
        pages["kit2"] = device => device.World.Root.Add(new KitPiecesPage());
        pages["text"] = device => device.World.Root.Add(new TextPage());
        pages["texts"] = device => device.World.Root.Add(new TextsPage());
        pages["shapes"] = device => device.World.Root.Add(new ShapesPage());
    }
}
