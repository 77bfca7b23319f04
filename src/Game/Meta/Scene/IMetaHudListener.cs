namespace TessaSort.Meta;

/// <summary>What the list of all worlds asks of the place where they are seen.</summary>
public interface IMetaHudListener
{
    /// <summary>Of the world that is seen.</summary>
    string GetWorldName();

    /// <summary>The list lies over the world now.</summary>
    void ScrollViewOpened();

    /// <summary>Shows a world of the list.</summary>
    /// <param name="canGoToScrollView">Hears true when it cannot be shown, and the list has to come back.</param>
    void MetaWorldOpened(int index, Action<bool> canGoToScrollView);

    /// <summary>Back to the world that is being built.</summary>
    void MetaWorldClosed(bool hideWorld);
}
