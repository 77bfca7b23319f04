using System.Globalization;
using System.Reflection;
using TessaSort.Engine.Storage;

namespace TessaSort.Social;

/// <summary>What everybody may know of a player. It comes from a server, under these names.</summary>
public sealed class LeaderboardRow : UserProfileRow
{
    static readonly FieldInfo[] Fields = typeof(LeaderboardRow).GetFields();

    public LeaderboardRow() { }

    /// <summary>One player of a group's document. What cannot be read there stays as it is.</summary>
    /// <param name="key">What he is ranked by.</param>
    public LeaderboardRow(IReadOnlyDictionary<string, object?> map, string key, string userId)
    {
        foreach (var field in Fields)
            if (Convert(map.GetValueOrDefault(KeyOf(field.Name, key)), field) is { } value)
                field.SetValue(this, value);
        UserId = userId;
        if (Json.TryRead<UserInfo>(Profile, out var profile))
            UserInfo = profile;
    }

    static string KeyOf(string field, string score) =>
        field switch
        {
            nameof(Score) => score,
            nameof(Profile) => "ProfileSave",
            nameof(LifetimeWeeklyQuestMissionsCompleted) => "LifetimeWeeklyQuestMissionsCompletedCount",
            _ => field,
        };

    static object? Convert(object? value, FieldInfo field)
    {
        // These two may come as texts, as in "12.7".
        if (field.Name is nameof(CurrentWinStreak) or nameof(LifetimeSpecialMetaCompleted))
            value = System.Convert.ToString(value, CultureInfo.InvariantCulture)?.Split('.')[0];
        try
        {
            return value is IConvertible ? System.Convert.ChangeType(value, field.FieldType, CultureInfo.InvariantCulture) : null;
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or InvalidCastException)
        {
            return null;
        }
    }
}
