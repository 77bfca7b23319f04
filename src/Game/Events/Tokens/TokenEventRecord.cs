using TessaSort.LiveOps;

namespace TessaSort.Events;

/// <summary>A player's run through an event with tokens.</summary>
public abstract class TokenEventRecord<TRules> : GameEventRecord<TRules>
    where TRules : TokenEventRules, new()
{
    /// <summary>The event was over, and the player was asked to use what he has left.</summary>
    public bool HasHadFinalChance;

    /// <summary>Where he is, from 0; as many as there are when all are finished.</summary>
    public abstract int Stage { get; }

    public abstract int StagesCount { get; }

    public bool HasCompletedAllStages => Stage >= StagesCount;

    /// <summary>The tokens that he has, and those that he may take back.</summary>
    public virtual int TokensLeft => Tokens;

    /// <summary>So many tokens may finish the stage.</summary>
    public abstract int TokensNeeded { get; }

    public bool HasEnoughTokens => !HasCompletedAllStages && TokensLeft >= TokensNeeded;

    /// <summary>With what he has left he can get somewhere.</summary>
    public virtual bool CanGoOn => HasEnoughTokens;

    /// <summary>The tokens that he has.</summary>
    internal abstract ref int Tokens { get; }

    /// <summary>All tokens that he was given in this run.</summary>
    internal abstract ref int TokensCollected { get; }

    /// <summary>Tokens that were left, and have become a booster.</summary>
    internal abstract ref int TokensConverted { get; }

    public void AddTokens(int count)
    {
        Tokens += count;
        TokensCollected += count;
        Progress += count;
    }

    /// <summary>He takes back all that may come back.</summary>
    public virtual void TakeTokensBack() { }
}
