using System.Text.Json;
using System.Text.Json.Serialization;

namespace TessaSort.Offers;

/// <summary>A kind that only later versions of the game know by its name is none here, and the rest of its document counts.</summary>
sealed class KnownOfferType : JsonConverter<GameOfferType>
{
    const GameOfferType None = (GameOfferType)(-1);

    public override GameOfferType Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.Number ? (GameOfferType)reader.GetInt32()
        : Enum.TryParse<GameOfferType>(reader.GetString(), ignoreCase: true, out var known) ? known
        : None;

    public override void Write(Utf8JsonWriter writer, GameOfferType value, JsonSerializerOptions options) =>
        writer.WriteNumberValue((int)value);
}
