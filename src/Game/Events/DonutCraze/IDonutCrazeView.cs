namespace TessaSort.Events;

/// <summary>The event's screen, as its donuts see it.</summary>
public interface IDonutCrazeView
{
    /// <summary>The player taps a donut in the tray.</summary>
    void PlacePiece(DonutCrazeTrayItem item);

    /// <summary>He taps one on the row.</summary>
    void ReturnPiece(DonutCrazeTrayItem item);
}
