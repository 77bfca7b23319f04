/*
 * Builds the page of the week's missions and runs what happens on it along two routines. _playing
 * belongs to the view and shows the cards' progress one by one; _opening runs on World.Root and
 * pays pending chests, so it outlives the page. They meet in _flying: CardPressed adds a claimed
 * mission's stars, Land takes them off, and the chests wait until none is left. Frame looks once a
 * second for a new week and for progress made meanwhile.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.LiveOps;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>
/// The missions of the week, and the chests that their stars open. What the player does counts at once; what he sees of it follows, and he need
/// not wait for it, neither to take the next mission nor to leave.
/// </summary>
public sealed class WeeklyQuestView : PageView, IFrame
{
    const float Width = 1150;
    const float Gap = 28;
    const float LeastHeight = 2208;
    const float ShowDelay = 0.3f;
    const float ChestScale = 0.3f;

    static readonly TextStyle BubbleText = new(50, Palette.Current.Card.Ink) { IsHeavy = false };

    readonly QuestsContent _content;
    readonly WeeklyQuestStarsAnimation _flight = new();
    readonly Grid _missions = new() { Columns = 2, Spacing = Gap };
    readonly WeeklyQuestStarBar _bar;
    readonly Column _column;
    /// <summary>
    /// The week the cards were built for. Frame closes the page when the save data moves on to
    /// another, since the cards are not rebuilt.
    /// </summary>
    readonly int _run;
    TapBubble? _bubble;
    Routine? _playing;
    Routine? _opening;

    // Stars that have yet to arrive.
    int _flying;
    int _second;

    WeeklyQuestView(QuestsContent content)
    {
        _content = content;
        ShowActionType = GlobalViewActionType.None;
        Darkness = 1;
        BackPressed = Close;
        var run = Quest.SaveData;
        _run = run.Run;
        _bar = new(Width, run, Quest.GetCurrentWeekRewards(), ChestPressed);
        foreach (var mission in run.WeekUserData)
        {
            var card = _missions.Add(new WeeklyQuestMissionCard(Quest, mission));
            card.Pressed = () => CardPressed(card);
        }
        _column = new() { Spacing = 36, Children = [_bar, _missions] };
        Stage.Add(
            new Widget
            {
                Anchor = Anchor.Fill,
                Insets = new(0, 290, 0, 60),
                Children = [_column],
            }
        );
        Stage.Add(
            new GameEventHead(WeeklyQuestTitle, run.ExpiryTime, Close, static () => Open(static () => new WeeklyQuestInfoView()))
            {
                Title = { Size = new(640, 142) },
            }
        );
        Add(_flight);
        if (run.IsAllCollected)
            SetCompleteState(isNew: false);
    }

    WeeklyQuestSystem Quest => _content.WeeklyQuestSystem;

    IEnumerable<WeeklyQuestMissionCard> Cards => _missions.Children.OfType<WeeklyQuestMissionCard>();

    public static WeeklyQuestView? Create(QuestsContent content, Action? callback = null) =>
        Open(() => new WeeklyQuestView(content) { Closed = callback });

    /// <summary>
    /// Does its work at most once for each server second. While PlayCards is still running the
    /// cards are left alone, or they would be replayed before their turn.
    /// </summary>
    void IFrame.Frame()
    {
        if (!IsOpen || _second == ServerTime.NowEpoch)
            return;
        _second = ServerTime.NowEpoch;
        Quest.CheckGamePlayTime();
        // Another week has begun.
        if (Quest.SaveData.Run != _run)
            Close();
        else if (_playing is { IsOver: true })
            foreach (var card in Cards)
                card.Replay();
    }

    protected override void Started()
    {
        base.Started();
        // Read before ViewOpened is called, so that PlayCards gets the state the player came with.
        bool isFirstRun = Quest.SaveData.IsFirstRun;
        Quest.ViewOpened();
        _playing = this.Run(PlayCards(isFirstRun));
        OpenChests();
    }

    /// <summary>
    /// The spare height is shared by the rows and one part more. With 6 cards and a stage 2608 high
    /// that is (2608 - 2208) / (3 + 1) = 100 for each card; at 2208 or less it is 0.
    /// </summary>
    protected override void Resized()
    {
        base.Resized();
        // In a high window there is more room for words.
        float more = MathF.Max(0, Stage.Size.Y - LeastHeight) / (Cards.Count() / 2 + 1);
        foreach (var card in Cards)
            card.More = more;
    }

    /// <summary>
    /// _opening is left running: its wait ends once IsOpen is false, and the rest is paid without
    /// the page.
    /// </summary>
    protected override void Leaving()
    {
        base.Leaving();
        // What he has not seen here he sees next time, be it in a moment.
        _playing?.Stop();
        _flight.FadeTo(0, 0.1f);
    }

    // Only what is new, one after the other.
    IEnumerator<Wait> PlayCards(bool isFirstRun)
    {
        yield return Wait.Seconds(ShowDelay);
        // Replay returns the seconds its show takes; a card that returns 0 costs no wait.
        foreach (var card in Cards)
            if (card.Replay() is > 0 and var time)
                yield return Wait.Seconds(time);
        if (!isFirstRun)
            yield break;
        var first = Cards.FirstOrDefault(static card => card.IsClaimable);
        Tell(
            first ?? (Widget)_bar,
            new Label { KeyWord = first is null ? WeeklyQuestClaimRewards : WeeklyQuestEarnStars, Style = BubbleText }
        );
    }

    void CardPressed(WeeklyQuestMissionCard card)
    {
        var mission = Quest.SaveData.WeekUserData.Find(mission => mission.MissionId == card.MissionId);
        if (mission is null)
            return;
        if (Quest.CardClaimed(mission.MissionId))
        {
            LogPress("weekly_quest_claim");
            card.Complete();
            Feedbacks.Instance.BoosterClaim.Play();
            // Raised before the flight starts and by the number of stars, because Land takes off
            // one for each: 3 stars need 3 landings before the chests may open.
            _flying += mission.StarsCount;
            // Held in a variable so that all stars of this flight land on the same chest, even if
            // Next moves on as Collected grows.
            var chest = _bar.Next;
            _flight.PlayAnimation(card.StarsPlace.Middle, chest.Middle, mission.StarsCount, () => Land(chest));
            OpenChests();
        }
        else if (Quest.IsButtonCardDebugEnabled && mission.IsInProgress)
        {
            WeeklyQuestEvents.UpdateMission(mission.MissionType, mission.MissionSubType, 1);
            card.Replay();
        }
        else if (card.IsLocked)
            Tell(card, new Label { KeyWord = WeeklyQuestUnlockPopUp.With(Quest.GetUnlockLevel(mission)), Style = BubbleText });
    }

    void ChestPressed(WeeklyQuestChest chest)
    {
        if (!chest.IsReached)
            Tell(chest.Foot, TapBubble.Of(LiveOpsRewardData.GetRewardList(chest.Chest.Reward)));
    }

    void Land(WeeklyQuestChest chest)
    {
        _flying--;
        chest.Receive();
        _bar.Collected++;
    }

    // The player gets them also when he has left.
    void OpenChests()
    {
        // True for no routine yet and for one that is over. One still running finds new rewards by
        // itself in its next round.
        if (_opening is not { IsOver: false })
            _opening = World.Root.Run(OpenChestsRoutine());
    }

    IEnumerator<Wait> OpenChestsRoutine()
    {
        while (true)
        {
            // Either the page is closed, or the stars have landed and the cards have played: &&
            // binds before ||.
            yield return Wait.Until(() => !IsOpen || _flying == 0 && _playing is { IsOver: true });
            // Each round takes the first pending reward and asks again after paying, so
            // ClaimRewards has to end its pending state.
            if (Quest.GetCurrentWeekRewards().FirstOrDefault(Quest.SaveData.IsPending) is not { } next)
                break;
            // Null when the bar has no chest for this reward; then the default type is used and
            // there is no start position.
            var chest = _bar.Find(next);
            var setup = new ChestSetupConfig(chest?.Type ?? ChestType.Default)
            {
                StartPosition = IsOpen ? chest?.Middle : null,
                StartScale = ChestScale,
            };
            chest?.IsCollected = true;
            if (Quest.ClaimRewards(next) is { } gift)
                yield return Wait.For(_content.Rewards.PayRoutine(gift with { ChestSetupConfig = setup }));
        }
        // SetCompleteState hides the missions, so their visibility keeps a second completed card
        // from being added.
        if (IsOpen && _missions.Visible && Quest.SaveData.IsAllCollected)
            SetCompleteState(isNew: true);
    }

    // There is nothing left to do but to be proud.
    void SetCompleteState(bool isNew)
    {
        LogUIInteraction("weekly_quest_complete", UIViewAction.open, "weekly_quest_complete", "popup");
        _missions.Visible = false;
        _column.Add(new WeeklyQuestCompletedCard(Width, Quest.SaveData.ExpiryTime));
        if (!isNew)
            return;
        Page.Add(new Confetti { Delay = 0 });
        Feedbacks.Instance.ConfettiFeedbacks.Play();
    }

    void Tell(Widget owner, Widget content) => TapBubble.Toggle(ref _bubble, Page, owner, content);
}
