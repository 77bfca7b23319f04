namespace TessaSort.App;

/// <summary>A screen that answers taps on the header.</summary>
public interface IGlobalView
{
    void CoinsTapped();

    void LivesTapped();
}
