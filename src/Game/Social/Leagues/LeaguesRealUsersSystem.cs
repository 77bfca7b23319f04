using TessaSort.App;

namespace TessaSort.Social;

/// <summary>
/// Lets rivals look like other players. Those are asked for long before the period in which they are needed, so nobody waits for them; without
/// any, rivals have the names of the country where the player lives.
/// </summary>
public sealed class LeaguesRealUsersSystem(SocialContent social, LeaguesConfig config, BotNames names)
{
    // Then two of them may share a name.
    const int MostRedraws = 10;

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
        int country = social.CountryFlags.GetUserCountryIndex();
        var users = config.Data.FetchUserNamesFromServer ? Data.UsersList : [];
        var used = new HashSet<string>();
        foreach (var (index, bot) in bots.Index())
        {
            bot.ChangeFace(social.UserProfileAvatars);
            if (users.Count == 0)
                (bot.UserName, bot.CountryCode) = (GetName(bot), social.UserProfile.CountryCode);
            else if (index < users.Count)
                bot.Wear(users[index]);
            else
                bot.UserName = names.RandomUserName;
        }
        if (users.Count > 0)
            _saveJson.Change<LeagueRealUsersData>(static data => data.IsConsumed = true);

        string GetName(BotInfo bot)
        {
            string name = names.GetRandomNameForRegion(country, (int)bot.AvatarType);
            for (int i = 0; i < MostRedraws && used.Contains(name); i++)
                name = names.GetRandomNameForRegion(country, (int)bot.AvatarType);
            used.Add(name);
            return name;
        }
    }

    void Fetched(List<UserProfileRow>? rows)
    {
        _isFetching = false;
        if (rows is not { Count: > 0 })
            return;
        rows.Shuffle();
        _saveJson.Write(new LeagueRealUsersData { UsersList = [.. rows.Select(static row => row.UserInfo)] });
    }
}
