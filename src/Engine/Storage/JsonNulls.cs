/*
 * Parses a text and walks through it side by side with the type information of its record, writing
 * a cleaned copy as UTF-8. Copy goes down into objects, dictionaries and lists, and asks TypeOf
 * for the type of each field; where that gives none, name and value are both skipped. Fields that
 * the record does not know go the same way. The value at the root is always copied, even a null.
 */
using System.Buffers;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace TessaSort.Engine.Storage;

/// <summary>Copies a text without the nulls that its record cannot have. Elsewhere they say "nothing", so they count as left out.</summary>
sealed class JsonNulls(JsonSerializerOptions options)
{
    readonly JsonDocumentOptions _reading = new()
    {
        CommentHandling = options.ReadCommentHandling,
        AllowTrailingCommas = options.AllowTrailingCommas,
    };

    public ReadOnlySpan<byte> LeaveOut(string text, Type type)
    {
        using var document = JsonDocument.Parse(text, _reading);
        // The length is only a first size, and the buffer grows. It is not 0, which the buffer
        // would refuse, because Parse has already thrown at an empty text.
        var copy = new ArrayBufferWriter<byte>(text.Length);
        using (var writer = new Utf8JsonWriter(copy))
        {
            try
            {
                Copy(document.RootElement, type, writer);
            }
            catch (InvalidOperationException exception)
            {
                // Half a letter, as in "\ud800", is found only now.
                throw new JsonException(exception.Message, exception);
            }
        }
        // Only complete once the writer is disposed, which flushes it.
        return copy.WrittenSpan;
    }

    void Copy(JsonElement value, Type type, Utf8JsonWriter writer)
    {
        var record = options.GetTypeInfo(type);
        switch (record.Kind, value.ValueKind)
        {
            case (JsonTypeInfoKind.Object or JsonTypeInfoKind.Dictionary, JsonValueKind.Object):
                writer.WriteStartObject();
                foreach (var field in value.EnumerateObject())
                    if (TypeOf(record, field) is { } kind)
                    {
                        writer.WritePropertyName(field.Name);
                        Copy(field.Value, kind, writer);
                    }
                writer.WriteEndObject();
                break;
            case (JsonTypeInfoKind.Enumerable, JsonValueKind.Array):
                writer.WriteStartArray();
                foreach (var item in value.EnumerateArray())
                    if (item.ValueKind != JsonValueKind.Null || CanBeNull(record.ElementType!))
                        Copy(item, record.ElementType!, writer);
                writer.WriteEndArray();
                break;
            // Plain values, types with a converter of their own, and shapes that do not fit the
            // type, such as a list in place of a record. They go through as they are, for the
            // reader to judge.
            default:
                value.WriteTo(writer);
                break;
        }
    }

    /// <summary>None for a field that is left out.</summary>
    static Type? TypeOf(JsonTypeInfo record, JsonProperty field)
    {
        bool isNull = field.Value.ValueKind == JsonValueKind.Null;
        // All values of a dictionary share one type: with int, {"a":1,"b":null} becomes {"a":1};
        // with int? it stays whole.
        if (record.Kind == JsonTypeInfoKind.Dictionary)
            return isNull && !CanBeNull(record.ElementType!) ? null : record.ElementType;
        // Names have to match exactly, in upper and lower case too.
        var member = record.Properties.FirstOrDefault(member => member.Name == field.Name);
        return isNull && member is { IsSetNullable: false } ? null : member?.PropertyType;
    }

    // Of what a list holds, only the type itself can say it.
    static bool CanBeNull(Type type) => type == typeof(object) || Nullable.GetUnderlyingType(type) is not null;
}
