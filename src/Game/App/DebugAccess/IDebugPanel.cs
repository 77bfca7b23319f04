namespace TessaSort.App;

/// <summary>Where developers change what they like. Only a build for them (<c>DEBUG</c>) creates one.</summary>
public interface IDebugPanel
{
    /// <summary>Fills it; more than once does nothing.</summary>
    void Initialize();

    void Show();
}
