using System.Text.Json.Serialization;

namespace TessaSort.Offers;

/// <summary>
/// Something that is sold to a player for a while, in one step or in several. A document says what there is; what runs is a copy of that,
/// which knows where it stands.
/// </summary>
public record IAPOffer
{
    public string Id = "";

    /// <summary>What its records are kept under. Offers of one tag are the same to the player; one without stands for itself.</summary>
    [JsonInclude]
    public string Tag
    {
        get => field.Length > 0 ? field : Id;
        init;
    } = "";
    public List<IAPOfferData> Items = [];

    [JsonIgnore]
    public int CurrentIndex;

    /// <summary>When it is over, in seconds since 1970; 0 for never.</summary>
    [JsonIgnore]
    public int ExpiryTime;

    [JsonIgnore]
    public GameOfferType Type;

    /// <summary>The entry by which the player got it.</summary>
    [JsonIgnore]
    public GameOfferData GameOfferData = new();

    [JsonIgnore]
    public IIAPOffer? Listener;

    /// <summary>The step at which it stands, or null after the last one.</summary>
    public IAPOfferData? Item => Items.ElementAtOrDefault(CurrentIndex);
}
