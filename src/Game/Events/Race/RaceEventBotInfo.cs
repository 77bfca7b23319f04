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

    /// <summary>How many of his dice have won him a level.</summary>
    public int DiceRolls;
    public AvatarType AvatarType = AvatarType.Female;

    /// <summary>What he has to roll more than.</summary>
    public int WinPercentage = 50;

    /// <summary>Where he came in; 0 while he drives.</summary>
    public int FinishedIndex;
    public int LevelsInRace = RaceEventInfo.UsualLevels;
    public int MaxDiceRolls = 20;

    /// <summary>Seconds between two of them.</summary>
    public int TimeForDiceRoll = 800;

    /// <summary>Nobody drives backwards, whatever happens to the clock.</summary>
    public void SetScore(int score) => Score = Math.Max(Score, Math.Min(score, Math.Min(LevelsInRace, TargetScore)));

    /// <param name="index">His place among the four: the same dice fall for it each time.</param>
    /// <param name="seconds">Since the start.</param>
    /// <param name="ghostScore">How far the ghost is.</param>
    public void UpdateScore(int index, int seconds, int ghostScore)
    {
        if (DiceRolls > TargetScore || TimeForDiceRoll <= 0)
            return;
        int wins = 0;
        int last = Math.Min(seconds / TimeForDiceRoll, MaxDiceRolls);
        for (int roll = DiceRolls; roll < last; roll++)
        {
            bool mayWin = ghostScore >= LevelsInRace || Score < ghostScore - 1;
            if (!mayWin || Noise.Random(roll, index, 0, Sides) <= WinPercentage)
                continue;
            SetScore(Score + 1);
            wins++;
        }
        DiceRolls += wins;
    }
}
