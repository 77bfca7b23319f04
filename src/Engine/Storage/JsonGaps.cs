using System.Buffers;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Storage;

/// <summary>
/// Copies a text without what its record cannot have. A null elsewhere says "nothing", and counts as left out. Of a list, entries go that have a
/// name which only a newer version knows: without it, the rest of them would say something else.
/// </summary>
sealed class JsonGaps(JsonSerializerOptions options)
{
    readonly JsonDocumentOptions _reading = new()
    {
        CommentHandling = options.ReadCommentHandling,
        AllowTrailingCommas = options.AllowTrailingCommas,
    };

    public ReadOnlySpan<byte> LeaveOut(string text, Type type)
    {
        using var document = JsonDocument.Parse(text, _reading);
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
                    if (TypeOf(record, field) is { } kind && (record.Kind == JsonTypeInfoKind.Object || IsKnown(field.Value, kind)))
                    {
                        writer.WritePropertyName(field.Name);
                        Copy(field.Value, kind, writer);
                    }
                writer.WriteEndObject();
                break;
            case (JsonTypeInfoKind.Enumerable, JsonValueKind.Array):
                writer.WriteStartArray();
                foreach (var item in Readable(value, record.ElementType!))
                    if ((item.ValueKind != JsonValueKind.Null || CanBeNull(record.ElementType!)) && IsKnown(item, record.ElementType!))
                        Copy(item, record.ElementType!, writer);
                writer.WriteEndArray();
                break;
            default:
                value.WriteTo(writer);
                break;
        }
    }

    IEnumerable<JsonElement> Readable(JsonElement list, Type type)
    {
        if (!type.IsDefined(typeof(StandsAloneAttribute), inherit: true))
            return list.EnumerateArray();
        var readable = list.EnumerateArray().Where(item => IsReadable(item, type)).ToList();
        int missing = list.GetArrayLength() - readable.Count;
        // A list of nothing else is no such list.
        if (missing == 0 || readable.Count == 0)
            return list.EnumerateArray();
        Log.Error("Json", $"{missing} of {list.GetArrayLength()} entries are no {type.Name}, and are left out.");
        return readable;
    }

    bool IsReadable(JsonElement value, Type type)
    {
        try
        {
            return JsonSerializer.Deserialize(LeaveOut(value.GetRawText(), type), type, options) is not null;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    // An entry of a list is known if all its names are. Lists within it look after their own.
    bool IsKnown(JsonElement value, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsEnum && value.ValueKind == JsonValueKind.String)
        {
            if (Enum.TryParse(type, value.GetString(), ignoreCase: true, out _) || HasOtherName(value, type))
                return true;
            Log.Error("Json", $"Nobody knows the {type.Name} \"{value.GetString()}\"; what it belongs to is left out.");
            return false;
        }
        var record = options.GetTypeInfo(type);
        return (record.Kind, value.ValueKind) is not (JsonTypeInfoKind.Object, JsonValueKind.Object)
            || value.EnumerateObject().All(field => TypeOf(record, field) is not { } kind || IsKnown(field.Value, kind));
    }

    // Whoever reads an enum in his own way may know more.
    bool HasOtherName(JsonElement value, Type type)
    {
        try
        {
            return value.Deserialize(type, options) is { } named && Enum.IsDefined(type, named);
        }
        catch (JsonException)
        {
            return false;
        }
    }

    /// <summary>None for a field that is left out.</summary>
    static Type? TypeOf(JsonTypeInfo record, JsonProperty field)
    {
        bool isNull = field.Value.ValueKind == JsonValueKind.Null;
        if (record.Kind == JsonTypeInfoKind.Dictionary)
            return isNull && !CanBeNull(record.ElementType!) ? null : record.ElementType;
        var member = record.Properties.FirstOrDefault(member => member.Name == field.Name);
        return isNull && member is { IsSetNullable: false } ? null : member?.PropertyType;
    }

    // Of what a list holds, only the type itself can say it.
    static bool CanBeNull(Type type) => type == typeof(object) || Nullable.GetUnderlyingType(type) is not null;
}
