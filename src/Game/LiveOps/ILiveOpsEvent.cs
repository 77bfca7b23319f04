using TessaSort.App;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;

namespace TessaSort.LiveOps;

/// <summary>
/// A timed event as the rest of the game sees it. It says whether it has something for the player today, brings its button, has its turn
/// when the main menu opens, and hears how levels end. Whatever fails in it is logged, and all others go on.
/// </summary>
public interface ILiveOpsEvent
{
    GameEventType Type { get; }

    /// <summary>What it is, wherever it is met.</summary>
    Picture Icon { get; }

    /// <summary>It could begin now: it is on, the player is far enough, and he has not just had it.</summary>
    /// <param name="isItsDay">The schedule has it today, which means nothing to those that go by days of their own.</param>
    bool CanStart(bool isItsDay);

    /// <summary>The weekdays that its own document has; null for what goes by other days.</summary>
    IReadOnlyCollection<DayOfWeek>? Days => null;

    /// <summary>The player is in it. It runs to its own end, also when its days in the schedule are over.</summary>
    bool IsActive { get; }

    /// <summary>The player has won something in it that he has yet to take. Until then it keeps its button and its turn, whatever else holds.</summary>
    bool IsOwing => false;

    /// <summary>It has gone on or ended, and the player is to see how before anybody invites him to something else.</summary>
    bool HasNews => false;

    /// <summary>It is on, but not yet for this player.</summary>
    bool CanShowAsLocked(bool isItsDay) => false;

    int UnlockLevel => 0;

    /// <summary>What a lost level would cost, as in "x3"; nothing while nothing is at stake.</summary>
    string Stake => "";

    /// <summary>Its way in from the main menu, made anew each time the menu opens.</summary>
    MainMenuButton? MakeButton(bool isLocked);

    /// <summary>The main menu opens, and shows nothing yet.</summary>
    void MainMenuInit(bool isLevelComplete) { }

    /// <summary>Its turn in the main menu, to invite the player or to show him what has happened.</summary>
    /// <param name="isLevelComplete">He comes from a level that he has won.</param>
    IEnumerator<Wait> MainMenuStart(bool isLevelComplete);

    /// <summary>Hears of an end also when nobody can say what day it is.</summary>
    bool HearsWithoutTime(LevelEnd end) => false;

    void LevelComplete() { }

    /// <summary>The board is full. The player may still go on, be it after he has ended the game: what is lost then is to be kept.</summary>
    void LevelFailStart() { }

    void LevelRevive() { }

    /// <summary>The level is lost for good, or given up.</summary>
    void LevelFail() { }
}
