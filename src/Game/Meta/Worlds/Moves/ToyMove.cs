namespace TessaSort.Meta;

/// <summary>A way to move, for any toy: with all its might when it is finished, and a little ever after.</summary>
public enum ToyMove
{
    /// <summary>Keeps still. Its parts may move.</summary>
    Rest,

    /// <summary>Swells like dough.</summary>
    Swell,

    /// <summary>Leans from side to side, as trees do.</summary>
    Sway,

    /// <summary>Lies on the water.</summary>
    Bob,

    Hop,

    /// <summary>Hops, and turns over in the air.</summary>
    Flip,

    /// <summary>Turns once round.</summary>
    Twirl,

    /// <summary>Shakes as a bell does.</summary>
    Ring,

    /// <summary>Starts its engine, and stands up on its rear wheels.</summary>
    Rev,

    /// <summary>Goes up, and falls heavily on its place.</summary>
    Drop,

    /// <summary>Grows out of the ground.</summary>
    Rise,

    /// <summary>Opens from a small thing into a large one.</summary>
    Unfold,

    /// <summary>Flies a small round.</summary>
    Fly,
}
