namespace TessaSort.Collections;

/// <summary>A card that the player has.</summary>
public sealed class CardUserData
{
    public string CardName = "";
    public int Count;

    /// <summary>He has looked at it in his album.</summary>
    public bool HasSeen;
}
