using TessaSort.App;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>The way to the missions of the week. It counts what waits there for the player's tap.</summary>
sealed class WeeklyQuestButton : GameEventButtonBase
{
    readonly QuestsContent _content;

    public WeeklyQuestButton(QuestsContent content)
        : base("weekly_quest_mm_icon")
    {
        _content = content;
        (Title, Sentence) = (WeeklyQuestTitle, WeeklyQuestCompleteTasks);
        (Toy, Ground) = (MissionToys.List, Color.Rgb(0xA66BF5));
        Show();
    }

    protected override string Placement => "weekly_quest_mm_icon";

    protected override void ButtonPressed()
    {
        // A chest may have come under the finger, and wants to be seen first.
        if (_content.CanOpenView)
            WeeklyQuestView.Create(_content, Show);
    }

    protected override void UpdateTimer()
    {
        _content.WeeklyQuestSystem.CheckGamePlayTime();
        Show();
        base.UpdateTimer();
    }

    void Show()
    {
        var run = _content.WeeklyQuestSystem.SaveData;
        int waiting = run.ClaimsCount + _content.WeeklyQuestSystem.GetCurrentWeekRewards().Count(run.IsPending);
        (ExpiryTime, Value, Most, News) = (run.ExpiryTime, run.StarsCollected, run.TotalStars, waiting);
        IsOwing = waiting > 0;
        if (run.IsNewQuest)
            State = MainMenuButtonState.New;
        else if (State == MainMenuButtonState.New)
            State = MainMenuButtonState.Running;
    }
}
