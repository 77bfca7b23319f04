using TessaSort.LiveOps;

namespace TessaSort.Events;

/// <summary>A player's run through an event with tokens.</summary>
public abstract class TokenEventRecord<TRules> : GameEventRecord<TRules>
    where TRules : TokenEventRules, new()
{
    /// <summary>The event was over, and the player was asked to use what he has left.</summary>
    public bool HasHadFinalChance;

    public abstract bool HasCompletedAllStages { get; }

    /// <summary>Those that he has, and those that he may take back.</summary>
    public virtual int TokensLeft => Tokens;

    /// <summary>With what he has left he can get somewhere.</summary>
    public abstract bool CanGoOn { get; }

    /// <summary>Those that he has.</summary>
    internal abstract ref int Tokens { get; }

    /// <summary>All that he was given in this run.</summary>
    internal abstract ref int TokensCollected { get; }

    /// <summary>Those that were left, and have become a booster.</summary>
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
