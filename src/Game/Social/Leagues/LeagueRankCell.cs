using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Social;

/// <summary>A row of a league's table. The first three have a chest.</summary>
sealed class LeagueRankCell : LeaderboardElement
{
    const float OwnHeight = 156;
    const float ChestSize = 104;

    public LeagueRankCell(SocialContent social, LeagueRankInfo info)
        : base(social)
    {
        Info = info;
        IsTouchable = false;
        Score = info.Score;
        Rank = info.Rank;
    }

    public LeagueRankInfo Info { get; }

    /// <summary>The place that it shows now.</summary>
    public int Rank
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Prize = value <= LeaguesSystem.TOP_POS_COUNT ? Chest(value) : null;
            Show();
        }
    }

    /// <summary>The levels won that it shows now.</summary>
    public int Score { get; private set; }

    /// <summary>One more.</summary>
    public void UpdateScoreCounter()
    {
        Score++;
        Show();
    }

    void Show()
    {
        Init(Info.User, Rank, Score, Info.IsUser);
        if (Info.IsUser)
            Size = new(Size.X, OwnHeight);
    }

    Toy Chest(int rank)
    {
        var chest = new Toy(LeagueMedals.ChestOf(rank), ChestSize);
        // Blue and silver do not stand out on blue.
        if (Info.IsUser)
            chest.MoveChild(
                chest.Add(
                    new Widget
                    {
                        Size = new(1.6f * ChestSize),
                        Picture = new Spot(0.2f),
                        Color = Color.White.Fade(0.75f),
                    }
                ),
                0
            );
        return chest;
    }
}
