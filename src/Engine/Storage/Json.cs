using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Storage;

/// <summary>
/// Records as texts, for stored files and peers. A record is a plain class or struct: its public fields are written under their own
/// names, the base's first, in the order in which they are declared. What a text leaves out keeps the value that the record starts
/// with, and so does what is null there but cannot be; what the record does not know is skipped.
/// </summary>
/// <remarks>
/// Properties belong to a record when its constructor sets them, as in <c>record Goal(int Kind, int Count)</c>, or when they are marked
/// with <see cref="JsonIncludeAttribute"/>. Enums are written as numbers unless the type or the field asks for names with a
/// <see cref="JsonStringEnumConverter"/>; a text made by people may have either. Read as <c>object</c>, a text becomes a tree of
/// dictionaries, lists, texts, 64-bit integers, doubles and flags.
/// <para>
/// A record within a record is read into the one that is already there, so that it keeps the values its owner gave it. Start it with
/// one of its own, never with a shared one.
/// </para>
/// <para>
/// An entry of a list with a name that this version does not know is left out as a whole, and the log says so.
/// </para>
/// </remarks>
public static class Json
{
    static readonly Type[] LowerCase = [typeof(Vector2), typeof(Vector3), typeof(Vector4), typeof(Quaternion), typeof(Color)];

    static readonly JsonSerializerOptions Compact = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        Converters = { new FloatingNumber<float>(), new FloatingNumber<double>(), new EnumNumber(), new Tree() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { Arrange } },
    };

    static readonly JsonGaps Gaps = new(Compact);

    static readonly JsonSerializerOptions Indented = new(Compact) { WriteIndented = true, NewLine = "\n" };

    public static string Write(object? value, bool indented = false) =>
        JsonSerializer.Serialize(value, value?.GetType() ?? typeof(object), indented ? Indented : Compact);

    /// <summary>
    /// Gets to know a kind of record before it is read, which takes far longer than to read one. Another core does it meanwhile, by a file
    /// that has such a record.
    /// </summary>
    public static void Prepare<T>(string path) =>
        ThreadPool.QueueUserWorkItem(
            static path =>
            {
                try
                {
                    JsonSerializer.Deserialize<T>(File.ReadAllText(path), Compact);
                }
                catch (Exception)
                {
                    // Whoever needs the record will hear why.
                }
            },
            path,
            preferLocal: false
        );

    /// <exception cref="JsonException">The text is not such a record; the message says where.</exception>
    public static T Read<T>(string text) =>
        (text.Contains("null") ? ReadWithGaps<T>(text) : ReadWhole<T>(text))
        ?? throw new JsonException($"There is no {typeof(T).Name} in \"{text}\".");

    /// <summary>Reads a stored text: false when there is none, or when it is unreadable, which the log then tells.</summary>
    public static bool TryRead<T>(string? text, [NotNullWhen(true)] out T? value)
    {
        value = default;
        if (string.IsNullOrWhiteSpace(text))
            return false;
        try
        {
            value = Read<T>(text)!;
            return true;
        }
        catch (JsonException exception)
        {
            Log.Error("Json", $"Unreadable {typeof(T).Name}: {exception.Message}");
            return false;
        }
    }

    static T? ReadWhole<T>(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, Compact);
        }
        catch (JsonException exception)
        {
            try
            {
                return ReadWithGaps<T>(text);
            }
            catch (JsonException)
            {
                // It says where.
                throw exception;
            }
        }
    }

    static T? ReadWithGaps<T>(string text) => JsonSerializer.Deserialize<T>(Gaps.LeaveOut(text, typeof(T)), Compact);

    static void Arrange(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object)
            return;
        var members = type.Properties.Where(IsPartOfRecord).OrderBy(member => Depth(Member(member).DeclaringType)).ToList();
        type.Properties.Clear();
        foreach (var member in members)
        {
            // Unlike a nested record, a list or dictionary is replaced as a whole.
            if (typeof(IEnumerable).IsAssignableFrom(member.PropertyType))
                member.ObjectCreationHandling = JsonObjectCreationHandling.Replace;
            if (LowerCase.Contains(type.Type))
                member.Name = member.Name.ToLowerInvariant();
            type.Properties.Add(member);
        }
        // What its constructor sets is not there before.
        if (type.CreateObject is not null)
            type.PreferredPropertyObjectCreationHandling = JsonObjectCreationHandling.Populate;
        if (type.Type == typeof(Color))
            type.CreateObject = () => Color.Black;
    }

    static bool IsPartOfRecord(JsonPropertyInfo member)
    {
        var declared = Member(member);
        return declared is FieldInfo
            || declared.IsDefined(typeof(JsonIncludeAttribute))
            || declared.DeclaringType!.GetConstructors().Any(maker => maker.GetParameters().Any(given => given.Name == declared.Name));
    }

    static MemberInfo Member(JsonPropertyInfo member) => (MemberInfo)member.AttributeProvider!;

    static int Depth(Type? type) => type is null ? 0 : 1 + Depth(type.BaseType);
}
