using TessaSort.App;

namespace TessaSort.Quests;

/// <summary>How far the player is in a mission of the week.</summary>
public sealed class WeeklyQuestMissionSaveData
{
    /// <summary>On the way to the next completion.</summary>
    public int CollectedCount;
    public int RequiredCount;
    public int TimesCompleted;
    public int TimesRequired;
    public int MissionId;
    public int StarsCount;
    public WeeklyQuestMissionType MissionType;
    public WeeklyQuestMissionSubType MissionSubType;
    public WeeklyQuestMissionState CurrentState;

    /// <summary>How much of it the player has seen on its card.</summary>
    public int FillBarProgress;

    /// <summary>What its bar counts: how often it was done, or if once is enough, what is collected.</summary>
    public int Progress => TimesRequired > 1 ? TimesCompleted : CollectedCount;

    /// <summary>With which its bar is full.</summary>
    public int Goal => TimesRequired > 1 ? TimesRequired : RequiredCount;

    /// <summary>As in "7/10". Playing time is said in minutes.</summary>
    public string TextOf(int progress) =>
        TimesRequired > 1
            ? $"{progress}/{TimesRequired}"
            : $"{WeeklyQuestMissionDescriptions.Number(MissionType, progress)}/{WeeklyQuestMissionDescriptions.Number(MissionType, RequiredCount)}";

    /// <summary>Of all that it asks for.</summary>
    public int PercentDone =>
        IsInProgress ? (int)(100L * (TimesCompleted * (long)RequiredCount + CollectedCount) / (TimesRequired * (long)RequiredCount)) : 100;

    /// <summary>There is more of it than the player has seen. Of time that goes by, a minute is worth a look.</summary>
    public bool HasNews =>
        MissionType == WeeklyQuestMissionType.GameplayTime && IsInProgress
            ? Progress / 60 != FillBarProgress / 60
            : Progress != FillBarProgress;

    public bool IsInProgress => CurrentState == WeeklyQuestMissionState.InProgress;

    public bool Fits(WeeklyQuestMissionType type, WeeklyQuestMissionSubType subType) =>
        MissionType == type && (MissionSubType == subType || MissionSubType == WeeklyQuestMissionSubType.Any);

    /// <summary>Something was collected for it. What is too much counts for the next completion, and each time completes it once at most.</summary>
    public void Collect(int collected)
    {
        CollectedCount = collected;
        if (CollectedCount < RequiredCount)
            return;
        TimesCompleted++;
        if (TimesCompleted < TimesRequired)
            CollectedCount -= RequiredCount;
        else
            (CurrentState, CollectedCount) = (WeeklyQuestMissionState.Claim, RequiredCount);
    }
}
