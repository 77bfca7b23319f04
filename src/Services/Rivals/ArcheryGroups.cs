using System.Globalization;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// The groups in which players shoot arrows for a day: the player, and some fifty people of the <see cref="Town"/> who are about as far as he
/// is and play by the same rules. Kept are only the rules and what his device told last; so a group can be read long after its day.
/// </summary>
sealed class ArcheryGroups(Town town, Passport passport, ICloudDocuments cloud, IRemoteSettings settings)
{
    public const string Collection = "ArcheryEventLeaderboards";

    const string Buckets = "ArcheryEventBuckets";
    const string Event = "archery_";
    const string Score = "ArcheryEventScore";
    const string Division = "ArcheryEventDivision";
    const int Rivals = 49;

    // So many of those who are nearest to the player may be in his group.
    const int Neighbours = 8 * Rivals;
    const int MostBuckets = 20;

    // In a day, in the middle of a group.
    const double Wins = 3.4;
    const double Spread = 0.8;
    const double SkillSpread = 0.5;

    /// <summary>The same group for the same player and day, whenever he asks.</summary>
    public async Task<object> Join(string text)
    {
        var question = Json.Read<Question>(text);
        if (EndOf(question.event_id) is null || question.user_id.Length == 0)
            return new ServerReply(400, "There is no such event.");
        var buckets = await BucketsOf(question.user_id);
        if (!buckets.ContainsKey(question.event_id))
        {
            var player = await cloud.Get("UserState", question.user_id);
            Json.TryRead<Rules>(settings.Get("ArcheryEventConfig"), out var rules);
            Json.TryRead<Rating>(player.Fields.GetValueOrDefault("MMRUserData") as string, out var rating);
            rules ??= new();
            var bucket = new Bucket
            {
                Level = player.Fields.GetValueOrDefault("Level") is long level ? (int)Math.Clamp(level, 1, int.MaxValue) : 1,
                Skill = rules.MMRData.SkillOf(rating?.ArcheryEventMMR ?? 0),
                BaseScore = rules.BaseScore,
                Multipliers = rules.Multipliers,
            };
            await Write(question.user_id, buckets, question.event_id, bucket);
        }
        return new { status = "success", uuid = $"{question.event_id}_{question.user_id}" };
    }

    /// <summary>A player has told how he stands.</summary>
    public async Task Keep(string userId, Dictionary<string, object?> record)
    {
        if (record.GetValueOrDefault(Division) is not string id || Parse(id) is not { } key || key.UserId != userId)
            return;
        var buckets = await BucketsOf(userId);
        if (Read(buckets, key.EventId) is not { } bucket)
            return;
        bucket.Player = PublicRecord.ToEntry(record);
        await Write(userId, buckets, key.EventId, bucket);
    }

    /// <summary>All who are in a group, by their ids, with their scores at a time; null when there is no such group.</summary>
    public async Task<Dictionary<string, object?>?> Read(string id, DateTime now)
    {
        if (Parse(id) is not { } key || Read(await BucketsOf(key.UserId), key.EventId) is not { } bucket)
            return null;
        var day = key.End.Date;
        var end = day.AddDays(1);
        var time = now < end ? now : end;
        var entries = new Dictionary<string, object?>();
        var names = PublicRecord.NamesOf(bucket.Player is { } known ? [known] : []);
        foreach (var person in Choose(id, day, end, bucket).Where(person => !names.Contains(person.Name)))
            // Who has yet to win today has yet to join.
            if (person.Score(day, time, bucket.BaseScore, bucket.Multipliers) is var score and > 0)
                entries[Passport.IdOf(person)] = new Dictionary<string, object?>(PublicRecord.ToEntry(passport.RecordOf(person, time)))
                {
                    [Score] = (long)score,
                    [Division] = id,
                };
        if (bucket.Player is { } player)
            entries[key.UserId] = player;
        return entries;
    }

    /// <summary>
    /// Of those who play on the day and are about as far as the player, as many with few and with many wins as there are among players who
    /// are as good as he.
    /// </summary>
    IEnumerable<Townsman> Choose(string id, DateTime day, DateTime end, Bucket bucket)
    {
        var chance = new Chance(0).Of(id);
        var candidates = town.PeopleOf(new(day))
            .Select(person => (Person: person, Wins: person.Wins(day, end)))
            .Where(static one => one.Wins > 0)
            .OrderBy(one => Math.Abs(Math.Log((double)one.Person.Level(day) / bucket.Level)))
            .Take(Neighbours)
            .ToList();
        for (int i = 0; i < Rivals && candidates.Count > 0; i++)
        {
            double wins = Wins * Math.Exp(Spread * chance.Bell(i) + SkillSpread * bucket.Skill);
            var found = candidates.MinBy(one => Math.Abs(Math.Log(one.Wins / wins)));
            candidates.Remove(found);
            yield return found.Person;
        }
    }

    static (string EventId, string UserId, DateTime End)? Parse(string id) =>
        id.Split('_', 3) is [_, var second, { Length: > 0 } userId] && EndOf(Event + second) is { } end
            ? (Event + second, userId, end)
            : null;

    // It is named by its last second.
    static DateTime? EndOf(string eventId) =>
        eventId.StartsWith(Event)
        && int.TryParse(eventId.AsSpan(Event.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int end)
            ? DateTime.UnixEpoch.AddSeconds(end)
            : null;

    async Task<Dictionary<string, object?>> BucketsOf(string userId) => (await cloud.Get(Buckets, userId)).Fields;

    static Bucket? Read(Dictionary<string, object?> buckets, string eventId) =>
        Json.TryRead<Bucket>(buckets.GetValueOrDefault(eventId) as string, out var bucket) ? bucket : null;

    // By the player's id, so that all of it goes when he does.
    Task Write(string userId, Dictionary<string, object?> buckets, string eventId, Bucket bucket)
    {
        buckets[eventId] = Json.Write(bucket);
        var latest = buckets.OrderByDescending(static one => one.Key).Take(MostBuckets);
        return cloud.Commit([new(Buckets, userId, new Dictionary<string, object?>(latest), IsMerged: false)]);
    }

    sealed class Question
    {
        public string event_id = "";
        public string user_id = "";
    }

    sealed class Bucket
    {
        public int Level;
        public double Skill;
        public int BaseScore;
        public List<int> Multipliers = [];
        public Dictionary<string, object?>? Player;
    }

    sealed class Rating
    {
        public float ArcheryEventMMR = 0;
    }

    // What the event's document says of them.
    sealed class Rules
    {
        public int BaseScore = 10;
        public List<int> Multipliers = [1, 2, 3, 5];
        public Range MMRData = new();
    }

    sealed class Range
    {
        public float StartValue = 1000;
        public int MinMMR = 0;
        public int MaxMMR = 2000;

        /// <summary>From -1 for the lowest rating to 1 for the highest; who has none yet is in the middle.</summary>
        public double SkillOf(float rating)
        {
            float room = rating < StartValue ? StartValue - MinMMR : MaxMMR - StartValue;
            return rating == 0 || room <= 0 ? 0 : Math.Clamp((rating - StartValue) / room, -1, 1);
        }
    }
}
