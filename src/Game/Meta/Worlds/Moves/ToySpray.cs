namespace TessaSort.Meta;

/// <summary>What comes out of a toy now and then, and in plenty when it is finished.</summary>
public enum ToySpray
{
    None,

    /// <summary>From chimneys, kettles and hot springs.</summary>
    Smoke,

    Water,

    /// <summary>From a fire.</summary>
    Sparks,

    /// <summary>A lamp flares up.</summary>
    Light,

    /// <summary>Somebody sings or plays.</summary>
    Notes,

    /// <summary>Petals and leaves.</summary>
    Petals,

    Hearts,

    Popcorn,

    /// <summary>Something glitters.</summary>
    Stars,
}
