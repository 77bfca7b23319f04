namespace TessaSort.Services;

/// <summary>Small advertisements at the lower edge of the window.</summary>
public interface IBanners
{
    /// <summary>Shows one, as soon as there is one.</summary>
    /// <param name="paid">Hears of each that has earned something.</param>
    void Show(string placement, Action<AdInfo> paid);

    void Hide();
}
