namespace TessaSort.Services;

/// <summary>Lets a player say who he is, by an account that he has with somebody else.</summary>
public interface ISignIn
{
    /// <summary>He can have such an account on this machine.</summary>
    bool IsSupported { get; }

    /// <summary>He looks at a sheet within the game's own window, and may take his time.</summary>
    bool IsAsking { get; }

    /// <summary>Asks him. Null: he does not want to, or nobody knows him.</summary>
    /// <exception cref="OperationCanceledException">Nobody waits for his answer any more.</exception>
    Task<SignedIn?> SignIn(CancellationToken cancellation);

    void SignOut();
}
