/*
 * Carries finished JSON through the serializer by a converter of its own, so that it is not
 * written as a quoted string.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace TessaSort.Services;

/// <summary>A part of a report that is written already.</summary>
[JsonConverter(typeof(AsItIs))]
public sealed record JsonText(string Text)
{
    sealed class AsItIs : JsonConverter<JsonText>
    {
        public override JsonText Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            new(JsonDocument.ParseValue(ref reader).RootElement.GetRawText());

        /// <summary>
        /// Nothing checks the text here: it must be one whole JSON value.
        /// </summary>
        public override void Write(Utf8JsonWriter writer, JsonText value, JsonSerializerOptions options) =>
            writer.WriteRawValue(value.Text, skipInputValidation: true);
    }
}
