using System.Numerics;

namespace TessaSort.Collections;

/// <summary>Where a die is at a moment of its throw.</summary>
readonly record struct RecordedFrame(Vector3 Position, Quaternion Rotation);
