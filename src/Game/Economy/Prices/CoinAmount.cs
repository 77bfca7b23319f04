using System.Text.Json;
using System.Text.Json.Serialization;

namespace TessaSort.Economy;

/// <summary>Keeps a document's slip of the keyboard from taking coins for a gift, or from giving some for a purchase.</summary>
sealed class CoinAmount : JsonConverter<int>
{
    const int Most = 1_000_000;

    public override int Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        (int)Math.Clamp(reader.GetDouble(), 0, Most);

    public override void Write(Utf8JsonWriter writer, int value, JsonSerializerOptions options) => writer.WriteNumberValue(value);
}
