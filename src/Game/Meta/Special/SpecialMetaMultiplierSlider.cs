/*
 * Shows the row of won levels in the main menu and lets new wins fly into it. _shown is the count
 * that the segments display and Wins the one in the run's data, and IsBusy holds as long as they
 * differ. Show runs on enabling and in every frame, but acts only when visibility flips. It then
 * either fills the row at once or sends a floater, whose landing calls Arrive. Fill brings the
 * colours, _shown and the system's SeenWins to the same count.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;
using TessaSort.LiveOps;

namespace TessaSort.Meta;

/// <summary>
/// Five segments over the way into the next level. A won level fills one, and when all are full the next ones earn double. Who taps it is told
/// so.
/// </summary>
sealed class SpecialMetaMultiplierSlider : MainMenuTicker, IFrame
{
    const float Arrival = 1;

    readonly SpecialMetaSystem _system;
    readonly Button _container = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 552),
        Size = new(700, 148),
        Rounding = 60,
        Lip = 14,
        Tone = Palette.Current.Card,
        Visible = false,
    };
    readonly Widget _icon = new()
    {
        Anchor = Anchor.Left,
        Pivot = new(0.5f),
        Offset = new(76, 4),
        Size = new(124),
        Picture = SpecialMetaThemeConfig.Double,
    };
    readonly Card[] _segments;
    readonly Pill _double = new()
    {
        Anchor = Anchor.Right,
        Offset = new(-26, 0),
        Size = new(112, 84),
        Rounding = 42,
        Lip = 8,
        Text = "x2",
        TextSize = 54,
        IsTouchable = false,
    };
    int _shown;

    public SpecialMetaMultiplierSlider(SpecialMetaSystem system, Action tapped)
    {
        _system = system;
        _container.Clicked = tapped;
        _segments =
        [
            .. Enumerable
                .Range(0, SpecialMetaSystem.LEVELS_FOR_MULTIPLIER)
                .Select(static _ => new Card
                {
                    Size = new(72, 56),
                    Rounding = 20,
                    Lip = 6,
                    Shadow = 0,
                }),
        ];
        _container.Add(_icon);
        _container.Add(
            new Row
            {
                Offset = new(2, 0),
                Spacing = 10,
                Children = _segments,
            }
        );
        _container.Add(_double);
        Add(_container);
        // What he has won since he was last here arrives before his eyes.
        _shown = Math.Min(system.SeenWins, Wins);
    }

    public override bool HasSomething => _system.IsEligibleForReward;

    public override bool IsBusy => _shown != Wins;

    /// <summary>
    /// The cap keeps the index in Arrive within the segments.
    /// </summary>
    int Wins => Math.Min(_system.Run.Data.LevelsCompletedForMultiplier, SpecialMetaSystem.LEVELS_FOR_MULTIPLIER);

    protected override void Enabled()
    {
        // The constructor took the smaller of seen and won. After a lost level, with 5 seen and 0
        // won, the row starts empty and SeenWins drops to 0, too.
        Fill(_shown);
        Show();
    }

    void IFrame.Frame() => Show();

    void Show()
    {
        bool isShown = HasTurn && HasSomething;
        // Without this, each frame would start the pop-up and the floater again.
        if (_container.Visible == isShown)
            return;
        _container.Visible = isShown;
        if (!isShown)
            return;
        _container.Scale = default;
        _container.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        if (Wins > _shown)
        {
            // The floater is a child of this widget and not of the container, so the icon's place
            // is converted from world coordinates.
            var icon = FromWorld(new(_icon.Middle, 0));
            Add(new LiveOpsMainMenuFloaterJumpAnim(new()) { Picture = SpecialMetaThemeConfig.Double, Offset = new(300, 0) })
                .Fly(new(icon.X, icon.Y), Arrival, Arrive);
        }
        else
            Fill(Wins);
    }

    void Arrive()
    {
        _icon.PunchScale(new(-0.1f), 0.2f, vibrato: 10);
        // Fill overwrites _shown, so the old count is kept first. With 3 before and 4 now, only
        // the segment with index 3 is punched.
        int before = _shown;
        Fill(Wins);
        for (int i = before; i < _shown; i++)
            _segments[i].PunchScale(new(0.3f), 0.4f, vibrato: 3);
    }

    void Fill(int wins)
    {
        // The system outlives this widget, so the next one built starts from here and doesn't
        // replay old wins.
        _system.SeenWins = _shown = wins;
        for (int i = 0; i < _segments.Length; i++)
            _segments[i].Tone = i < wins ? Palette.Current.Yellow : Palette.Current.Inlay;
        _double.Tone = wins == _segments.Length ? Palette.Current.Green : Palette.Current.Off;
    }
}
