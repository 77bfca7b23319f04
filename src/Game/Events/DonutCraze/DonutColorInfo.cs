using TessaSort.Engine.Pictures;

namespace TessaSort.Events;

/// <summary>A kind of donut.</summary>
/// <param name="Type">Its number, by which it is kept.</param>
/// <param name="Icing">What splashes when it lies in the wrong place.</param>
public sealed record DonutColorInfo(int Type, Picture Sprite, Color Icing);
