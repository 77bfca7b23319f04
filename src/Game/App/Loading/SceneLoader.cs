using TessaSort.Engine.Routines;

namespace TessaSort.App;

/// <summary>Brings scenes in and lets them go, and tells the loading overlay how far they are.</summary>
public static class SceneLoader
{
    // The overlay never just flashes by.
    const float LeastSeconds = 0.2f;
    const float Almost = 0.9f;

    /// <summary>
    /// Loads a scene beside those that are there. Without <see cref="Loading.Init"/> since the last one it does nothing.
    /// </summary>
    public static IEnumerator<Wait> Load(int scene)
    {
        if (Loading.SceneProgress >= 1)
            yield break;
        var world = Statics.Device.World;
        double earliest = world.Clock.Real + LeastSeconds;
        var load = world.Scenes.Load(scene);
        while (!load.IsOver || world.Clock.Real < earliest)
        {
            Loading.SceneProgress = load.Progress * Almost;
            yield return Wait.Frame;
        }
        world.Scenes.Activate(scene);
        Loading.SceneProgress = 1;
    }

    /// <summary>Lets a scene go. Of two with the same number it is the older one.</summary>
    public static void UnloadScene(int scene) => Statics.Device.World.Scenes.Unload(scene);
}
