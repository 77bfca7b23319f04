namespace TessaSort.Services;

/// <summary>Small advertisements at the lower edge of the window.</summary>
public interface IBanners
{
    /// <summary>Shows one, as soon as there is one.</summary>
    void Show(string placement);

    void Hide();
}
