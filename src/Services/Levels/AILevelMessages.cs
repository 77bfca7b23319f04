namespace TessaSort.Services;

/// <summary>Which levels are wanted; what is 0 or empty does not matter.</summary>
public sealed class FetchLevelParams
{
    public int Page;
    public int Limit;
    public int RequestId;

    /// <summary>Numbers of cell states, of which a level has all.</summary>
    public int[] Types = [];

    /// <summary>The number of a goal.</summary>
    public string GoalType = "";
    public int Star;
    public int SymmetryScore;
    public int MechanicsScore;
    public int TestId;
    public int LevelId;

    /// <summary>1 for generated levels, 2 for those that designers have edited.</summary>
    public int LevelType;
    public string LevelName = "";
}

/// <summary>A page of levels, counted from 1.</summary>
public sealed class AILevelsFetchResponse
{
    public AILevel[] Levels = [];
    public int Pages;
    public int Total;
    public int CurrentPage;
}

/// <summary>Somebody's wish for levels, and what became of it.</summary>
public sealed class AILevelGenerateRequest
{
    public string Status = "";
    public int Id;
    public string Game = "";

    /// <summary>The numbers of the cell states that the levels are to have.</summary>
    public string Params = "";
    public int Count;
    public string CreatedBy = "";
    public string UpdatedAt = "";
    public string CreatedAt = "";
}

public sealed class AILevelGenerateRequests
{
    public List<AILevelGenerateRequest> Requests = [];
}

public sealed class AILevelGenerateResponse
{
    public bool Status;
    public string Params = "";
    public int RequestId;
}

/// <summary>What designers can change of a level without making a new one.</summary>
public sealed class AILevelUpdateRequest
{
    public int LevelId;
    public int SymmetryScore;
    public int MechanicsScore;
    public int IsStar;
    public int IsDeleted;
    public string UpdatedBy = "";
    public string Json = "";
    public float LevelRaterScore;
}

/// <summary>A level that a designer has made from another one.</summary>
public sealed class AILevelUpdateConfigRequest
{
    public string LevelJson = "";
    public string SimulationDetails = "";
    public string ThresholdDetails = "";
    public string ReferenceLevelId = "";
    public bool IsValid;
    public string CreatedBy = "";
    public string SimilarityDetails = "";
    public float LevelRaterScore;
}

public sealed class UpdateLevelConfigResponse
{
    public string Id = "";
}

/// <summary>A play test of chosen levels.</summary>
public sealed class AITestLevelsRequest
{
    public string Game = "";
    public string[] LevelHashs = [];
    public int[] LevelIds = [];
    public string CreatedBy = "";
}

/// <summary>A named test for players of a region. It comes to the same address as <see cref="AITestLevelsRequest"/>, with its levels by their names.</summary>
public sealed class Payload
{
    public string TestName = "";
    public int MaxUsers;
    public string[] LevelIds = [];
    public string[] LevelHashs = [];
    public string Platform = "";
    public string MinimumAppVersion = "";
    public string Region = "";
    public string CreatedBy = "";
    public string Game = "";
}

public sealed class AITestLevelsResponse
{
    public int Id;
    public string CreatedAt = "";
    public string UpdatedAt = "";
    public int Status;
    public string CreatedBy = "";
    public string Name = "";
}

public sealed class AITestLevelsResponses
{
    public List<AITestLevelsResponse> Tests = [];
}
