using TessaSort.Engine.Routines;

namespace TessaSort.App;

/// <summary>Brings scenes in and lets them go, and tells <see cref="Loading"/> how far they are.</summary>
public static class SceneLoader
{
    const float Almost = 0.9f;

    /// <summary>
    /// Loads a scene beside those that are there. Without <see cref="Loading.Init"/> since the last one it does nothing.
    /// </summary>
    public static IEnumerator<Wait> Load(int scene)
    {
        if (Loading.SceneProgress >= 1)
            yield break;
        var scenes = Statics.Device.World.Scenes;
        var load = scenes.Load(scene);
        while (!load.IsOver)
        {
            Loading.SceneProgress = load.Progress * Almost;
            yield return Wait.Frame;
        }
        scenes.Activate(scene);
        Loading.SceneProgress = 1;
    }

    /// <summary>Lets a scene go. Of two with the same number it is the older one.</summary>
    public static void UnloadScene(int scene) => Statics.Device.World.Scenes.Unload(scene);
}
