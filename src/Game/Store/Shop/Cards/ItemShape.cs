namespace TessaSort.Store;

/// <summary>How much room a card in the store has.</summary>
public enum ItemShape
{
    /// <summary>One in a line, with all that it brings.</summary>
    Large,

    /// <summary>Three in a line.</summary>
    Small,

    /// <summary>The same without a word: its picture and its price.</summary>
    Flat,

    /// <summary>On the card of a popup.</summary>
    Strip,
}
