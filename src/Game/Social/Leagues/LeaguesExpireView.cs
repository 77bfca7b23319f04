/*
 * Shows the end of a period in up to two steps. While something is owed, the constructor builds
 * the first, with the place and the chests; otherwise it goes straight to the second, which names
 * the next league and offers to start it. Claim pays through LeaguesSystem and then swaps the
 * first step for the second, and StartNext begins the new period and leaves through _goOn. Place,
 * trophy and next league are read from the record of the period that is over, so that record must
 * stay until StartNext.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>
/// How a league has ended: first what the player has won, then the league in which he goes on. It is seen in the menu and on the card of a
/// won level, where what was won is not taken yet.
/// </summary>
sealed class LeaguesExpireView : Column
{
    static readonly Palette Colors = Palette.Current;
    static readonly LocalizationKeywords[] Places = [GenericFirstPlace, GenericSecondPlace, GenericThirdPlace];

    readonly LeagueScreens _screens;
    readonly bool _isFromLevelComplete;
    readonly Action _goOn;

    /// <param name="goOn">All of it is taken: the next league has begun, or there is none.</param>
    public LeaguesExpireView(LeagueScreens screens, bool isFromLevelComplete, Action goOn)
    {
        (_screens, _isFromLevelComplete, _goOn) = (screens, isFromLevelComplete, goOn);
        Spacing = isFromLevelComplete ? 20 : 40;
        // Without a table there is no place to show, so the second step then comes without a
        // medal.
        if (Leagues.HasRewards)
            SetPromotedState();
        else
            SetRewardClaimedState(hasPlace: Leagues.Rankings is not null);
    }

    // On a card there are other things, too.
    float SceneHeight => _isFromLevelComplete ? 340 : 560;

    LeaguesSystem Leagues => _screens.Leagues;

    protected override void Started()
    {
        // UserRank is 200 when there is no table, so nothing is celebrated then.
        if (Leagues.UserRank <= LeaguesSystem.TOP_POS_COUNT)
            Celebrate();
    }

    void SetPromotedState()
    {
        int league = _screens.CurrentLeague;
        bool isPromoted = Leagues.Rankings is { IsUserPromoted: true };
        // NextLeagueId stops at the last league. Whoever is promoted there, as from 6 to 6 of
        // seven leagues, reads the other words, as does one who only stays.
        var words =
            isPromoted && Leagues.NextLeagueId > league
                ? LevelCompletePromotedNextLeague
                : NextLeaguePromotionTxt.With(_screens.NameOf(league));
        var chests = new Row { Spacing = 60 };
        if (Leagues.GetPositionRewards(Leagues.UserRank) is { Count: > 0 } prize)
            chests.Add(Chest(LeagueMedals.ChestOf(Leagues.UserRank), prize));
        // This is the prize of the league in which he goes on, the same that StepsOf pays as
        // promotion.
        if (Leagues.GetRewards() is { Count: > 0 } promotion)
            chests.Add(Chest(LeagueMedals.PromotionChest, promotion));
        Add(Scene(league, hasPlace: true));
        Add(Say(words));
        Add(chests);
        if (!_isFromLevelComplete)
            Add(Action(LeagueExpireClaimReward, Claim));
    }

    /// <param name="hasPlace">He has not seen yet where he has ended.</param>
    void SetRewardClaimedState(bool hasPlace)
    {
        int league = Leagues.NextLeagueId;
        // A place belongs to the cup for which he has played.
        Add(Scene(hasPlace ? _screens.CurrentLeague : league, hasPlace));
        // Before a claim the scene still shows the old league. Going from 2 to 1, he sees trophy 2
        // above, reads that he has moved down, and finds trophy 1 beside the new name. If the
        // scene shows the next league already, the icon is left out.
        Add(Say(hasPlace && league < _screens.CurrentLeague ? LeagueMovedDown : LeagueCanJoinNow));
        Add(
            new Caption
            {
                Icon = hasPlace && league != _screens.CurrentLeague ? LeagueTrophies.Of(league) : null,
                IconSize = 110,
                Spacing = 20,
                Text = _screens.NameOf(league),
                Style = new(76, Colors.Heading),
                Room = new(820, 120),
            }
        );
        Add(Action(StartNextLeague, StartNext));
    }

    /// <summary>
    /// RewardClaimed takes the rewards before it shows them and calls back only after the last one;
    /// if nothing is owed, it does not call back at all.
    /// </summary>
    void Claim() =>
        // All of it is his now; the next league comes when he has seen it.
        Leagues.RewardClaimed(() =>
        {
            // The view may have been closed while the rewards were shown. They are paid by then,
            // and only the second step is dropped.
            if (IsGone)
                return;
            // If leagues have been switched off, a period that has paid no longer counts as
            // unlocked, and there is no next one to offer.
            if (!Leagues.IsLeagueUnlocked)
            {
                _goOn();
                return;
            }
            // Destroy takes the child out of Children, so the first is taken until none is left.
            while (Children.Count > 0)
                Children[0].Destroy();
            SetRewardClaimedState(hasPlace: false);
            Scale = new(0.8f);
            this.ScaleTo(1, 0.35f).Eased(Ease.OutBack);
            if (Leagues.NextLeagueId >= _screens.CurrentLeague)
                Celebrate();
        });

    void StartNext()
    {
        // The new period must exist before _goOn hands over to the caller. From the card of a won
        // level it starts with one win instead of none.
        Leagues.StartNewLeague(_isFromLevelComplete);
        _goOn();
    }

    void Celebrate()
    {
        Feedbacks.Instance.ConfettiExplosion.Play();
        _screens.Celebrate(this);
    }

    /// <summary>
    /// Measures follow SceneHeight: at 340 the trophy is 300 wide and the medal sits about 163 to
    /// its side and 61 above the middle.
    /// </summary>
    Showcase Scene(int league, bool hasPlace)
    {
        var trophy = new Widget
        {
            Size = new(SceneHeight - 40),
            Offset = new(0, -10),
            Picture = LeagueTrophies.Of(league),
        };
        trophy.Breathe(0.04f);
        var scene = new Showcase(Niche.Day(SceneHeight), 0.6f * SceneHeight) { Children = [trophy] };
        if (!hasPlace)
            return scene;
        int rank = Leagues.UserRank;
        // Places has words for 1 to 3 at index rank - 1; from the fourth on the number itself is
        // written.
        scene.Add(
            new Widget
            {
                Offset = new(0.48f * SceneHeight, -0.18f * SceneHeight),
                Size = new(210),
                Picture = LeagueMedals.Of(rank),
                Children =
                [
                    rank <= Places.Length
                        ? new Label { KeyWord = Places[rank - 1], Style = LeagueMedals.StyleOf(rank, 74) }
                        : new Label { Text = $"{rank}", Style = LeagueMedals.StyleOf(rank, 84) },
                ],
            }
        );
        return scene;
    }

    /// <summary>
    /// A tap only shows what the chest holds; paying is left to Claim.
    /// </summary>
    Tappable Chest(Picture picture, IReadOnlyList<IAPReward> rewards)
    {
        var chest = new Toy(picture, 170);
        return new(() => _screens.ShowRewards(chest, rewards)) { Size = new(190, 180), Children = [chest] };
    }

    Button Action(LocalizedText words, Action pressed) =>
        new()
        {
            KeyWord = words,
            Size = _isFromLevelComplete ? new(560, 150) : new(700, 196),
            Tone = _isFromLevelComplete ? Colors.Blue : Colors.Green,
            Clicked = pressed,
        };

    static Label Say(LocalizedText words) =>
        new()
        {
            KeyWord = words,
            Style = new(54, Colors.Card.Ink),
            MostWidth = 820,
        };
}
