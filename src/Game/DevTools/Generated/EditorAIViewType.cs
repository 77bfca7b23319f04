namespace TessaSort.DevTools;

/// <summary>What the browser of generated levels shows.</summary>
public enum EditorAIViewType
{
    Selection = 1,
    Favourite = 2,
    Generation = 3,
    Request = 4,

    /// <summary>The levels of one request or of one test.</summary>
    SelectionWithRequestId = 5,
    TestLevels = 7,
    AILevels = 8,
    EditedLevels = 9,

    /// <summary>What the designer has deleted and may want back.</summary>
    Deleted = 10,
}
