namespace TessaSort.Store;

/// <summary>How much room a card in the store has.</summary>
public enum ItemShape
{
    /// <summary>One in a line, with all that it brings.</summary>
    Large,

    /// <summary>The same, and it stands out among all others.</summary>
    Offer,

    /// <summary>Three in a line.</summary>
    Small,

    /// <summary>The same without a word: its picture and its price.</summary>
    Flat,

    /// <summary>One in a line, with its name.</summary>
    Line,

    /// <summary>On the card of a popup.</summary>
    Strip,
}
