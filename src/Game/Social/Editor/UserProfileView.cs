/*
 * Lets the player change his face, frame and name on one page, which the constructor builds whole:
 * a head, a tab bar, a shelf of selections and a button at the foot. A tab shows its selection,
 * hides the others and has the shelf measured anew. A selection hands its choice to the profile by
 * itself; the view notices a changed save string in its next frame and draws the head again. The
 * name goes through its own field, which the check mark, the lower button and leaving each bring
 * to an end.
 */
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>
/// Who the player is to others: his name, his face, and what he wears. What he chooses is kept at once; only his name waits until he has
/// written it to its end.
/// </summary>
public sealed class UserProfileView : UIView, IView, IFrame
{
    const float Width = 1150;
    const float HeadHeight = 390;
    const float TabsHeight = 130;
    const float Gap = 24;
    const float DoneHeight = 170;

    // From the canvas's upper and lower edge.
    const float Margin = 44;

    readonly SocialContent _social;
    readonly Widget _page = new() { Anchor = Anchor.Fill };
    readonly Widget _panelContainer = new();
    readonly AvatarCard _avatarCard;
    readonly NameField _userNameText;
    readonly Widget _pencil = new()
    {
        Anchor = Anchor.Right,
        Offset = new(-34, 0),
        Size = new(56),
        Picture = new Art("pencil"),
        Color = Color.White.Fade(0.8f),
    };
    /// <summary>
    /// Its visibility doubles as the flag that a name is being written: OnUserInputStart sets it
    /// and UpdateProfile reads it.
    /// </summary>
    readonly Button _inputFieldOkButton;
    readonly Card _shelf = new() { Anchor = Anchor.Top, Rounding = 72 };
    /// <summary>
    /// In step with the names given to the tab bar, as both grow in the same call; a tab's index is
    /// therefore a selection's index.
    /// </summary>
    readonly List<UserSelection> _selections = [];
    string _shown = "";

    public UserProfileView(SocialContent social)
    {
        _social = social;
        Darkness = 0;
        BackPressed = Close;
        _avatarCard = new(social.UserProfileAvatars)
        {
            Anchor = Anchor.Left,
            Offset = new(112, 0),
            Size = new(290),
        };
        _inputFieldOkButton = new()
        {
            Anchor = Anchor.Right,
            Offset = new(-10, 0),
            Size = new(110, 106),
            Lip = 8,
            Shadow = 0,
            Icon = new Art("check"),
            IconSize = 54,
            Visible = false,
            Clicked = () => _userNameText!.Finish(),
        };
        _userNameText = new(social.UserProfile)
        {
            Size = new(540, 130),
            Tone = Palette.Current.Violet,
            EndRoom = 120,
            // Below his card.
            FloaterHeight = -480,
            FocusChanged = OnUserInputStart,
        };
        _userNameText.Entered = () => _userNameText.Finish();
        _userNameText.Add(_pencil);
        _userNameText.Add(_inputFieldOkButton);
        var names = new List<string>();
        foreach (var tab in social.ProfileTabs)
            tab.Make.Tell(make =>
            {
                _selections.Add(_shelf.Add(make()));
                names.Add(LocalizeString.Get(tab.Name));
            });
        // Goes in before the panel and so lies behind it. It still stops touches while Enabled
        // keeps the panel itself untouchable.
        _page.Add(
            new FaintHexagons { Picture = new Gradient(Color.Rgb(0x7FB8FF), Color.Rgb(0xA9B6FF), Color.Rgb(0xD3B4FF)), StopsTouches = true }
        );
        _page.Add(_panelContainer);
        Add(_page);
        _panelContainer.Add(Head());
        _panelContainer.Add(
            new TabBar
            {
                Anchor = Anchor.Top,
                Offset = new(0, -HeadHeight - Gap),
                Size = new(Width, TabsHeight),
                Names = names,
                Changed = index =>
                {
                    // The order matters: Resized measures the selection that is visible, so the
                    // new one has to be shown first.
                    Show(index);
                    Resized();
                },
            }
        );
        _panelContainer.Add(_shelf);
        _panelContainer.Add(
            new Button
            {
                Anchor = Anchor.Bottom,
                Size = new(600, DoneHeight),
                Rounding = DoneHeight / 2,
                KeyWord = UserProfileOkay,
                TextSize = 80,
                Clicked = Finish,
            }
        );
        UpdateProfile();
        Show(0);
    }

    // Nothing is seen beside it.
    bool IView.HidesAll => _page.Alpha * Alpha >= 1;

    void IFrame.Frame()
    {
        if (_shown != _social.UserProfile.ProfileSaveString.Value)
            UpdateProfile();
    }

    protected override void Enabled()
    {
        base.Enabled();
        // The page is opaque after 0.15 s, and only then may HidesAll be true; the panel goes on
        // growing until 0.2 s before it takes touches.
        _page.Alpha = 0;
        _page.FadeTo(1, 0.15f);
        _panelContainer.Scale = new(0.6f);
        // The second of two quick taps is not meant for what the first has opened, and would be kept at once.
        _panelContainer.IsTouchable = false;
        _panelContainer.ScaleTo(1, 0.2f).Eased(Ease.OutBack).OnComplete(Arrived);
    }

    protected override void Leaving()
    {
        base.Leaving();
        _page.FadeTo(0, 0.2f);
        // Who has written a name and chosen a face after it means both. One that is not finished explains nothing any more.
        _userNameText.Keep();
    }

    protected override void Resized()
    {
        base.Resized();
        // With a canvas 2400 high the panel gets 2400 - 88 = 2312. The shelf starts 390 + 130 + 48
        // = 568 below its top and leaves 170 + 48 = 218 for the button and its gaps, so it can be
        // 1526 high at most. Less content makes a shorter shelf, and none leaves only its lip.
        float height = World.Screen.Canvas.Y - 2 * Margin;
        _panelContainer.Size = new(Width, height);
        float top = HeadHeight + TabsHeight + 2 * Gap;
        float content = _selections.Find(static selection => selection.Visible)?.FullHeight ?? 0;
        _shelf.Offset = new(0, -top);
        _shelf.Size = new(Width, MathF.Min(content + _shelf.Lip, height - top - DoneHeight - 2 * Gap));
    }

    /// <summary>
    /// Needs _avatarCard and _userNameText to exist already, since it places them. The level is
    /// read once here, so its label keeps that number while the view lives.
    /// </summary>
    Card Head() =>
        new()
        {
            Anchor = Anchor.Top,
            Size = new(Width, HeadHeight),
            Rounding = 72,
            Lip = 22,
            Tone = Palette.Current.Violet,
            Children =
            [
                new Widget
                {
                    // The rays are a square of 1000 in a card only 390 high; this widget clips
                    // what would stick out.
                    Anchor = Anchor.Fill,
                    Insets = new(8),
                    Clips = true,
                    Children =
                    [
                        new Widget
                        {
                            Anchor = Anchor.Left,
                            Pivot = new(0.5f),
                            Offset = new(250, 0),
                            Size = new(1000),
                            Picture = new Rays(9),
                            Color = Color.White.Fade(0.24f),
                        },
                    ],
                },
                _avatarCard,
                new RoundButton
                {
                    Icon = new Art("close"),
                    Anchor = Anchor.TopRight,
                    Offset = new(-22, -22),
                    Size = new(Button.LeastReach, 136),
                    IconSize = 72,
                    Clicked = Close,
                },
                new Column
                {
                    Offset = new(118, 0),
                    Spacing = 18,
                    Children =
                    [
                        _userNameText,
                        new Label { KeyWord = GenericLevelNo.With(_social.Level.Value), Style = Palette.Current.Violet.Text(60) },
                    ],
                },
            ],
        };

    /// <summary>
    /// Runs when the panel has reached its full size. It animates the first selection, the one that
    /// the constructor shows, and so needs at least one tab.
    /// </summary>
    void Arrived()
    {
        _panelContainer.IsTouchable = true;
        this.Run(_selections[0].Animate());
    }

    void Show(int index)
    {
        for (int i = 0; i < _selections.Count; i++)
            _selections[i].Visible = i == index;
    }

    void UpdateProfile()
    {
        _shown = _social.UserProfile.ProfileSaveString;
        _avatarCard.Init();
        // While he writes, the field is left alone, or a choice saved meanwhile would put the
        // stored name over his unfinished text.
        if (!_inputFieldOkButton.Visible)
            _userNameText.ShowName();
    }

    void OnUserInputStart(bool isWriting)
    {
        (_inputFieldOkButton.Visible, _pencil.Visible) = (isWriting, !isWriting);
        if (isWriting)
            AnalyticsButtonClickLogger.LogButtonClickEvent("user_profile_name_update", "button_press", GetUIName(), "button");
    }

    /// <summary>
    /// When the field's Finish returns false the view stays open. The cross and the back key go
    /// straight to Close instead.
    /// </summary>
    void Finish()
    {
        if (_userNameText.Finish())
            Close();
    }
}
