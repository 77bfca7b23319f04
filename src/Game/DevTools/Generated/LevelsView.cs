using TessaSort.Services;

namespace TessaSort.DevTools;

/// <summary>Which levels a designer looks at. It goes with its request, so that a late answer still finds its place.</summary>
public sealed record LevelsView(EditorAIViewType Type, int RequestId = 0, int TestId = 0)
{
    public const int LIMIT_PER_PAGE = 200;

    /// <summary>What he searches for among them. What was found is never served again.</summary>
    public SearchData? Search { get; init; }

    public string KeyOf(int page) =>
        Type switch
        {
            EditorAIViewType.Favourite => $"favourites_{page}",
            EditorAIViewType.AILevels => $"ai_levels_{page}",
            EditorAIViewType.EditedLevels => $"edited_levels_{page}",
            _ => $"selection_{page}_{RequestId}_{TestId}",
        };

    public FetchLevelParams ParamsOf(int page) =>
        new()
        {
            Page = page,
            Limit = LIMIT_PER_PAGE,
            RequestId = RequestId,
            TestId = TestId,
            Star = Type == EditorAIViewType.Favourite ? 1 : 0,
            LevelType = Type switch
            {
                EditorAIViewType.AILevels => 1,
                EditorAIViewType.EditedLevels => 2,
                _ => 0,
            },
            SymmetryScore = Search?.SymmetryScore ?? 0,
            MechanicsScore = Search?.MechanicsScore ?? 0,
            Types = Search is null ? [] : [.. Search.Type.Select(state => (int)state)],
            GoalType = Search is { GoalType: > 0 } ? $"{(int)Search.GoalType}" : "",
            LevelId = Search?.LevelId ?? 0,
            LevelName = Search?.LevelName ?? "",
        };
}
