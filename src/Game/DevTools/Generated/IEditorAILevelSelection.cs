using TessaSort.Services;

namespace TessaSort.DevTools;

/// <summary>What a level's line in the browser asks of it.</summary>
interface IEditorAILevelSelection
{
    void LoadLevel(GeneratedLevel level);

    /// <summary>Changes a level at the service, and here only when that has agreed.</summary>
    void UpdateLevel(AILevel level, Action<AILevel> change);

    void CopyTextToClipboard(GeneratedLevel level);

    /// <summary>Adds a level to the chosen ones, or takes it out again.</summary>
    void Choose(GeneratedLevel level);

    /// <summary>The mouse is over a level, or over none.</summary>
    void Point(GeneratedLevel? level);
}
