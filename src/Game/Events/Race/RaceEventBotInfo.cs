using TessaSort.App;
using TessaSort.Social;

namespace TessaSort.Events;

/// <summary>One of the player's rivals. He wins by dice, and only while he is behind the ghost, so that the field stays together.</summary>
public sealed class RaceEventBotInfo
{
    const int Sides = 100;

    public string UserName = "";

    /// <summary>How many levels he has won.</summary>
    public int Score;

    /// <summary>How many the player has seen.</summary>
    public int LastShownScore;

    /// <summary>He never wins more.</summary>
    public int TargetScore = RaceEventInfo.UsualLevels;
    public int AvatarId;
    public AvatarType AvatarType = AvatarType.Female;

    /// <summary>He wins a level whenever he rolls more than this, with a die of a hundred sides.</summary>
    public int WinPercentage = 50;

    /// <summary>Where he came in; 0 while he drives.</summary>
    public int FinishedIndex;
    public int LevelsInRace = RaceEventInfo.UsualLevels;

    /// <summary>Seconds between two rolls.</summary>
    public int TimeForDiceRoll = 800;

    /// <summary>Nobody drives backwards, whatever happens to the clock.</summary>
    public void SetScore(int score) => Score = Math.Max(Score, Math.Min(score, Math.Min(LevelsInRace, TargetScore)));

    /// <summary>
    /// A die falls whenever its time has come, also while nobody looks: so he wins at moments of his own, and not whenever the ghost does or the
    /// player comes by.
    /// </summary>
    /// <param name="seconds">Since the start.</param>
    /// <param name="ghostScore">How far the ghost is after so many of them.</param>
    public void UpdateScore(int seconds, Func<int, int> ghostScore)
    {
        int score = 0;
        for (int roll = 1; TimeForDiceRoll > 0 && roll * TimeForDiceRoll <= seconds; roll++)
        {
            int ghost = ghostScore(roll * TimeForDiceRoll);
            bool mayWin = ghost >= LevelsInRace || score < ghost - 1;
            if (mayWin && Noise.Random(roll, TimeForDiceRoll, 0, Sides) > WinPercentage)
                score++;
        }
        SetScore(score);
    }
}
