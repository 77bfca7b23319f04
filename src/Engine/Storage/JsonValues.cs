/*
 * Converters that decide how numbers, enums and values of unknown shape look in a text; Json puts
 * them into its options. FloatingNumber and Tree work together: the point or exponent that one
 * writes is how the other tells a double from a whole number. EnumNumber makes one Of for each
 * enum type. What a converter cannot read ends in a JsonException, which Json builds on when it
 * tries a text again or logs it.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace TessaSort.Engine.Storage;

/// <summary>Keeps floating numbers apart from whole ones: 5 is written 5.0. What is no number is written as null, and so heals.</summary>
sealed class FloatingNumber<T> : JsonConverter<T>
    where T : struct, IFloatingPointIeee754<T>
{
    /// <summary>
    /// TryParse may give infinity for a number that is too large, such as 1e39 for a float, so
    /// IsFinite refuses that as well. A null is refused too, and has to be out of the text before.
    /// </summary>
    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        T.TryParse(reader.ValueSpan, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && T.IsFinite(value)
            ? value
            : throw new JsonException();

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
    {
        if (!T.IsFinite(value))
        {
            writer.WriteNullValue();
            return;
        }
        // The longest double takes 24 bytes, as in -1.7976931348623157E+308, so there is also room
        // for ".0".
        Span<byte> text = stackalloc byte[32];
        value.TryFormat(text, out int length, default, CultureInfo.InvariantCulture);
        // 5 has neither and becomes 5.0; 1E+20 already cannot be taken for a whole number.
        if (text[..length].IndexOfAny((byte)'.', (byte)'E') < 0)
        {
            ".0"u8.CopyTo(text[length..]);
            length += 2;
        }
        writer.WriteRawValue(text[..length], skipInputValidation: true);
    }
}

/// <summary>Writes enums as numbers, and also reads their names.</summary>
sealed class EnumNumber : JsonConverterFactory
{
    /// <summary>
    /// Of copies the bits of an int, so enums of another size must stay out. Those with a converter
    /// of their own are left to it, since converters in the options would go before the one on the
    /// type.
    /// </summary>
    public override bool CanConvert(Type type) =>
        type.IsEnum && type.GetEnumUnderlyingType() == typeof(int) && !type.IsDefined(typeof(JsonConverterAttribute), inherit: false);

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Of<>).MakeGenericType(type))!;

    sealed class Of<T> : JsonConverter<T>
        where T : struct, Enum
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Number
                ? Unsafe.BitCast<int, T>(reader.GetInt32())
                : ReadAsPropertyName(ref reader, type, options);

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WriteNumberValue(Unsafe.BitCast<T, int>(value));

        /// <summary>
        /// TryParse also takes digits. So a key without a name comes back: WriteAsPropertyName
        /// turns an undefined 7 into "7", and this reads it as 7.
        /// </summary>
        public override T ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            Enum.TryParse<T>(reader.GetString(), ignoreCase: true, out var value) ? value : throw new JsonException();

        public override void WriteAsPropertyName(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WritePropertyName(value.ToString());
    }
}

/// <summary>Documents whose shape is not known, as plain objects.</summary>
sealed class Tree : JsonConverter<object>
{
    public override object? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                var fields = new Dictionary<string, object?>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    // The reader stands on the name here and has to move on to the value. Each
                    // call of Read ends on the last token of its value, so the loop goes on with
                    // the next name. If a name comes twice, the later value stays.
                    string name = reader.GetString()!;
                    reader.Read();
                    fields[name] = Read(ref reader, type, options);
                }
                return fields;
            case JsonTokenType.StartArray:
                var items = new List<object?>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    items.Add(Read(ref reader, type, options));
                return items;
            case JsonTokenType.Number:
                // Without the cast to object, both branches would become double. 5 gives a long;
                // 5.0 and whole numbers beyond 64 bits give a double.
                return reader.TryGetInt64(out long whole) ? (object)whole : JsonSerializer.Deserialize<double>(ref reader, options);
            case JsonTokenType.String:
                return reader.GetString();
            // Reached by nulls within a tree; one that stands alone is handled by the serializer
            // itself.
            case JsonTokenType.Null:
                return null;
            default:
                return reader.GetBoolean();
        }
    }

    /// <summary>
    /// The type at run time leads to the converter for what the value really is, rather than back
    /// to this one.
    /// </summary>
    public override void Write(Utf8JsonWriter writer, object value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, value, value.GetType(), options);
}
