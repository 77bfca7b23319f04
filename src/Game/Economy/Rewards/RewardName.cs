using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace TessaSort.Economy;

/// <summary>
/// Each kind of document numbers its rewards in its own way. Their names are understood in all of them, so that a gift can be copied from one to
/// another.
/// </summary>
sealed class RewardName<T> : JsonConverter<T>
    where T : struct, Enum
{
    static readonly Dictionary<IAPRewardType, T> Types = Enum.GetValues<T>().ToDictionary(type => RewardTypes.Find($"{type}")!);

    public static T Of(IAPRewardType type) => Types[type];

    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.Number ? Unsafe.BitCast<int, T>(reader.GetInt32())
        : reader.GetString() is not { } name ? throw new JsonException()
        : Enum.TryParse<T>(name, ignoreCase: true, out var own) ? own
        : RewardTypes.Knows(name) ? Of(RewardTypes.Find(name)!)
        : throw new JsonException();

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
        writer.WriteNumberValue(Unsafe.BitCast<T, int>(value));
}
