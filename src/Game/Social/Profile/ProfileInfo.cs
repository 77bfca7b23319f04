using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Social;

/// <summary>Something that a player can show himself with: a face, a frame, a badge.</summary>
public abstract class ProfileInfo
{
    public abstract InfoType ProfileInfoType { get; }

    public UnlockType UnlockingType { get; init; }

    /// <summary>The level at which it opens.</summary>
    public int UnlockAmount { get; init; }

    /// <summary>Set once it is the player's, where <see cref="UnlockingType"/> asks for that.</summary>
    public Bool? UnlockVariable { get; init; }

    /// <summary>What a player reads on it who does not have it yet.</summary>
    public LocalizationKeywords? LockTextKeyword { get; init; }

    /// <summary>The colour that goes with it.</summary>
    public Color NotchColor { get; init; } = Color.White;

    /// <summary>Makes the moving one, which lies in the place of <see cref="ImageSprite"/> and is as large.</summary>
    public Func<Widget>? Template { get; init; }

    /// <summary>Square. What goes round a face has its hole in the middle.</summary>
    public Picture ImageSprite
    {
        get => field ??= Drawing();
        init;
    }

    /// <summary>Makes the picture when it is first seen: few players see all that there is.</summary>
    public Func<Picture> Drawing { get; init; } = static () => throw new InvalidOperationException("It has no picture.");
}
