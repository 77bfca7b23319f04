using TessaSort.Engine.Nodes;
using TessaSort.Social;

namespace TessaSort.Events;

/// <summary>Who else is in the quest. Most of them are only counted; those round the player have faces.</summary>
sealed class CloudQuestField(UserProfileAvatars avatars, Random random)
{
    /// <summary>Those who stand round the player.</summary>
    public const int MostOthers = 10;

    const int MostFalling = 3;

    /// <summary>How many are left after so many wins: never more than there were.</summary>
    public int DrawUserCount(CloudQuestRecord run, int wins)
    {
        if (wins >= run.Rules.CloudQuestEventSteps.Count)
        {
            Log.Error("CQE", $"[ERR][CQE] Step = {wins} is greater than CloudQuestEventSteps = {run.Rules.CloudQuestEventSteps.Count}");
            return run.UserCount;
        }
        var step = run.Rules.CloudQuestEventSteps[wins];
        int least = Math.Clamp(step.MinPlayers, 1, run.UserCount);
        return random.Next(least, Math.Clamp(step.MaxPlayers, least + 1, run.UserCount + 1));
    }

    /// <summary>Some of those who stand round the player fall, and others take their places as long as there are any.</summary>
    /// <param name="known">How many players there were.</param>
    /// <param name="hasPlayer">He is still one of them.</param>
    public List<CloudQuestEventEntityData> Survive(CloudQuestRecord run, int known, bool hasPlayer)
    {
        int places = Math.Min(MostOthers, run.UserCount - (hasPlayer ? 1 : 0));
        int falling = Math.Clamp(known - run.UserCount - (hasPlayer ? 0 : 1), 0, MostFalling);
        List<CloudQuestEventEntityData> left = [.. run.Entities];
        int[] chosen = [.. Enumerable.Range(0, left.Count)];
        random.Shuffle(chosen);
        var others = new Queue<CloudQuestEventEntityData>(Draw(falling, run.Entities));
        int gone = Math.Max(falling, left.Count - places);
        int filled = Math.Max(0, places - (left.Count - gone));
        foreach (int index in chosen.Take(Math.Min(gone, left.Count)).OrderDescending())
            if (filled-- > 0 && others.TryDequeue(out var other))
                left[index] = other;
            else
                left.RemoveAt(index);
        return left;
    }

    /// <summary>Nobody looks like another, as far as there are faces.</summary>
    public List<CloudQuestEventEntityData> Draw(int count, IEnumerable<CloudQuestEventEntityData> others)
    {
        int[] faces = [.. Enumerable.Range(0, avatars.AvatarInfo.Count)];
        random.Shuffle(faces);
        return
        [
            .. faces
                .Except(others.Select(static other => other.AvatarID).Append(avatars.UserProfile.AvatarId))
                .Take(count)
                .Select(face => new CloudQuestEventEntityData(face, avatars.GetRandomFrameId())),
        ];
    }
}
