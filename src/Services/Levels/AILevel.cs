namespace TessaSort.Services;

/// <summary>A level that the level service keeps, with what designers think of it. Its fields are their stored form.</summary>
public sealed class AILevel
{
    /// <summary>The level itself, as <c>LevelConfig</c> writes it.</summary>
    public string Json = "";
    public int Id;

    /// <summary>The places of two ratings among their options: 0 is none yet, and 1 says that the level is faulty.</summary>
    public int SymmetryScore;
    public int MechanicsScore;
    public int IsStar;
    public int IsDeleted;

    /// <summary>A <see cref="Services.SimulationDetails"/> as JSON.</summary>
    public string SimulationDetails = "";

    /// <summary>The service's own, which only comes back to it.</summary>
    public string ThresholdDetails = "";

    /// <summary>The name of the level from which this one was made.</summary>
    public string ReferenceLevelId = "";

    /// <summary>Who rated it last.</summary>
    public string UpdatedBy = "";

    /// <summary>A <see cref="Services.SimilarityDetails"/> as JSON.</summary>
    public string SimilarityDetails = "";
    public float LevelRaterScore;

    /// <summary>With all its fields, for who changes one.</summary>
    public AILevel Copy() => (AILevel)MemberwiseClone();
}

/// <summary>How often a level was played by machine, and how that went.</summary>
public sealed class SimulationDetails
{
    public const float Running = -1;
    public const float Failed = -2;

    /// <summary><see cref="Running"/> and <see cref="Failed"/> stand for no result.</summary>
    public float Attempts;
    public float Pass;
    public float Fail;
    public string FailRate = "";
}

/// <summary>How much a level has in common with the one that is most like it.</summary>
public sealed class SimilarityDetails
{
    public int TotalCells;
    public int MisMatchedCells;

    /// <summary>In percent.</summary>
    public float MatchRatio;
}
