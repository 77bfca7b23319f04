using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Analytics;

/// <summary>Says how many achievements the player has, and shows them. Who is not signed in is so with the first tap.</summary>
public sealed class AchievementPanelOpenButton : Button, IFrame
{
    // So long nothing happens before the player, until he may try again.
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    readonly AchievementSystem _achievements;
    readonly string _placement;
    readonly Label _count = new();
    readonly WaitingRing _waiting = new() { Scale = new(0.4f), Visible = false };
    bool _isSignedIn;

    /// <param name="placement">Where it is, for the reports.</param>
    public AchievementPanelOpenButton(AchievementSystem achievements, string placement)
    {
        (_achievements, _placement) = (achievements, placement);
        Tone = Palette.Current.Yellow;
        Icon = AchievementFamily.Of(AchievementKey.ShineBright).GetBadge(1);
        IconSize = 130;
        TextSize = 56;
        Caption.End = new Field
        {
            Padding = new(30, 8, 30, 8),
            Tone = Tone,
            Children = [_count],
        };
        _count.Style = Tone.Text(56);
        Add(_waiting);
        SetAchievementsCountText();
    }

    // Somebody may answer late.
    void IFrame.Frame()
    {
        if (_isSignedIn != _achievements.IsAuthenticated)
            SetAchievementsCountText();
    }

    protected override void Click()
    {
        UIView.LogUIInteraction("achievement_profile_view", UIView.UIViewAction.button_press, _placement, "popup");
        if (_achievements.IsAuthenticated)
            _achievements.OpenAchievementsPanel();
        else if (Connectivity.CheckInternet())
            SignIn();
    }

    async void SignIn()
    {
        Wait(true);
        bool isSignedIn = false;
        try
        {
            isSignedIn = await _achievements.SignIn().WaitAsync(Patience, World.Clock.Source);
        }
        catch (TimeoutException) { }
        finally
        {
            Wait(false);
        }
        // The player may have gone on to something else.
        if (IsGone)
            return;
        if (isSignedIn)
            _achievements.OpenAchievementsPanel();
        else
            GenericFloaterView.Create(AccountConnectFailPopupTxt);
    }

    void Wait(bool isWaiting)
    {
        IsTouchable = Caption.Visible = !isWaiting;
        _waiting.Visible = isWaiting;
    }

    void SetAchievementsCountText()
    {
        _isSignedIn = _achievements.IsAuthenticated;
        this.KeyWord = _isSignedIn ? AchievementsBtn : AchievementsSignIn;
        Caption.End!.Visible = _isSignedIn;
        _count.Text = $"{_achievements.GetCompletedAchievementsCount()}/{_achievements.GetTotalAchievementsCount()}";
    }
}
