using TessaSort.App;
using TessaSort.Engine.Pictures;

namespace TessaSort.Level;

/// <summary>An event in which the player has something to lose with his level.</summary>
/// <param name="GetIcon">What it is. Nobody draws it before it is needed.</param>
/// <param name="GetProgress">How far he has come, as in "x3"; nothing while nothing is at stake.</param>
public sealed record LiveOpsEventInfo(Func<Picture> GetIcon, Func<string> GetProgress, GameEventType? Type = null);
