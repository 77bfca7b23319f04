namespace TessaSort.Events;

/// <summary>
/// The player's run through the donut craze, and its rules. Each stage hides a row of donuts, no two of them alike. He lays one after the other;
/// a full row is judged, what is right stays, and he tries again with the rest. Donuts go by their numbers in <see cref="DonutColorConfig"/>.
/// </summary>
public sealed class DonutCrazeSaveData : TokenEventRecord<DonutCrazeRemoteData>
{
    /// <summary>No donut.</summary>
    public const int None = -1;

    const int StartingDonuts = 3;

    // Enough for a first box, even if the first row is wrong.
    const int TutorialDonuts = 5;

    // The first row shows a player what right is, and what wrong is.
    static readonly float[] TutorialProbabilities = [1, 0, 0];

    /// <summary>From 1; beyond the last one when all are solved.</summary>
    public int CurrentLevel = 1;

    /// <summary>What he has to lay.</summary>
    public int DonutsCount = StartingDonuts;

    /// <summary>All that he was given in this run.</summary>
    public int CollectedDonuts;

    /// <summary>All that he has laid in this run.</summary>
    public int CurrentDonutsUsed;

    /// <summary>Donuts that were left and have become a booster.</summary>
    public int ConvertedDonuts;

    /// <summary>The places of the row.</summary>
    public List<DonutCrazeBoardData> BoardsData = [];

    /// <summary>All rows of the stage, the oldest first; he lays the last one.</summary>
    public List<int[]> Patterns = [];

    public override int Stage => CurrentLevel - 1;

    public override int StagesCount => Rules.StagesCount;

    public int[] CurrentPattern => Patterns[^1];

    /// <summary>Places that he has yet to find.</summary>
    public override int TokensNeeded => BoardsData.Count(static place => !place.MarkedAsCorrect);

    /// <summary>Of those, the ones with a donut.</summary>
    public int DonutsOnRow => Patterns.Count == 0 ? 0 : CurrentPattern.Count(static type => type != None) - BoardsData.Count + TokensNeeded;

    public override int TokensLeft => DonutsCount + DonutsOnRow;

    internal override ref int Tokens => ref DonutsCount;

    internal override ref int TokensCollected => ref CollectedDonuts;

    internal override ref int TokensConverted => ref ConvertedDonuts;

    /// <summary>Deals the stage at which he is.</summary>
    public void NewStageStarted(Random random, bool isTutorial)
    {
        if (HasCompletedAllStages)
            return;
        var chances = Rules.RemoteStageData[CurrentLevel - 1].Probabilities;
        int count = Math.Min(chances.Count, DonutColorConfig.Colors.Count);
        BoardsData = [.. Enumerable.Range(0, count).Select(static _ => new DonutCrazeBoardData())];
        Patterns = [Empty(count)];
        if (isTutorial)
        {
            DonutsCount = Math.Max(DonutsCount, TutorialDonuts);
            return;
        }
        int[] types = [.. Enumerable.Range(1, count)];
        random.Shuffle(types);
        for (int i = 0; i < count; i++)
            if (chances[i] < 0)
                BoardsData[i].CorrectPiece = types[i];
    }

    /// <summary>Lays a donut on the first free place. Which one belongs there may only be decided now.</summary>
    /// <returns>The place, or -1 when nothing was laid.</returns>
    public int PiecePlaced(int type, Random random, bool isTutorial)
    {
        if (HasCompletedAllStages || DonutsCount < 1 || type < 1 || type > BoardsData.Count || CurrentPattern.Contains(type))
            return None;
        int place = Array.IndexOf(CurrentPattern, None);
        if (place < 0)
            return None;
        int count = CurrentPattern.Count(static laid => laid != None);
        if (BoardsData[place].CorrectPiece == None)
            BoardsData[place].CorrectPiece = Decide(type, ChanceAt(count, isTutorial), random);
        CurrentPattern[place] = type;
        DonutsCount--;
        CurrentDonutsUsed++;
        return place;
    }

    /// <summary>He takes a donut back.</summary>
    /// <returns>False when it does not lie there, or belongs there.</returns>
    public bool PieceReturned(int type)
    {
        int place = Patterns.Count == 0 ? None : Array.IndexOf(CurrentPattern, type);
        if (type == None || place < 0 || BoardsData[place].MarkedAsCorrect)
            return false;
        CurrentPattern[place] = None;
        DonutsCount++;
        CurrentDonutsUsed--;
        return true;
    }

    public override void TakeTokensBack()
    {
        foreach (int type in Patterns.LastOrDefault()?.ToArray() ?? [])
            PieceReturned(type);
    }

    /// <summary>Judges a full row. After a wrong one the next is there, with all that he has found.</summary>
    public DonutCrazeVerdict CheckForCompletion()
    {
        if (HasCompletedAllStages || CurrentPattern.Contains(None))
            return DonutCrazeVerdict.Open;
        bool[] isRight = [.. BoardsData.Select((place, i) => place.CorrectPiece == CurrentPattern[i])];
        bool isRepeated = Patterns.SkipLast(1).Any(earlier => earlier.SequenceEqual(CurrentPattern));
        if (isRepeated && isRight.Contains(false))
        {
            TakeTokensBack();
            return DonutCrazeVerdict.Repeated;
        }
        for (int i = 0; i < isRight.Length; i++)
            BoardsData[i].MarkedAsCorrect = isRight[i];
        if (!isRight.Contains(false))
            return DonutCrazeVerdict.Solved;
        Patterns.Add([.. CurrentPattern.Select((type, i) => isRight[i] ? type : None)]);
        return DonutCrazeVerdict.Wrong;
    }

    static int[] Empty(int count) => [.. Enumerable.Repeat(None, count)];

    float ChanceAt(int count, bool isTutorial) =>
        isTutorial && count < TutorialProbabilities.Length
            ? TutorialProbabilities[count]
            : Rules.RemoteStageData[CurrentLevel - 1].Probabilities.ElementAtOrDefault(count);

    int Decide(int type, float chance, Random random)
    {
        int[] free = [.. Enumerable.Range(1, BoardsData.Count).Where(other => !BoardsData.Exists(place => place.CorrectPiece == other))];
        if (free.Contains(type) && random.NextSingle() < chance)
            return type;
        int[] others = [.. free.Where(other => other != type)];
        return others.Length > 0 ? others[random.Next(others.Length)] : type;
    }
}
