using TessaSort.App;
using TessaSort.Engine.Pictures;

namespace TessaSort.Level;

/// <summary>An event in which the player has something to lose with his level.</summary>
/// <param name="Icon">What it is. Nobody has to draw it before there is something to lose.</param>
/// <param name="GetProgress">How far he has come, as in "x3"; nothing while nothing is at stake.</param>
public sealed record LiveOpsEventInfo(Func<Picture> Icon, Func<string> GetProgress, GameEventType? Type = null);
