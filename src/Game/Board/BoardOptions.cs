/*
 * Fills the debugger menu with the board's switches and a way to enter a level test by name.
 * Choosing a test only stores its name in _testName; a separate action then enters it. The test
 * list is read anew at each use.
 */
using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.Board;

/// <summary>What developers may change about boards, and which levels they play on them.</summary>
sealed class BoardOptions(BoardContent board, Node root)
{
    /// <summary>
    /// A name rather than an index, so the choice still means the same test when the list changes
    /// order.
    /// </summary>
    string _testName = "";

    // There are none unless a remote document describes some.
    List<string> TestNames => board.LevelTestingConfig?.LevelData?.ConvertAll(static test => test.TestName) ?? [];

    /// <summary>
    /// BoardContent calls this in its constructor, before Connect sets LevelTestingConfig; the
    /// lambdas therefore look it up when used.
    /// </summary>
    public void AddTo(DebuggerOptions options)
    {
        const string tests = "Level Test Config";
        // IndexOf gives -1 while no listed test is chosen, which shows as 0.
        options.CreateIntOption("Select Test", () => Math.Max(0, TestNames.IndexOf(_testName)), SelectTest, category: tests);
        options.CreateTextOption("Current Test Name", () => _testName, tests);
        options.CreateAction("Enter Test", () => board.LevelTestingConfig?.TryForceEnterTest(_testName), category: tests);

        // Only for testers: who chooses another catalog by mistake loses his way in it.
        if (board.App.DebuggerValidUsers.IsTester)
        {
            var catalogs = board.CatalogDebuggerOption;
            options.CreateTextOption("Dev Catalog", board.DevCatalog.GetValue);
            options.CreateIntOption("CatalogId", () => catalogs.ActiveCatalogId, id => catalogs.ActiveCatalogId = id);
        }
        options.CreateBoolOption("EnableTestCatalog", board.EnableTestCatalog);
        options.CreateBoolOption("HintsEnabled", board.HintsEnabled);
        options.CreateBoolOption("ShowAdRevenueLogs", board.ShowAdRevenueLogs);
        options.CreateBoolOption("IsNewClaustrophobiaDefEnabled", board.IsNewClaustrophobiaDefEnabled, "Gameplay");
        options.CreateBoolOption("KeepDarkMode", board.KeepDarkMode, "Utilities");
        // The ground is searched for at the press; without one nothing happens.
        options.CreateAction("ShowGreenScreen", () => root.Find<Ground>()?.ShowGreenScreen(), category: "Utilities");
    }

    void SelectTest(int index)
    {
        // With three names, index 7 picks the third; an empty list leaves the earlier choice.
        if (TestNames is { Count: > 0 } names)
            _testName = names[Math.Clamp(index, 0, names.Count - 1)];
    }
}
