using TessaSort.App;

namespace TessaSort.Social;

/// <summary>
/// Lets rivals look like other players. Those are asked for long before the period in which they are needed, so nobody waits for them; without
/// any, rivals have the names of the country where the player lives.
/// </summary>
public sealed class LeaguesRealUsersSystem(SocialContent social, LeaguesConfig config, BotNames names)
{
    // Then two of them may share a name.
    const int MostDraws = 50;

    readonly DBString _saveJson = new("LeagueRealUserSave", DBCollection.Local);
    bool _isFetching;

    LeagueRealUsersData Data => _saveJson.Read<LeagueRealUsersData>();

    /// <summary>Asks for players, unless some are there that no rival has worn.</summary>
    public void Init()
    {
        if (_isFetching || !config.Data.FetchUserNamesFromServer || Data is { IsConsumed: false, UsersList.Count: > 0 })
            return;
        _isFetching = true;
        social.LeaderboardSystem.FetchUserNames(Fetched);
    }

    /// <summary>Gives rivals their names and faces, the best known players to the quickest.</summary>
    public void SetUserNames(IReadOnlyList<BotInfo> bots)
    {
        var users = config.Data.FetchUserNamesFromServer ? Data.UsersList : [];
        foreach (var (index, bot) in bots.Index())
        {
            bot.ChangeFace(social.UserProfileAvatars);
            if (index < users.Count)
                bot.User = users[index];
            else if (users.Count > 0)
                bot.User.Name = names.RandomUserName;
            else
                Rename(bot, bots);
        }
        if (users.Count > 0)
            _saveJson.Change<LeagueRealUsersData>(static data => data.IsConsumed = true);
    }

    /// <summary>The player may have the name or the face of one of them, and may have chosen it just now.</summary>
    public void KeepApart(IReadOnlyList<BotInfo> bots)
    {
        var player = social.UserProfile;
        foreach (var bot in bots)
        {
            if (bot.User.AvatarId == player.AvatarId)
                bot.ChangeFace(social.UserProfileAvatars);
            if (IsSame(bot.User.Name, player.Name))
                Rename(bot, bots);
        }
    }

    void Rename(BotInfo bot, IReadOnlyList<BotInfo> bots)
    {
        int country = social.CountryFlags.GetUserCountryIndex();
        var drawn = names.Meet(country, (int)bot.AvatarType);
        for (int i = 0; i < MostDraws && IsTaken(drawn.Name); i++)
            drawn = names.Meet(country, (int)bot.AvatarType);
        (bot.User.Name, bot.User.CountryCode) = drawn;

        bool IsTaken(string name) => IsSame(name, social.UserProfile.Name) || bots.Any(other => IsSame(name, other.User.Name));
    }

    static bool IsSame(string one, string other) => one.Equals(other, StringComparison.OrdinalIgnoreCase);

    void Fetched(List<UserProfileRow>? rows)
    {
        _isFetching = false;
        if (rows is not { Count: > 0 })
            return;
        rows.Shuffle();
        _saveJson.Write(new LeagueRealUsersData { UsersList = [.. rows.Select(static row => row.UserInfo)] });
    }
}
