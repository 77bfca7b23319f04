/*
 * Checks when `HardLevelTagConfig` marks a level as hard, and when it says so of the level before.
 */
using TessaSort.Board;

namespace TessaSort.Tests.Board;

public sealed class HardLevelTagConfigTests
{
    /// <summary>
    /// A `MaxLevel` of 0 sets no upper end, while 20 shuts out level 21 and -1 everything here.
    /// Level 5 is listed but lies below `MinLevel`.
    /// </summary>
    [Theory]
    [InlineData(20, 0, true, false)]
    [InlineData(21, 0, false, true)]
    [InlineData(21, 20, false, false)]
    [InlineData(20, -1, false, false)]
    [InlineData(5, 0, false, false)]
    public void A_hard_level_is_marked_inside_the_window_and_remembered_after_it(int level, int maxLevel, bool isHard, bool wasHard)
    {
        DBManager.Open(new());
        var text = new DBString("tag", DBCollection.RemoteConfig);
        text.SetValue($$"""{"IsEnabled":true,"IsFeatureEnabled":true,"MinLevel":10,"MaxLevel":{{maxLevel}},"HardLevels":[5,20]}""");
        var config = new HardLevelTagConfig(text, new(level));
        Assert.Equal((isHard, wasHard), (config.IsHardLevel, config.WasPreviousLevelHard));
    }
}
